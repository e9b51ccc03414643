using GDATA;

/// <summary>What an enemy has told of its next turn, and who is ready for it: shown as long as it holds, so that nobody has to remember it.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>What each enemy has told last, itself or by its pose. A second line stands behind a line break.</summary>
        internal readonly string?[] words = new string?[BattleSide];

        /// <summary>What it did after these words; 0 as long as its turn is still to come.</summary>
        internal readonly int[] skillOfWords = new int[BattleSide];

        /// <summary>In which somebody spoke last (btl_all_trun).</summary>
        internal int turnOfWords;

        /// <summary>The party has never met its kind before.</summary>
        internal readonly bool[] isNewKind = new bool[BattleSide];

        /// <summary>The warning that stands beside its enemy, in two lines.</summary>
        internal (string Words, string First, string Second) warning = ("", "", "");

        internal bool isWarningAside;
    }

    /// <summary>In its next turn an enemy does what it has told: it strikes, runs away, or answers what was done about its pose.</summary>
    public static bool AnnouncesBlow(GameLib app, int fighter)
        => fighter >= app.btl_ply_max && fighter < app.btl_chr_max && app.btl_chr_hp[fighter] > 0 && fighter - app.btl_ply_max is var enemy
            && (app.skill_fore_use_flg[enemy] != 0 || CallsForAnswer(app, enemy));

    /// <summary>
    /// Its thinking goes on from the pose that it has taken. Who stands open calls for nothing, nor does he who has lost those whom he needs
    /// for what he has told.
    /// </summary>
    /// <param name="isInVainToo">Nobody has seen yet that he has lost them.</param>
    static bool CallsForAnswer(GameLib app, int enemy, bool isInVainToo = false)
    {
        var pose = app.btl_emy_last_skill[enemy];
        if (pose <= 0 || SkillRow(pose)[SkillColumn.Effect2] != SkillEffect.OnlyWatches || LeavesOpen(pose))
            return false;
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
            if (thought.Condition == ThoughtCondition.LastSkillWas && thought.Value == pose)
                return !HasRightAnswer(app, enemy);
            else if (!isInVainToo && thought is { Condition: ThoughtCondition.EnemiesAtMost, Further: FurtherCondition.None, Limit: 0, Action: < Thought.FirstOfEvents or Thought.UsesSkill }
                && Holds(app, app.btl_ply_max + enemy, thought))
                return false;
        return false;
    }

    static bool LeavesOpen(int pose) => SkillRow(pose)[SkillColumn.Effect] is SkillEffect.DoesAndTakesMore or SkillEffect.Recoils;

    /// <summary>Until its next turn an enemy stands without cover: that is the time for everything.</summary>
    public static bool StandsOpen(GameLib app, int enemy)
        => app.btl_emy_last_skill[enemy - app.btl_ply_max] is > 0 and var pose && SkillRow(pose)[SkillColumn.Effect2] == SkillEffect.OnlyWatches && LeavesOpen(pose);

    /// <summary>The red sign is seen: its lesson is true of whatever comes next.</summary>
    public static bool IsBlowAnnounced(GameLib app) => DoesAnotherWarn(app, -1);

    static bool DoesAnotherWarn(GameLib app, int fighter)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (enemy != fighter && AnnouncesBlow(app, enemy))
                return true;
        return false;
    }

    /// <summary>Words of the party, which enemies' minds bring up, too: %P1「...</summary>
    internal static bool IsSaidByCompanion(int line) => GDAT.btl_msg_tbl[line] is ['%', 'P', _, '「', ..];

    /// <summary>They stand until the enemy does what they tell of. What a companion says counts only as an answer to them.</summary>
    static void KeepWords(GameLib app, int enemy, int line)
    {
        app.turnOfWords = app.btl_all_trun;
        if (!IsSaidByCompanion(line) || (app.words[enemy] != null && app.skillOfWords[enemy] == 0))
            (app.words[enemy], app.skillOfWords[enemy]) = (app.btl_msg_log_tbl, 0);
    }

    /// <summary>
    /// Who takes a pose and says nothing is described, and a companion tells what helps: always in a great fight, otherwise if he sees its
    /// kind for the first time.
    /// </summary>
    void DescribePose(GameLib app, int fighter)
    {
        const int Blow = -1;
        var enemy = fighter - app.btl_ply_max;
        int skill = app.btl_emy_last_skill[enemy] is > 0 and var pose ? pose : Blow;
        var hasSpoken = app.words[enemy] != null && app.skillOfWords[enemy] == 0;
        if (hasSpoken || !AnnouncesBlow(app, fighter))
        {
            if (hasSpoken)
                app.skillOfWords[enemy] = skill;
            return;
        }
        var advice = MENUSTR.MSTR.poseAdviceTbl.FirstOrDefault(row => row.Pose == skill).Text;
        if (app.words[enemy] != null && app.skillOfWords[enemy] == skill)
            return;
        if (!app.isNewKind[enemy] && app.normalBtlMode)
            advice = null;
        app.words[enemy] = $"{BtlChrNameGet(app, fighter)}は{GetSkillName(app, skill)}{(advice == null ? "" : $"\n{BtlChrNameGet(app, WhoAdvises(app))}「{advice}」")}";
        app.skillOfWords[enemy] = skill;
    }

    /// <summary>As long as the bestiary does not know its kind, which it does as soon as one of them stands there.</summary>
    bool IsMetFirst(GameLib app, int enemy, int number)
        => Array.IndexOf(app.btl_emy_no, (short)number, 0, enemy) is >= 0 and var other ? app.isNewKind[other] : !IsEmyZukanTouroku(app, number);

    /// <summary>Rather a companion than アルト, who asks the questions.</summary>
    int WhoAdvises(GameLib app)
    {
        var standing = 0;
        for (var member = 0; member < FightersOfParty(app); member++)
            if (app.btl_chr_hp[member] > 0)
            {
                standing = member;
                if (GetCharaID(app, member) > 0)
                    break;
            }
        return standing;
    }

    /// <summary>Until its own next turn a member takes half.</summary>
    public static bool IsGuarding(GameLib app, int fighter)
        => fighter >= 0 && fighter < app.btl_ply_max && app.btl_chr_hp[fighter] > 0 && (app.btl_chr_flg[fighter] & BtlFlg.Guards) != 0;

    /// <summary>Whose words about its blow or its protection still hold, while there is something to do about it; -1 for nobody.</summary>
    static int WhoWarns(GameLib app)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.words[enemy - app.btl_ply_max] != null && (AnnouncesBlow(app, enemy) || (app.btl_chr_hp[enemy] > 0 && IsProtected(app, enemy))))
                return enemy;
        return -1;
    }

    /// <summary>In two lines that leave free who speaks: his raised arm is a part of the warning.</summary>
    static void ShowWarningAside(GameLib app, string words)
    {
        var (first, second) = InTwoLines(app, words);
        var line = 0;
        if (first.Length > 0)
            ShowLine(app, line++, first);
        ShowLine(app, line, second);
        app.isWarningAside = true;
    }

    /// <summary>Kept, since they are asked for in every frame.</summary>
    static (string First, string Second) InTwoLines(GameLib app, string words)
    {
        if (app.warning.Words != words)
        {
            var (first, second) = InTwoLines(words);
            app.warning = (words, first, second);
        }
        return (app.warning.First, app.warning.Second);
    }

    internal static (string First, string Second) InTwoLines(string words)
    {
        var end = words.IndexOf('\n') is var written and > 0 ? written : MiddleOf(words);
        return (words[..end], words[end..].TrimStart('　', '\n'));
    }

    static int MiddleOf(string words)
    {
        var end = words.AsSpan(0, Math.Max(words.Length - 2, 0)).LastIndexOfAny('。', '！') + 1;
        for (var other = end; other > 0; other = words.AsSpan(0, other - 1).LastIndexOfAny('。', '！') + 1)
            if (Math.Abs(2 * other - words.Length) < Math.Abs(2 * end - words.Length))
                end = other;
        return end > 0 && words[end] == '」' ? end + 1 : end;
    }

    static bool IsProtected(GameLib app, int enemy)
        => (app.btl_chr_flg[enemy] & (BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks)) != 0 || (app.btl_chr_flg2[enemy] & BtlFlg2.AttacksDoOne) != 0;
}
