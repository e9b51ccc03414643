using GDATA;

/// <summary>3D objects while the game pauses, and while other screens lie over them.</summary>
public partial class gameSystem
{
    /// <summary>Lets go of the 3D objects of battle or field during a pause.</summary>
    public void SuspendObjDataRelease(GameLib app) { } // later: releases them

    public void ResumeObjDataReset(GameLib app) { } // later: builds them again

    /// <summary>The party's fighters vanish from all cameras: all of them (1), or those whose figures are kept for the next battle.</summary>
    void BtlChrObjVisibleCamera(GameLib app, int menuMode)
    {
        int kept = app.sys_save[SysByte.BattleLoading];
        for (var place = 0; place < GameLib.BattleSide; place++)
            if (menuMode != 0)
                ObjLayerDisable(app, place);
            else if (place < kept)
                ObjLayerDisable(app, BtlChrObjIdxGet(app, place));
    }

    /// <summary>The figures of the party are hidden, and their dolls.</summary>
    public void BtlPlyObjLayerAllOff(GameLib app)
    {
        for (var character = 0; character < Hensu.PartySlots; character++)
        {
            ObjLayerDisable(app, character);
            ObjLayerDisable(app, ModelSlot.Dolls + character);
        }
    }

    /// <summary>All figures go back to their places, the party's only where nothing is being shown of them.</summary>
    public void BtlChrPositionReset(GameLib app, bool isKyouseiReset)
    {
        const float Above = 7;
        var isBusy = app.battle_efe_idx != -1 && IsBtlChrActionTurn(app);
        for (var member = 0; member < FightersOfParty(app); member++)
            if (isKyouseiReset || !isBusy && app.btl_chr_alpha[member] != 0)
                PutInPlace(app, member);
        if (IsSkipped(app))
            return;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_area[enemy] >= 0)
                M_postTranslate2(BtlChrObjIdxGet(app, enemy), At(enemy, 0), At(enemy, 1) + (app.btl_chr_hp[enemy] < 1 ? Above : 0), At(enemy, 2));

        float At(int enemy, int coordinate)
            => BtlEmyPositionDataGet(app, enemy, app.btl_chr_area[enemy] - GameLib.BattleSide, coordinate, app.btl_chr_size[enemy]);
    }

    void PutInPlace(GameLib app, int member)
    {
        var (model, place) = (BtlChrObjIdxGet(app, member), app.btl_chr_pos_dat);
        M_postTranslate2(model, place[member, 0], place[member, 1], place[member, 2]);
        M_postRotate(model, place[member, 3], place[member, 4], place[member, 5]);
        TurnFighter(app, member, IsBtlChrHanten(app, member));
    }

    /// <summary>Everybody who lives can be seen.</summary>
    public void BtlChrAlphaReset(GameLib app)
    {
        const int Opaque = 100;
        for (var fighter = 0; fighter < (IsSkipped(app) ? app.btl_ply_max : app.btl_chr_max); fighter++)
            if (IsBtlPlayer(app, fighter) || app.btl_chr_hp[fighter] > 0)
                BtlObjAlphaChangeReq(app, fighter, Opaque, 1, 0);
    }

    /// <summary>Figures, and effects that go round, move at the battle's speed.</summary>
    public void BtlChrAutoMotionSpdReset(GameLib app) { } // later:
    public void BtlLoopEffectSpeedReset(GameLib app) { } // later:

    /// <summary>Automatic battle begins or ends as the player has asked. True when it has changed.</summary>
    public bool BtlAutoChangeChk(GameLib app)
    {
        if (app.btl_auto_flg == app.btl_auto_flg_keep)
            return false;
        const int Auto = 1, AutoOfEnemy = 5;
        app.btl_auto_flg = app.btl_auto_flg_keep;
        var isShown = IsBtlEffectDrawOk(app);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            var isOfParty = fighter < app.btl_ply_max;
            if (isShown)
                BtlObjAnimationStop(app, BtlChrObjIdxGet(app, fighter), isOfParty ? GDAT.anime_name_tbl[Auto] : GDAT.emy_anime_name_tbl[AutoOfEnemy]);
            else if (isOfParty)
                BtlPlyAnimationSet(app, fighter, Auto);
            else
                BtlEmyAnimationSet(app, fighter - app.btl_ply_max, AutoOfEnemy);
        }
        return true;
    }
}
