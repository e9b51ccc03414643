/// <summary>What is remembered from one map to the next, and how an arrival looks.</summary>
public partial class gameSystem
{
    bool isMapBeforeKept;

    /// <summary>The leader is made anew where the warp leads.</summary>
    void worp_char_make_set(GameLib app)
    {
        app.chr_make_pos_typ = 1;
        GSYS.route_ctrl_init(0);
        ply_next_pos_init(app);
    }

    /// <summary>How the arrival is staged. Without anything else it begins in black, until no event of the map follows.</summary>
    void checkMapInEveTyp(int mapNum)
    {
        var flags = gameLibWork.scr_flg;
        m_MapInEveTyp = EMapInEveTyp.Null;
        if ((uint)mapNum < MapCount && flags[Flg.MapEntrances + mapNum] != 0)
        {
            m_MapInEveTyp = (EMapInEveTyp)flags[Flg.MapEntrances + mapNum];
            flags[Flg.MapEntrances + mapNum] = 0;
            setMapInEveTyp(gameLibWork, m_MapInEveTyp);
        }
        if (flags[Flg.FadeAtStart] != 0)
            return;
        setMapInEveTyp(gameLibWork, EMapInEveTyp.FadeOut);
        m_IsEnableAutoEveFadeOutStart = true;
    }

    /// <summary>How the next map begins.</summary>
    public void setMapInEveTyp(GameLib app, EMapInEveTyp typ)
    {
        if (typ is not (EMapInEveTyp.FadeOut or EMapInEveTyp.FadeOutHideName))
            return;
        app.scr_flg[Flg.FadeAtStart] = 1;
        (app.efe_wait_pha, app.efe_draw_flg) = (0, 0);
        if (typ == EMapInEveTyp.FadeOutHideName)
            app.map_name_cancel = 1;
    }

    /// <summary>Remembers the map that is left, once until <see cref="InitBeforeMap"/>.</summary>
    void SetBeforeMap(int isRegular)
    {
        if (!isMapBeforeKept)
            gameLibWork.scr_hensu[Hensu.MapBefore] = gameLibWork.scr_hensu[Hensu.Map];
        isMapBeforeKept = isRegular == 0;
    }

    void InitBeforeMap() => isMapBeforeKept = false;

    /// <summary>The leader leaves the airship for a warp.</summary>
    void checkAirShipWorp2Char() => statAirShipWorp2Char = hitAirShipWorp2Char;
}
