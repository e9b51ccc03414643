using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>The battle's way to its effects: fighters and areas become places, frames become seconds, skills the effects that they are made of.</summary>
public partial class gameSystem
{
    /// <summary>From this number on effects are those of skills, then of items.</summary>
    const int FirstSkillEffect = 5100;

    /// <summary>The battle counts places of effects in hundredths of its units.</summary>
    const float UnitsOfEffects = 100;

    /// <summary>Begins a single effect on a target (fighter + 1, 0 for nobody) after some frames. Answers its number, -1 when there is none.</summary>
    /// <param name="epos">In hundredths of a unit.</param>
    /// <param name="mo_flg">Not 0: it moves figures and the camera, too.</param>
    public int efe_req(GameLib app, int efe_no, Vector3 epos, int tagIdx, int wait, int mo_flg)
    {
        const int CameraOfBattle = 1;
        var (target, place) = (tagIdx - 1, epos / UnitsOfEffects);
        AimEffects(app, target, place);
        var option = new EffectDataOption(
            isFirstRequest: mo_flg != 0,
            isAllTop: target >= 0 && app.btl_chr_size[target] == EnemySize.All,
            isLiteParticleReq: IsLiteParticleReq(efe_no),
            isEffectReverse: target >= 0 && target >= app.btl_ply_max,
            cameraLayerIdx: CameraOfBattle,
            isTargetWorld: target < 0);
        return effectManager?.EffectRequest(efe_no, place, target, Math.Abs(wait) * (float)Clock.StepSeconds, option) ?? -1;
    }

    /// <summary>Effects that follow are meant for a fighter; without an area it is where the effect is. -1: for nobody, and all stays as it is.</summary>
    void AimEffects(GameLib app, int target, Vector3 place)
    {
        if (target < 0)
            return;
        var context = EffectManager.btlEffectContext;
        if (app.btl_chr_area[target] != -1)
            efe_pos_set(app, target, 0);
        context.nowTagChrObjPos = app.btl_chr_area[target] != -1 ? app.efe_pos / UnitsOfEffects : place;
        (context.nowTagChrObjIdx, context.nowTagIdx) = (BtlChrObjIdxGet(app, target), target);
    }

    /// <summary>Begins all effects of a skill or item: from 5100 on the skills, then the items. Answers the number of the last one, or -1.</summary>
    /// <param name="area">The area that was aimed at, 0 to 17.</param>
    /// <param name="isHaniChg">It reaches further than usual.</param>
    public int ani_link_req(GameLib app, int ani_no, Vector3 epos, int tagIdx, int wait, int area, int mo_flg, bool isHaniChg)
    {
        var last = -1;
        var skill = EffectWorkTable.GetSkillData(ani_no - FirstSkillEffect);
        foreach (var (effect, delay) in (isHaniChg ? skill?.WiderLinks : null) ?? skill?.Links ?? [])
        {
            if (one_draw_efe_chk(effect, delay) || EffectWork(effect) is not { } work)
                continue;
            if (work.isOneDraw)
            {
                if (mo_flg == 0)
                    continue;
                one_draw_efe_no_set(effect, delay);
                if (tagIdx > 0)
                    app.btl_req_wait_time[tagIdx - 1] = 0;
            }
            if (efe_pos_hosei_chk(app, tagIdx - 1, effect) != 0)
                epos = app.efe_pos;
            var place = epos;
            pos_mov_efe_set(app, work.hoseiType, area, ref place);
            efe_point_light_set(app, work.hoseiType, area);
            if (efe_req(app, effect, place + app.efe_ofs_pos, tagIdx, delay + wait, mo_flg) is >= 0 and var request)
                last = request;
        }
        app.efe_ofs_pos = default;
        return last;
    }

    // Once for all targets

    /// <summary>Notes an effect that is shown once in a turn, as far as there is room.</summary>
    public void one_draw_efe_no_set(int no, int wait)
    {
        var pairs = shared_data.one_draw_efe_idx;
        for (var i = 0; i + 2 < pairs.Length; i += 2)
            if (pairs[i] == -1)
            {
                (pairs[i], pairs[i + 1]) = ((short)no, (short)wait);
                return;
            }
    }

    public bool one_draw_efe_chk(int no, int wait)
    {
        var pairs = shared_data.one_draw_efe_idx;
        for (var i = 0; i + 2 < pairs.Length; i += 2)
            if (pairs[i] == no && pairs[i + 1] == wait)
                return true;
        return false;
    }

    // Places

    /// <summary>Puts efe_pos to the middle of a fighter's figure; effects at the feet only move aside. 0 when there is no fighter or no figure yet.</summary>
    public int efe_pos_hosei_chk(GameLib app, int idx, int efe_no)
    {
        if (idx < 0 || efe_no < 0)
            return 0;
        var model = BtlChrObjIdxGet(app, idx);
        if (app.battle_flg && GetBtlChrObjCenterBoneTransFormIdx(app, idx) != -1 && (model < 0 || !GSYS.isCobj3dLoad[model]))
            return 0;
        efe_pos_hosei_set(app, idx, model, EffectWork(efe_no)?.hoseiType == EffectHoseiType.Foot);
        return 1;
    }

    /// <summary>Where an effect for areas begins, in hundredths of a unit. One for a fighter stays.</summary>
    public void pos_mov_efe_set(GameLib app, EffectHoseiType type, int area, ref Vector3 epos)
    {
        var isParty = area < BtlRow.Areas;
        int side = isParty ? 0 : BtlRow.Areas, cell = area - side;
        Vector3 behind = new(isParty ? -75 : 85, 0, 0), before = new(0, 0, isParty ? 260 : 235);
        Vector3 row = At(cell / BtlRow.Width * BtlRow.Width), column = At(cell % BtlRow.Width), own = At(cell);
        epos = type switch
        {
            EffectHoseiType.Row => row,
            EffectHoseiType.TwoRows => row + behind,
            EffectHoseiType.Column => column,
            EffectHoseiType.TwoColumns => column + before,
            EffectHoseiType.World => new Vector3(0, 0, 750),
            EffectHoseiType.Side => new Vector3(isParty ? -325 : 290, 0, 750),
            EffectHoseiType.TwoByTwo => own with { Y = 0 } + behind + before,
            EffectHoseiType.OneByTwo => own with { Y = 0 } + before,
            EffectHoseiType.TwoByOne => own with { Y = 0 } + behind,
            EffectHoseiType.Area => own,
            _ => epos,
        };

        Vector3 At(int place) => PlaceOfArea(app, place + side) * UnitsOfEffects;
    }

    /// <summary>The middle of an area: 0 to 8 the party's, then the enemies'.</summary>
    Vector3 PlaceOfArea(GameLib app, int area)
    {
        return new Vector3(Axis(0), Axis(1), Axis(2));

        float Axis(int axis) => area < BtlRow.Areas ? GetBtlchrPosData(app, area, axis) : BtlEmyPositionDataGet(app, -1, area - BtlRow.Areas, axis, 0);
    }

    /// <summary>Where the light of an effect for areas is.</summary>
    public void efe_point_light_set(GameLib app, EffectHoseiType type, int area)
    {
        if (type is EffectHoseiType.Center or EffectHoseiType.Foot)
            return;
        var place = (area < BtlRow.Areas ? GDAT.efePointLightPosTbl : GDAT.efePointLightPosEmyTbl)[(int)type];
        app.efePointLightPos = new Vector3(place[0], place[1], place[2]);
    }
}
