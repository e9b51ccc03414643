using GDATA;

/// <summary>Makes fighters, of the party and of the enemies.</summary>
public partial class gameSystem
{
    /// <summary>Makes the next fighter: of the party (chr_flg 0), or an enemy. A test only leaves its values at the first place.</summary>
    public void BtlChrMake(GameLib app, int chr_flg, int hpmax, int hp, int spmax, int sp2, int str, int def, int mnd, int mdef, int agl, int img, int ptn, int stat, int size, int area, int lv, int flg, bool test)
    {
        const int MostHp = 99_999_999, Most = 32_000, Shell = -1;
        var isEnemy = chr_flg != 0;
        int idx = app.btl_chr_max;
        if (!test)
        {
            if (isEnemy)
                app.btl_emy_all_max++;
            else
                app.btl_ply_max++;
            app.btl_chr_img_no[idx] = (short)(img < 0 ? -1 : img & 0xFF);
            app.btl_chr_col_no[idx] = (short)(img >> 8 & 0xFF);
        }
        if (isEnemy)
        {
            if (!test)
                ShowEnemy(app, idx, area, img);
            lv = Math.Max(lv, 1);
            var levels = GetBtlEmyParamLvTbl(app, idx, lv);
            if (def != Shell)
            {
                hpmax = BtlEmyDataGet(app, hpmax, levels[0], 0);
                def = BtlEmyDataGet(app, def, levels[2], 2);
            }
            str = BtlEmyDataGet(app, str, levels[1], 1);
            mnd = BtlEmyDataGet(app, mnd, levels[3], 3);
            mdef = BtlEmyDataGet(app, mdef, levels[4], 4);
            agl = BtlEmyDataGet(app, agl, levels[5], 5);
            hp = hpmax;
        }
        (hpmax, hp) = (Math.Clamp(hpmax, 1, MostHp), Math.Clamp(hp, 1, MostHp));
        (spmax, sp2) = (Math.Min(spmax, Most), Math.Min(sp2, Most));
        (str, mnd, mdef, agl) = (Math.Clamp(str, 1, Most), Math.Clamp(mnd, 1, Most), Math.Clamp(mdef, 1, Most), Math.Clamp(agl, 1, Most));
        def = def == Shell ? Shell : Math.Clamp(def, 1, Most);
        if (test)
        {
            (app.btl_chr_hp_max[0], app.btl_chr_lv[0]) = (hpmax, (short)lv);
            SetValues(app, 0, str, def, mnd, mdef, agl);
            return;
        }
        if (!isEnemy)
            agl = Math.Min(AgilityWithGear(app, idx, agl), Most);
        BtlChangeParameterClear(app, idx, chr_flg);
        app.btl_chr_hp_max[idx] = hpmax;
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = hp;
        app.btl_chr_sp_max[idx] = spmax;
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = sp2;
        SetValues(app, idx, str, def, mnd, mdef, agl);
        (app.btl_chr_atk_keep[idx], app.btl_chr_def_keep[idx]) = ((short)str, (short)def);
        (app.btl_chr_int_keep[idx], app.btl_chr_mdef_keep[idx], app.btl_chr_agl_keep[idx]) = ((short)mnd, (short)mdef, (short)agl);
        (app.btl_chr_size[idx], app.btl_chr_area[idx], app.btl_chr_lv[idx], app.btl_chr_stat[idx]) = ((short)size, (short)area, (short)lv, (short)stat);
        SetMeasures(app, idx, isEnemy);
        app.btl_chr_max++;
    }

    static void SetValues(GameLib app, int idx, int attack, int defence, int intelligence, int magicDefence, int agility)
    {
        (app.btl_chr_atk[idx], app.btl_chr_def[idx]) = ((short)attack, (short)defence);
        (app.btl_chr_int[idx], app.btl_chr_mdef[idx], app.btl_chr_agl[idx]) = ((short)intelligence, (short)magicDefence, (short)agility);
    }

