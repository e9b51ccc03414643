using GDATA;
using Slb;

/// <summary>What enemies say and do at certain moments.</summary>
public partial class gameSystem
{
    /// <summary>Looks whether something is due. If not, the turn goes on.</summary>
    public void BtlEmyEventChk(GameLib app)
    {
        app.startBtlCountTime = 0;
        app.btlAction = 0;
        DropVainPoses(app);
        for (var enemy = 0; enemy < app.btl_emy_all_max; enemy++)
        {
            app.emyThinkChr = (sbyte)enemy;
            if (BtlEmyEventChk(app, enemy, false) != -1)
                return;
        }
        if (app.btl_ply_death == app.btl_ply_max)
            (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
        else
            (app.btl_pha, app.btlStatusChkPha) = (BtlPha.TurnStart, 0);
    }

    /// <summary>The same for one enemy; -1 for nothing. emyThinkNo is where the entry stands.</summary>
    public int BtlEmyEventChk(GameLib app, int emyIdx, bool isEventSkillChk)
    {
        var fighter = app.btl_ply_max + emyIdx;
        if (app.btl_chr_hp[fighter] < 1 || (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0)
            return -1;
        var actor = GetActQueHeadChara(app);
        for (var i = 0; GetThought(app, emyIdx, i, out var thought); i++)
        {
            app.emyThinkNo = (short)thought.Place;
            var isEvent = thought.Action == Thought.Speaks || (thought.Action == Thought.UsesSkillFirst && fighter == actor); // nobody else can use its skill
            if (isEvent && !app.btl_emy_ev_chk[emyIdx][i] && IsDue(app, fighter, actor, thought) && !WaitsForBlow(app, fighter, thought)
                && BtlEmyAdditionalConditionCheck(app, thought.Condition == ThoughtCondition.PoseIs ? fighter : actor, (int)thought.Further, 0) && !IsBtlEmyEventErr(app, emyIdx, thought.Action, thought.Skill))
                return i;
        }
        return -1;
    }

    /// <summary>Companions don't chat while somebody else warns of his blow.</summary>
    bool WaitsForBlow(GameLib app, int fighter, Thought thought)
        => thought.Action == Thought.Speaks && IsSaidByCompanion(Thought.LineOfSpeech(thought.Skill, GetCharaID(app, 0))) && DoesAnotherWarn(app, fighter);

    /// <summary>Most moments are those of the enemy's own turn.</summary>
    bool IsDue(GameLib app, int fighter, int actor, Thought thought)
    {
        const int Reflects = BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks;
        return thought.Condition switch
        {
            ThoughtCondition.HpAtMost => Holds(app, fighter, thought),
            ThoughtCondition.CharacterFights => Fights(thought.Value),
            ThoughtCondition.MembersReflect => fighter == actor && CountReflecting() >= thought.Value,
            ThoughtCondition.InTurnOfFight => app.btl_all_trun == thought.Value,
            ThoughtCondition.PartyFightsByItself => app.btl_auto_flg_keep && Holds(app, fighter, thought with { Condition = ThoughtCondition.EnemiesAtLeast }),
            ThoughtCondition.PoseIs => Holds(app, fighter, thought) && app.skillOfWords[fighter - app.btl_ply_max] != 0, // it has said nothing since
            ThoughtCondition.Always or ThoughtCondition.KindAtLeast or ThoughtCondition.EnemiesAtLeast => false, // these are for choices
            _ => fighter == actor && Holds(app, fighter, thought),
        };

        bool Fights(int character) => app.scr_hensu.AsSpan(Hensu.Formation, FightersOfParty(app)).Contains((short)character);
        int CountReflecting()
        {
            var count = 0;
            for (var member = 0; member < app.btl_ply_max; member++)
                count += app.btl_chr_hp[member] > 0 && (app.btl_chr_flg[member] & Reflects) != 0 ? 1 : 0;
            return count;
        }
    }

    /// <summary>It cannot do it now.</summary>
    public bool IsBtlEmyEventErr(GameLib app, int emyIdx, int monCommand, int commandData)
    {
        var prevents = monCommand switch
        {
            Thought.Speaks => BtlStat.Paralysis | BtlStat.Sleep,
            Thought.UsesSkillFirst => BtlStat.Paralysis | BtlStat.SkillLock,
            _ => 0,
        };
        return !app.mahi_through_flg && (app.btl_chr_stat[app.btl_ply_max + emyIdx] & prevents) != 0;
    }

    /// <summary>A frame of it.</summary>
    public void BtlEmyEventSet(GameLib app, int actChrIdx)
    {
        GetThought(app, app.emyThinkChr, app.emyThinkNo / Thought.Length, out var thought);
        if (thought.Action == Thought.UsesSkillFirst)
            UseEventSkill(app, actChrIdx, thought.Skill);
        else
            Speak(app, thought.Skill);
    }

    void Speak(GameLib app, int speech)
    {
        const int Frames = 240, InOrdinaryFights = 180, NotBefore = 45;
        if (app.startBtlCountTime == 0)
        {
            app.kaiwa_flg = true;
            app.btl_moji_flg |= BtlMsg.Speech;
            app.speak_tbl_idx = (short)Thought.LineOfSpeech(speech, GetCharaID(app, 0));
            var frames = app.normalBtlMode ? InOrdinaryFights : Frames;
            BtlEmyMessageSet(app, app.speak_tbl_idx, frames);
            KeepWords(app, app.emyThinkChr, app.speak_tbl_idx);
            (app.startBtlCountTime, app.btlCountTime, app.moji_time, app.Attack_Target) = (Frames, (short)frames, frames, -1);
        }
        if (app.btlCountTime > 0)
        {
            if ((app.btl_moji_flg & BtlMsg.Speech) == 0 || app.moji_time >= app.startBtlCountTime - NotBefore || (app.joyTrg & Keys.ReadOn) == 0)
                return;
            app.btlCountTime = 1;
            app.moji_time = 1;
            app.joyTrg &= ~Keys.ReadOn;
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            return;
        }
        app.btl_pha = BtlPha.EnemyEventCheck;
        app.kaiwa_flg = false;
        BtlMessageClear(app);
        for (var enemy = 0; enemy < app.btl_emy_all_max; enemy++) // others of its kind don't say it again
            if (app.btl_emy_no[enemy] == app.btl_emy_no[app.emyThinkChr])
                BtlEmyEventEndSet(app, enemy);
    }

    /// <summary>It does this in place of its own choice.</summary>
    void UseEventSkill(GameLib app, int actor, int skill)
    {
        app.btl_chr_skill[actor] = (short)skill;
        app.Attack_Target = GetBtlEmyEventSkillTarget(app, skill);
        (app.btl_pha, app.btlStatusChkPha, app.btlCountTime, app.eventSkillSetFlg) = (BtlPha.TurnStart, 0, 0, true);
        app.btl_chr_flg[actor] |= BtlFlg.SkillWaits;
        BtlComboResetChk(app);
        app.act_chr_idx = (short)actor;
        BtlEmyEventEndSet(app, app.emyThinkChr);
    }

    /// <summary>It is done.</summary>
    public void BtlEmyEventEndSet(GameLib app, int emyIdx)
    {
        var entry = app.emyThinkNo / Thought.Length;
        app.btl_emy_ev_chk[emyIdx][entry] = true;
        app.btl_emy_ev_cnt[emyIdx][entry] = (sbyte)Math.Min(app.btl_emy_ev_cnt[emyIdx][entry] + 1, sbyte.MaxValue);
    }

    /// <summary>The enemy speaks. Where its words hold %C, a companion calls out what to do.</summary>
    public void BtlEmyMessageSet(GameLib app, int sp_idx, int time)
        => BtlMessageReq(app, get_pname_chg(app, GDAT.btl_msg_tbl[sp_idx]).Replace("%C", BtlChrNameGet(app, WhoAdvises(app)), StringComparison.Ordinal), "", time);

    /// <summary>Whom its skill is aimed at.</summary>
    public int GetBtlEmyEventSkillTarget(GameLib app, int skillID)
    {
        var (member, actor, skill) = (GetBtlEmyFastRandomTarget(app), GetActQueHeadChara(app), SkillRow(skillID));
        var (isOnOthers, target) = (skill[SkillColumn.Value2] == SkillColumn.NotForUser, -1);
        if (SkillRange.IsAroundUser(skill[SkillColumn.Range]))
            target = actor;
        else if (skill[SkillColumn.Effect] == SkillEffect.Revives || (IsSupportTypeSkill(skillID) && isOnOthers))
        {
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max && target == -1; enemy++)
                if (app.btl_chr_hp[enemy] > 0 == (skill[SkillColumn.Effect] != SkillEffect.Revives) && enemy != actor)
                    target = enemy;
        }
        if (target == -1 && !IsSupportTypeSkill(skillID))
        {
            (app.selectSkillIdx, app.btl_com_dat) = (skillID, BtlCommand.Magic);
            BtlEmySkillTargetSet(app, actor, app.btl_chr_area[member]);
            return member;
        }
        app.btl_chr_skill_tag[actor] = (sbyte)app.btl_chr_area[target == -1 ? actor : target];
        return target == -1 ? member : target;
    }

    /// <summary>Hits in a row end when the other side acts.</summary>
    public void BtlComboResetChk(GameLib app)
    {
        if (IsBtlChrActionTurn(app) == IsBtlChr(app, app.act_chr_idx))
            return;
        app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = 0;
        ResetTotalDamage(app);
        app.damageBefore = 0;
    }
}
