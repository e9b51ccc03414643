using System.Numerics;

/// <summary>Effects that the battle asks for, and where they begin.</summary>
public partial class gameSystem
{
    /// <summary>Full effects are shown: by the options, which tell them apart for automatic battles.</summary>
    public bool IsBtlEffectDrawOk(GameLib app)
        => app.sys_save[SysByte.BattleEffects] >= 1 && !(app.btl_auto_flg && app.sys_save[SysByte.AutoEffects] == 0);

    /// <summary>Effects do without what costs time: the player wants them short, or a fast picture.</summary>
    public bool IsBtlEffectLowQuality(GameLib app)
        => app.sys_save[SysByte.BattleEffects] != 1 || IsSysLowQuality()
            || app.sys_save[SysByte.Quality] == Quality.OwnChoice && app.sys_save[SysByte.QualityBattleEffects] == 0;

    /// <summary>
    /// Begins an effect, or all those of a skill (from 5100 on), on a target (fighter + 1, 0 for nobody) after some frames. Answers its number,
    /// -1 when there is none.
    /// </summary>
    public int effect_request(GameLib app, int efe_no, int tagIdx, int wait, int sLayer, int mo_flg, int isHaniChg, float epos_x, float epos_y, float epos_z)
    {
        var place = new Vector3(epos_x, epos_y, epos_z);
        if (place == default) // else it would begin where the last one did
            efe_pos_set(app, tagIdx - 1, 0);
        if (efe_no >= FirstSkillEffect)
            return ani_link_req(app, efe_no, place, tagIdx, wait, sLayer, mo_flg, isHaniChg != 0);
        if (efe_pos_hosei_chk(app, tagIdx - 1, efe_no) != 0)
            (place, app.efe_ofs_pos) = (app.efe_pos + app.efe_ofs_pos, default);
        return efe_req(app, efe_no, place, tagIdx, wait, mo_flg);
    }

    /// <summary>The same for effects that the battle does not wait for.</summary>
    public int effect_request2(GameLib app, int efe_no, int tagIdx, int wait, int mo_flg, int sLayer, float epos_x, float epos_y, float epos_z)
    {
        var request = effect_request(app, efe_no, tagIdx, wait, sLayer, mo_flg, 0, epos_x, epos_y, epos_z);
        effectManager?.LetNobodyWait(request);
        return request;
    }

    /// <summary>Puts efe_pos to a fighter: where it stands, or with 2 where a member's figure is. An enemy without an area leaves it as it is.</summary>
    public void efe_pos_set(GameLib app, int idx, int mode)
    {
        const int AtFigure = 2;
        if (idx >= 0 && (idx < app.btl_ply_max || app.btl_chr_area[idx] >= GameLib.BattleSide))
            app.efe_pos = GetChrPos(app, idx, mode == AtFigure) * UnitsOfEffects;
    }

    /// <summary>Where effects of a fighter begin, in units of the battle.</summary>
    public Vector3 tag_pos_vec_get(GameLib app, int idx, int ofsX)
    {
        var before = app.efe_pos;
        efe_pos_set(app, idx, 0);
        var place = (app.efe_pos + new Vector3(ofsX, 0, 0)) / UnitsOfEffects;
        app.efe_pos = before;
        return place;
    }

    /// <summary>Before an action's effects: who acts, and where.</summary>
    public void BtlEffectRequestInit(GameLib app, int act_idx)
    {
        var context = EffectManager.btlEffectContext;
        context.nowTagChrObjPos = default;
        context.nowActChrObjIdx = BtlChrObjIdxGet(app, act_idx);
        context.nowActChrObjPos = GetChrPos(app, act_idx, false);
        context.nowActChrObjScale = new Vector3(app.btl_chr_scale[act_idx, 0], app.btl_chr_scale[act_idx, 1], app.btl_chr_scale[act_idx, 2]);
    }

    // Places to which fighters go while an effect plays