    void ShowEnemy(GameLib app, int idx, int area, int img)
    {
        if (img >= 0 && !IsSkipped(app))
            BtlEmyObjLoad(app, idx, area);
        app.btl_emy_stat_draw_pos_set[idx - app.btl_ply_max] = true;
    }

    /// <summary>Somebody in the middle of the formation can make all others faster; then comes the member's own gear.</summary>
    int AgilityWithGear(GameLib app, int idx, int agility)
    {
        const int Middle = 4;
        var leader = SoubiChrIdxGet(app, GearEffect.OthersTurnAgility);
        if (leader != -1 && leader != idx && AreaOfMember(app, GetCharaID(app, leader)) == Middle)
            agility += Num.Pct(agility, soubi_kouka_chk(app, leader, GearEffect.OthersTurnAgility, 3, -1));
        return agility + Num.Pct(agility, soubi_kouka_chk(app, idx, GearEffect.TurnAgility, 3, -1));
    }

    /// <summary>How large it is on the screen.</summary>
    void SetMeasures(GameLib app, int idx, bool isEnemy)
    {
        app.btl_chr_dam_ofx[idx] = 0;
        if (isEnemy)
        {
            UpdateEnemyHPOffset(app, idx);
            return;
        }
        (app.btl_chr_width[idx], app.btl_chr_height[idx], app.btl_chr_dam_posY[idx], app.btl_chr_pos_ofs_x[idx]) = (28, 58, 58, 0);
        var character = GetCharaID(app, idx);
        app.btl_chr_bp_write[idx] = app.scr_hensu[Hensu.Charge + character];
        app.btl_chr_bp_gauge_write[idx] = app.scr_hensu[Hensu.SkillGauge + character];
    }

    /// <summary>The first member whose gear has an effect.</summary>
    public int SoubiChrIdxGet(GameLib app, int chk_kouka)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) != -1 && soubi_kouka_chk(app, place, chk_kouka, 3, -1) != 0)
                return place;
        return -1;
    }

    /// <summary>Copies an enemy's row from another, or from monster_dat_tbl_uni.</summary>
    public void BtlEmyDataCopy(GameLib app, int idx, int tag, bool mode)
        => (mode ? app.monster_dat_tbl_uni : app.monster_dat_tbl[tag]).CopyTo(app.monster_dat_tbl[idx], 0);

    /// <summary>Gives an enemy its skills.</summary>
    public void BtlEmySkillSet(GameLib app, int chr_idx, int tbl_idx)
    {
        app.btl_emy_have_skill_max[chr_idx] = 0;
        if ((uint)tbl_idx >= (uint)GDAT.monster_skill_tbl.Length)
            return;
        var skills = app.btl_emy_skill[chr_idx];
        for (var i = 0; i < skills.Length; i++)
        {
            var skill = GDAT.monster_skill_tbl[tbl_idx][i];
            var isSkill = skill < GetSkillNameLength();
            skills[i] = isSkill ? skill : (short)SkillNumbers.EnemySkills;
            if (isSkill)
                app.btl_emy_have_skill_max[chr_idx]++;
        }
    }

    /// <summary>An enemy's name; empty for the party.</summary>
    public string BtlEmyNameGet(GameLib app, int idx, int mode = 0)
    {
        if (IsBtlPlayer(app, idx) || idx < app.btl_ply_max)
            return "";
        var enemy = idx - app.btl_ply_max;
        int number = app.btl_emy_no[enemy];
        var name = BoxEnemy.Is(number) && app.btl_chr_agl[idx] == 0 ? MENUSTR.MSTR.hako_name_tbl[number - BoxEnemy.First] : app.btl_emy_name[enemy];
        var marks = app.btl_chr_flg2[idx];
        return ((marks & BtlFlg2.Giant) != 0 ? "フェラル" : "") + ((marks & BtlFlg2.Fleet) != 0 ? "マッハ" : "") + name;
    }
}
