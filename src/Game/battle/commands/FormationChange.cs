/// <summary>Formations during a battle.</summary>
public partial class gameSystem
{
    /// <summary>The player has chosen. It costs no turn, but some must pass before the next change.</summary>
    public void BtlJinkeiEnd(GameLib app, int formation)
    {
        const int Turns = 6;
        if (formation != app.btl_jinkei_type)
        {
            var old = app.btl_jinkei_type;
            SetJinkeiState(app, formation, isBtl: true);
            BtlJinkeiChange(app, formation);
            BtlJinkeiChangeKoukaChk(app, old, chgFlg: 1, isInit: false);
            app.btl_jinkei_cng_wait = Turns;
        }
        LeaveFormations(app);
    }

    /// <summary>The party runs to the places of a formation.</summary>
    public void BtlJinkeiChange(GameLib app, int formation)
    {
        const float View = 20;
        const int Frames = 20;
        for (var place = 0; place < Hensu.PartySlots; place++)
        {
            if (GetCharaID(app, place) is not (>= 0 and var character))
                continue;
            var area = app.scr_hensu[Hensu.FormationPlaces + Hensu.PartySlots * formation + character];
            (app.btl_chr_area[place], app.btl_chr_pos[place]) = (area, (short)(area / BtlRow.Width));
            for (var i = 0; i < 3; i++)
                app.btl_chr_pos_dat[place, i] = GetBtlchrPosData(app, area, i);
            if (app.btl_chr_hp[place] > 0)
            {
                BtlPlyAnimationSet(app, place, MemberMotion.Runs);
                BtlObjAnimationReq(app, BtlChrObjIdxGet(app, place), (app.btl_chr_flg[place] & BtlFlg.GuardPose) != 0 ? "Pose_On" : "Run_Off", 0, 0, Frames);
            }
            BtlObjPositionChgReq(app, place, app.btl_chr_pos_dat[place, 0], app.btl_chr_pos_dat[place, 1], app.btl_chr_pos_dat[place, 2], View, Frames, 0, 0);
        }
    }

    /// <summary>Five members live.</summary>
    public bool BtlChrLivingCountMaxChk(GameLib app) => BtlLivingCountGet(app, Living.Members) == 5;

    /// <summary>The party's icons on the cells.</summary>
    public int[] GetBtlJinkeiPtnTbl(GameLib app)
    {
        const int FirstOfParty = 2, SmallIcon = 9;
        var icons = new int[Hensu.PartySlots];
        for (var place = 0; place < icons.Length; place++)
            icons[place] = (uint)app.image_ptn[FirstOfParty + place] < (uint)chr_ptn_tbl.Length ? chr_ptn_tbl[app.image_ptn[FirstOfParty + place]][SmallIcon] : 0;
        return icons;
    }

    /// <summary>Formations work through BtlJinkeiChangeKoukaChk alone.</summary>
    public int jinkei_kouka_up_chk(GameLib app, int idx, int num) => num;

    /// <summary>As above.</summary>
    public void JinkeiParaChangeSet(GameLib app, int idx) { }
}