    /// <summary>The area that is aimed at, on the side of a target.</summary>
    public Vector3 BtlKijyunAreaGet(GameLib app, int tag_idx)
        => PlaceOfArea(app, tag_idx < app.btl_ply_max ? app.area_check % BtlRow.Width : Math.Max((int)app.area_check, GameLib.BattleSide));

    /// <summary>Where a member stands.</summary>
    public Vector3 BtlChrKijyunAreaGet(GameLib app, int charaID) => GetChrPos(app, hen_narabi_idx_get(app, charaID, 0), false);

    /// <summary>One step before a fighter who stands at a place.</summary>
    public Vector3 btl_chr_ippo_temae_get(GameLib app, int idx, Vector3 vec)
    {
        const float Furthest = 7, NearRow = 11.5f;
        var half = app.btl_chr_width[idx] * 105 / 100 / 200f;
        if (idx < app.btl_ply_max)
            return new Vector3(Math.Clamp(vec.X + half + 0.5f, -Furthest, Furthest), 0, vec.Z);
        if (app.btl_chr_size[idx] == EnemySize.All)
            vec = new Vector3(BoxEnemy.Is(app.btl_emy_no[idx - app.btl_ply_max]) ? 3.76f : 1.76f, 0, NearRow);
        return new Vector3(Math.Clamp(vec.X - half - 1, -Furthest, Furthest), 0, vec.Z);
    }

    /// <summary>While effects are shown, those who are aimed at are struck one after the other: btl_req_wait_time.</summary>
    public void BtlEffectWaitSet(GameLib app, int area)
    {
        const int Between = 10;
        if (!IsBtlEffectDrawOk(app))
            return;
        Span<bool> isSet = stackalloc bool[GameLib.Battlers];
        short wait = 0;
        foreach (var target in app.btl_tag_set_tbl)
            if (target != -1 && !isSet[target])
            {
                (isSet[target], app.btl_req_wait_time[target]) = (true, wait);
                wait += Between;
            }
    }

    /// <summary>When the hits of a skill or an item are seen. damWaitType: 1 a list of frames, 2 the first one and what each further hit adds.</summary>
    public sealed record HitWaits(int damWaitType, int[] damWait, bool randomFlag = false, int randomEfeID = -1, int randomEfeWait = 0)
    {
        public static readonly HitWaits None = new(0, []);

        public int Of(int hit) => damWaitType switch
        {
            1 when hit < damWait.Length => damWait[hit],
            2 => damWait[0] + hit * damWait[1],
            _ => 0,
        };

        /// <summary>The same hits, the first one at once.</summary>
        public HitWaits FromFirst() => this with { damWait = damWaitType == 2 ? [0, damWait[1]] : [.. damWait.Select(frame => frame - damWait[0])] };
    }

    public HitWaits HitWaitsOfSkill(int skillID) => WaitsFor(EffectWorkTable.OfSkill(skillID));
    public HitWaits HitWaitsOfItem(int item) => WaitsFor(EffectWorkTable.OfItem(item));

    /// <summary>Where no effects are seen, or this one is missing, the first hit waits for nothing.</summary>
    HitWaits WaitsFor(SkillWorkData? shown)
        => effectManager == null || shown == null ? HitWaits.None : IsMissing(shown) ? shown.Hits.FromFirst() : shown.Hits;

    /// <summary>There should be something to see, but there are no such effects.</summary>
    bool IsMissing(SkillWorkData? shown)
        => effectManager != null && shown is { Links.Length: > 0 } && !Array.Exists(shown.Links, link => HasEffect(link.efeID));

    /// <summary>How far beside a target area somebody goes who moves there; turned for those who aim behind.</summary>
    public float efeMovChrPosOfsX { get => EffectManager.btlEffectContext.efeMovChrPosOfsX; set => EffectManager.btlEffectContext.efeMovChrPosOfsX = value; }
}
