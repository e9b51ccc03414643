using Valtena.Engine;

/// <summary>What phases put back or keep aside at fixed moments: the party, its equipment, and what belongs to the field.</summary>
public partial class gameSystem
{
    /// <summary>The name of a map, shown on arrival, and what flies around it.</summary>
    public SceneObject? map_name_text, map_name_frame, map_name_efe;

    /// <summary>The map of the event that runs on the field.</summary>
    public short[][]? eve_field_map_tbl;

    // The party

    /// <summary>Keeps the whole party aside; the first three of it remain.</summary>
    public void PartyDataBackup(GameLib app)
    {
        // Only this many fight
        const int Fighters = 3;
        Keep(Hensu.Party, app.HenPlayer_back);
        Keep(Hensu.Formation, app.HenTairetu_back);

        void Keep(int first, short[] kept)
        {
            var party = app.scr_hensu.AsSpan(first, Hensu.PartySlots);
            party.CopyTo(kept);
            party[Fighters..].Fill(-1);
        }
    }

    /// <summary>Takes away what a character cannot wear there, and gives back what it wore before if that is known.</summary>
    public void ijyou_soubi_chk(GameLib app)
    {
        var variables = app.scr_hensu;
        for (var character = 0; character < Hensu.PartySlots; character++)
        {
            // The places of accessories are only cleared of weapons and armour.
            Mend(Hensu.Weapon, app.keep_wep_tbl, static item => item >= 0 && !IsWeapon(item), IsWeapon);
            Mend(Hensu.Armour, app.keep_amr_tbl, static item => item >= 0 && !IsArmour(item), IsArmour);
            Mend(Hensu.Accessory, app.keep_ace_tbl, static item => IsWeapon(item) || IsArmour(item), IsAccessory);
            Mend(Hensu.Accessory2, app.keep_ace2_tbl, static item => IsWeapon(item) || IsArmour(item), IsAccessory);
            ref var last = ref variables[Hensu.Accessory3 + character];
            if (last is > 1000 and not (2000 or 3000))
                last = -1;

            void Mend(int first, short[] kept, Func<short, bool> isWrong, Func<short, bool> isRight)
            {
                ref var worn = ref variables[first + character];
                if (isWrong(worn))
                    worn = isRight(kept[character]) ? kept[character] : (short)-1;
            }
        }

        static bool IsWeapon(short item) => item is >= ItemNumbers.Weapons and < ItemNumbers.Armour;
        static bool IsArmour(short item) => item is >= ItemNumbers.Armour and < ItemNumbers.Accessories;
        static bool IsAccessory(short item) => item is >= ItemNumbers.Accessories and < ItemNumbers.KeyItems;
    }

    /// <summary>Whether the game has saved by itself.</summary>
    public bool quick_save_chk(GameLib app) => ReadSlot(AutoSaveSlot);

    // The field

    /// <summary>Nothing of an earlier game is under way on the field.</summary>
    public void gctrl_game_init(GameLib app)
    {
        (sys_dialog_titile, sys_dialog_msg) = ("", "");
        app.local_map_jmp = 0;
        app.chr_make_pos_typ = 0;
        hitAirShipWorp2Char = statAirShipWorp2Char = false;
    }

    public void initMapInEveTyp() => (m_MapInEveTyp, m_IsEnableAutoEveFadeOutStart) = (EMapInEveTyp.Null, false);

    public void delete_eve_field_map_tbl(GameLib app) => eve_field_map_tbl = null;

    public float GetMapCameraZoom(GameLib app) => app.scr_hensu[Hensu.Map] > 0 ? 1 : 0.8f;

    /// <summary>The leader's speed and where it can go, on foot or with the airship.</summary>
    public void CelMoveCntSet(GameLib app) => CelMoveCntSet(app, IsInAir(app));

    // Patterns of event characters, and lights

    public EvePtnCtrl? evePtnCtrl;
    public MapLightCtrl? mapLightCtrl;

    public void InitEvePtnCtrl()
    {
        evePtnCtrl = new EvePtnCtrl();
        evePtnCtrl.Init();
    }

    public void InitMapLightCtrl()
    {
        mapLightCtrl = new MapLightCtrl();
        mapLightCtrl.Init();
    }

    public void UpdateMapLightCtrl() => mapLightCtrl?.Update();

    public void ClearMapLightCtrl() => mapLightCtrl?.Clear();

    public void DestroyMapLightCtrl()
    {
        mapLightCtrl?.Destroy();
        mapLightCtrl = null;
    }

    // The name of the map

    /// <summary>Takes the name of the map away.</summary>
    public void MapNameEffectClear(GameLib app)
    {
        map_name_text.OrNull()?.Destroy();
        map_name_frame.OrNull()?.Destroy();
        map_name_efe.OrNull()?.Destroy();
        map_name_text = map_name_frame = map_name_efe = null;
    }

    /// <summary>The same, and it does not come again.</summary>
    public void MapNameEffectDelete(GameLib app)
    {
        MapNameEffectClear(app);
        MapNameReset(app);
    }
}
