/*
 * Fills one slot of the map's character arrays from the arguments of a script, and keeps a table
 * in scr_hensu of where pushed things lie. gchr_Chara leads: it settles the cell, turns it into
 * pixels and writes the defaults, then BeginBehaviour, MakeLeader or PlaceVehicle, and MakeBox or
 * BeginKind overwrite parts of them, so the order of these steps matters. Character 0 has to be
 * made before the others, because FindAreaOf reads its place and base. Pushable things go on to
 * sp_chr_req, which puts them where their table entry says or opens a new entry. sp_chr_save
 * refreshes the entries, and ForgetSpecialNumbers and FindAgain tie them to new character numbers
 * by their first cell.
 */
using Valtena.Engine;

file static class Making
{
    /// <summary>
    /// Picture numbers, compared with the image_num of the script. The two vehicles count as such
    /// only together with their character number: 1 for Ship, 2 for Airship.
    /// </summary>
    public const int Boxes = 45, GoldenBoxes = 47, OldBoxes = 49, Ship = 75, Airship = 76;

    /// <summary>Rows of behaviours that need more than their bits.</summary>
    public const int Hops = 7, Shivers = 8, Glows = 9, Floats = 10, OnTop = 11, HopsAtPace = 14;

    /// <summary>[behaviour - 1]: bits of gchr_flg and gchr_flg2.</summary>
    public static readonly (int Flg, int Flg2)[] Behaviours =
    [
        (ChrFlg.Idle, 0), (ChrFlg.Blinks, 0), (ChrFlg.FixedFacing, 0), (ChrFlg.FixedFacing, ChrFlg2.MayTurn),
        (ChrFlg.FixedFacing | ChrFlg.Idle, ChrFlg2.MayTurn), (ChrFlg.TurnsLeft, 0), (ChrFlg.Hops, 0), (ChrFlg.Shivers, 0), (0, 0),
        (0, ChrFlg2.Floats), (0, ChrFlg2.OnTop), (0, ChrFlg2.Mirrored), (ChrFlg.HopsFast, 0), (ChrFlg.HopsFast, ChrFlg2.OwnHopWait),
        (ChrFlg.Balloon, 0), (ChrFlg.FadesWithZoom, 0),
    ];

    /// <summary>Arguments above this one move the picture, not the character.</summary>
    public const int PictureOffset = 100;

    /// <summary>
    /// The first is a value of muki beyond the real directions: gchr_Chara turns it into
    /// Direction.Down plus the KeepsFacing bit. The second is compared with m_MapInEveTyp and makes
    /// the leader fully transparent.
    /// </summary>
    public const int FacingDownForGood = 15, HidesPlayer = 3;

    /// <summary>
    /// Length of each Special column in scr_hensu; a thing beyond this many gets no entry and is
    /// not remembered.
    /// </summary>
    public const int MostSpecial = 20;
}

/// <summary>A character of the map comes into being, as an event script or the list of boxes describes it.</summary>
public partial class gameSystem
{
    /// <summary>Makes it on a cell; 0 for a loose picture.</summary>
    /// <param name="char_str">Width of its box in cells; char_def1 is its height.</param>
    /// <param name="char_think">Its behaviour, 1 to 16.</param>
    public int gchr_Chara(
        GameLib app, int num, int x, int y, int image_num, int muki, int char_type, int move_type, int char_hp, int char_str, int char_def1,
        int char_def2, int char_spd, int char_think, int char_dam, int char_alp, int char_eve, int char_ang)
    {
        // The cast turns a negative number into a huge one, so this one test covers both ends of
        // the arrays.
        if ((uint)num >= GameLib.MapCharacters)
        {
            Log.Once($"Map {app.scr_hensu[Hensu.Map]} has more than {GameLib.MapCharacters} characters");
            return 1;
        }
        move_type = MovementOf(char_type, move_type);
        // A behaviour outside 1 to 16 adds no bits, and BeginBehaviour then starts nothing special
        // for it either.
        var behaviour = char_think is >= 1 and <= 16 ? Making.Behaviours[char_think - 1] : (0, 0);
        if (move_type == MoveKind.LoosePicture)
        {
            // A loose picture needs both cell coordinates; a zero in either one means that nothing
            // is drawn.
            if (x == 0 || y == 0)
                return 0;
            app.gchr_flg[num] |= behaviour.Item1;
            // Here char_def2 and char_spd are pixels added to the cell's corner, and an opacity of
            // 0 stands for 100. The area offset is the one in force at the moment, as FindAreaOf
            // has not run yet.
            char_map_spr_req(
                app, image_num, char_alp == 0 ? 100 : char_alp, muki, char_type, char_def2 + x * GameLib.CellSize + app.map_move_ofs_x,
                char_spd + y * GameLib.CellSize + app.map_move_ofs_y, (behaviour.Item2 & ChrFlg2.OnTop) != 0 ? 1 : 0);
            return 0;
        }
        var isLeader = num == app.plyIdx;
        if (isLeader)
            app.back_ply_height = -1;
        (app.gchr_make_pos_x[num], app.gchr_make_pos_y[num]) = ((short)x, (short)y);
        // Works in cells, so it must come before the multiplication by CellSize. The cell as the
        // script gave it has just been kept in gchr_make_pos.
        FindAreaOf(app, num, ref x, ref y);

        app.gchr_make_flg[num] = 1;
        ResetGchrFloating(app, num);
        app.gchr_flg2[num] &= ~ChrFlg2.KeepsFacing;
        // Must look at muki before the next step replaces 15 by Direction.Down. The unsigned
        // comparison keeps negative and too large picture numbers out of the table.
        if (muki == Making.FacingDownForGood || ((uint)image_num < (uint)chr_ptn_idx_tbl.Length && chr_ptn_idx_tbl[image_num].isVecChr))
            app.gchr_flg2[num] |= ChrFlg2.KeepsFacing;
        if (muki == Making.FacingDownForGood)
            muki = Direction.Down;
        (x, y) = (x * GameLib.CellSize, y * GameLib.CellSize);
        // Comes after the change to pixels because the warp's target is in pixels and replaces x
        // and y outright.
        if (isLeader && app.worpFlg != 0)
            ArriveByWarp(app, num, ref x, ref y, ref muki);

        app.gchr_spc[num] = -1;
        // BecomePushable writes gchr_spc, so the -1 has to be set before it.
        if (char_type == 5)
            (char_type, move_type) = BecomePushable(app, num, char_type, move_type);
        app.gchr_eve[num] = (sbyte)char_eve;
        app.gchr_flg[num] |= ChrFlg.InUse;
        app.gchr_image_num[num] = (short)(image_num & 0xFF);
        app.gchr_ofs_x[num] = app.gchr_ofs_y[num] = 0;
        var isBox = image_num == Making.Boxes;
        // For a box char_hp goes to gchr_para1, and char_def2 and char_spd are not used to shift
        // it.
        if (isBox)
            app.gchr_para1[num] = char_hp;
        else
        {
            Shift(char_def2, ref x, ref app.gchr_ofs_x[num]);
            Shift(char_spd, ref y, ref app.gchr_ofs_y[num]);
        }
        // char_ang has two meanings: 150 gives a scale of 1.5 and an angle of 0, while 4 gives a
        // scale of 1 and an angle of 4.
        var scale = char_ang > 9 ? char_ang / 100f : 1;
        app.gchr_scaleW[num] = app.gchr_scaleH[num] = app.gchr_make_scaleW[num] = app.gchr_make_scaleH[num] = scale;
        app.gchr_color[num] = Color.White;
        app.gchr_object_muki[num] = -1;
        // BeginBehaviour places its glow by gchr_x and gchr_y, so the position must be written
        // before it runs.
        PlaceAsMade(app, num, x, y, muki);
        app.gchr_ang[num] = app.gchr_make_ang[num] = char_ang > 9 ? (sbyte)0 : (sbyte)char_ang;
        app.gchr_move_type[num] = (sbyte)move_type;
        app.gchr_ptn_cnt[num] = app.gchr_think_cnt[num] = app.gchr_stp_cnt[num] = 0;
        app.gchr_act_cnt[num] = 0;
        app.gchr_muki_chg[num] = 0;
        app.gchr_char_type[num] = (sbyte)char_type;
        app.gchr_atr_type[num] = 1;
        app.gchr_atr_size_x[num] = (isBox ? 1 : char_str) * GameLib.CellSize;
        app.gchr_atr_size_y[num] = (isBox ? 1 : char_def1) * GameLib.CellSize - (isPlayerHoseiY(app, num) ? PlayerHoseiY : 0);
        // The bits are added to what the slot already holds; KeepsFacing, set above, survives
        // this.
        app.gchr_flg[num] |= behaviour.Item1;
        app.gchr_flg2[num] |= behaviour.Item2;
        app.gchr_alpha[num] = OpacityOf(app, num, char_alp);
        app.gchr_spc_type[num] = isBox ? (sbyte)0 : (sbyte)char_hp;
        // Only boxes start with a point here; MakeLeader and BeginKind give one to the leader and
        // to some kinds of movement afterwards.
        app.gchr_hp[num] = app.gchr_hp_max[num] = isBox ? (short)1 : (short)0;
        app.gchr_spd[num] = 12;
        app.gchr_bas_spd[num] = 8;
        // Heights are zeroed before BeginBehaviour, which sets some of them for a hopping
        // character; the other way round its start would be wiped out.
        app.gchr_bef_z[num] = app.gchr_z[num] = app.gchr_make_z[num] = app.gchr_old_z[num] = app.gchr_object_z[num] = 0;
        BeginBehaviour(app, num, char_think, char_dam);
        if (isLeader)
            MakeLeader(app, num, x, y, muki);
        else if ((num, image_num) is (2, Making.Airship) or (1, Making.Ship))
            PlaceVehicle(app, num);
        // Compares the full picture number of the script, not the low byte stored in
        // gchr_image_num.
        if (image_num is Making.Boxes or Making.GoldenBoxes or Making.OldBoxes)
            MakeBox(app, num, char_dam);
        else
            BeginKind(app, num, char_type, move_type);
        PlacePartner(app, num);
        // Takes the position from the arrays, not from x and y, since the leader, a vehicle or a
        // pushed thing may have been moved elsewhere by now.
        gchr_hig_get(app, num, app.gchr_x[num], app.gchr_y[num]);
        CreateCharMapLightCtrl(num);
        return 1;

        static void Shift(int by, ref int place, ref sbyte picture)
        {
            // Above 100 only the picture moves: 105 gives it an offset of 5 pixels, while 100
            // still moves the character itself by 100 pixels. A negative value moves the character
            // back.
            if (by > Making.PictureOffset)
                picture = (sbyte)(by - Making.PictureOffset);
            else
                place += by;
        }
    }

    /// <summary>Some areas are drawn elsewhere than they lie; their people go along.</summary>
    void FindAreaOf(GameLib app, int num, ref int x, ref int y)
    {
        // The lookup comes first because the lines below read map_move_ofs_x and map_move_ofs_y as
        // the offset of this character's area.
        chk_area_move(app, num == 0 ? 1 : 0, x * GameLib.CellSize, y * GameLib.CellSize, num);
        // A character other than 0 that was given cell 0, 0 has no area of its own and takes the
        // base of character 0.
        var isPlaced = x != 0 || y != 0;
        (app.gchr_make_base_x[num], app.gchr_make_base_y[num]) = isPlaced || num == 0
            ? (app.map_move_ofs_x, app.map_move_ofs_y) : (app.gchr_make_base_x[0], app.gchr_make_base_y[0]);
        // The cell moves only if both coordinates are set, so 0, 5 stays as it is although its
        // base is recorded. The offset is in pixels and is divided to get cells.
        if (x != 0 && y != 0)
            (x, y) = (x + app.map_move_ofs_x / GameLib.CellSize, y + app.map_move_ofs_y / GameLib.CellSize);
        // The offsets are shared by the whole map, so the last lookup is made for character 0's
        // place and not for the one being made.
        if (num != 0)
            chk_area_move(app, 1, app.gchr_x[0] - app.map_move_ofs_x, app.gchr_y[0] - app.map_move_ofs_y, num);
    }

    /// <summary>
    /// Replaces the leader's place by the target of a warp and uses up worpFlg, so that it happens
    /// once per warp. A negative worpPosX means that the warp names no position: the place and
    /// facing of the script then stand, and are still reported in the Arrival variables.
    /// </summary>
    void ArriveByWarp(GameLib app, int num, ref int x, ref int y, ref int muki)
    {
        app.back_ply_height = -1;
        if (app.worpPosX >= 0)
        {
            muki = app.worpMuki;
            chk_area_move(app, 0, app.worpPosX, app.worpPosY, num);
            (x, y) = (app.worpPosX + app.map_move_ofs_x, app.worpPosY + app.map_move_ofs_y);
            (app.gchr_make_pos_x[num], app.gchr_make_pos_y[num]) = ((short)(x / GameLib.CellSize), (short)(y / GameLib.CellSize));
            (app.gchr_make_base_x[num], app.gchr_make_base_y[num]) = (app.map_move_ofs_x, app.map_move_ofs_y);
        }
        (app.scr_hensu[Hensu.ArrivalX], app.scr_hensu[Hensu.ArrivalY], app.scr_hensu[Hensu.ArrivalFacing]) = ((short)x, (short)y, (short)muki);
        // These kinds of warp have no walk through a door. MakeLeader reads worpWalk later, so it
        // must be cleared before that, and before worpFlg is reset.
        if (app.worpFlg is WarpKind.Message or WarpKind.Script)
            app.worpWalk = 0;
        app.worpFlg = 0;
    }

    /// <summary>
    /// Keeps the requested movement in gchr_spc and returns the kind and movement to use. Movements
    /// 5 and 6 become a Pushable with movement 1; others pass through unchanged.
    /// </summary>
    static (int Kind, int Moves) BecomePushable(GameLib app, int num, int kind, int moves)
    {
        app.gchr_spc[num] = (sbyte)moves;
        return moves is 5 or 6 ? (ChrKind.Pushable, 1) : (kind, moves);
    }

    /// <summary>
    /// Sets the first, present, object and previous positions together, in pixels. gchr_Reset
    /// relies on the gchr_make values, and an equal previous position means that placing does not
    /// count as a step.
    /// </summary>
    static void PlaceAsMade(GameLib app, int num, int x, int y, int muki)
    {
        app.gchr_make_x[num] = app.gchr_x[num] = app.gchr_object_x[num] = app.gchr_old_x[num] = (short)x;
        app.gchr_make_y[num] = app.gchr_y[num] = app.gchr_object_y[num] = app.gchr_old_y[num] = (short)y;
        app.gchr_make_muki[num] = app.gchr_muki[num] = app.gchr_move_muki[num] = (sbyte)muki;
    }

    sbyte OpacityOf(GameLib app, int num, int opacity)
    {
        if (num == app.plyIdx && (int)m_MapInEveTyp == Making.HidesPlayer)
            return 0;
        if (opacity > 100)
        {
            app.gchr_flg[num] |= ChrFlg.NoShadow;
            opacity -= 100;
        }
        // As 0 means that no opacity was given and yields 100, 1 is the way to ask for invisible.
        // With the shadow taken off, 150 gives 50 and 101 gives 0.
        return opacity switch { 1 => 0, >= 2 and <= 100 => (sbyte)opacity, _ => 100 };
    }

    void BeginBehaviour(GameLib app, int num, int behaviour, int value)
    {
        // The pace comes from the script's char_dam and is never below 2.
        if (behaviour == Making.HopsAtPace)
            app.gchr_pyon_wait_add[num] = (sbyte)Math.Max(value, 2);
        if (behaviour == Making.Hops)
        {
            app.gchr_old_z[num] = 21;
            app.gchr_make_z[num] = app.gchr_object_z[num] = pyon_spd_tbl[2][0];
            app.gchr_pyon_wait[num] = app.gchr_pyon_wait_add[num] = 2;
        }
        // Clears counters a former user of the slot may have left. The Shivers step has to stay
        // below this, or its 1 would be lost.
        app.gchr_add_pru[num] = app.gchr_add_pru_cnt[num] = 0;
        app.gchr_rot_add_frame[num] = 0;
        app.gchr_rot_add[num] = 0;
        app.gchr_ang_idx[num] = 0;
        app.gchr_blend_add_cnt[num] = 0;
        app.gchr_furu_cnt[num] = 0;
        app.gchr_talk_flg[num] = -1;
        if (behaviour == Making.Floats)
            StartGchrFloating(app, num);
        if (behaviour == Making.Glows)
        {
            app.gchr_efe_obj[num] = MapEffect.Create(1, app.gchr_x[num], app.gchr_y[num], 800);
            // The effect may be null, and the character then goes without it.
            app.gchr_efe_obj[num]?.SetAlpha(0.8f);
        }
        if (behaviour == Making.Shivers)
            app.gchr_add_pru[num] = app.gchr_add_pru_cnt[num] = 1;
    }

    /// <summary>
    /// Settles the leader in one of three ways: from the saved variables when a game is continued,
    /// some cells behind the door when a warp asks for a walk, or just where gchr_Chara put him.
    /// Then it writes the result back to the variables.
    /// </summary>
    void MakeLeader(GameLib app, int num, int x, int y, int muki)
    {
        var variables = app.scr_hensu;
        if (app.continue_flg != 0)
        {
            (x, y, muki) = (variables[Hensu.LeaderX], variables[Hensu.LeaderY], variables[Hensu.LeaderFacing]);
            // This also sets the first position to the present one, so the saved first position is
            // put back right after it.
            PlaceAsMade(app, num, x, y, muki);
            (app.gchr_make_x[num], app.gchr_make_y[num]) = (variables[Hensu.LeaderMadeX], variables[Hensu.LeaderMadeY]);
            app.gchr_ang[num] = 0;
            app.continue_flg = 0;
            isLeaderPlaced = true;
            // Selects the area of the saved position; the base and the cell below are computed
            // from the offsets this leaves.
            chk_area_move_no(app, x, y);
            (app.gchr_make_base_x[num], app.gchr_make_base_y[num]) = (app.map_move_ofs_x, app.map_move_ofs_y);
            (app.gchr_make_pos_x[num], app.gchr_make_pos_y[num])
                = ((short)((x - app.map_move_ofs_x) / GameLib.CellSize), (short)((y - app.map_move_ofs_y) / GameLib.CellSize));
            (app.ply_old_x, app.ply_old_y) = ((short)x, (short)y);
            LoadRailMode(app);
        }
        else if (app.worpWalk != 0)
        {
            // behind the door, so that walking ahead brings him to the place of arrival
            var (behindX, behindY) = Beside(x, y, muki, -GameLib.CellSize * (app.worpWalk / 4));
            // worpWalk counts four to a cell: 8 puts him two cells back, and less than 4 leaves
            // him in place. The first position stays at the arrival for now.
            app.gchr_x[num] = app.gchr_object_x[num] = app.gchr_old_x[num] = (short)behindX;
            app.gchr_y[num] = app.gchr_object_y[num] = app.gchr_old_y[num] = (short)behindY;
        }
        if (variables[Hensu.Map] < 1)
            (variables[Hensu.WorldX], variables[Hensu.WorldY]) = (app.gchr_x[num], app.gchr_y[num]);
        app.gchr_hp[num] = app.gchr_hp_max[num] = 1;
        (variables[Hensu.LeaderX], variables[Hensu.LeaderY], variables[Hensu.LeaderFacing]) = (app.gchr_x[num], app.gchr_y[num], (short)muki);
        (variables[Hensu.LeaderMadeX], variables[Hensu.LeaderMadeY]) = (app.gchr_make_x[num], app.gchr_make_y[num]);
        chara_worp(app, app.gchr_x[num], app.gchr_y[num], muki);
        app.gchr_flg[num] |= ChrFlg.ThinksAnywhere | ChrFlg.NeedsHp;
        app.gchr_atr_type[num] = 1;
        variables[Hensu.WalkFacing] = (short)muki;
        // Overwrites gchr_make_x and gchr_make_y with the present place on the grid, so the
        // LeaderMade variables must have been stored before this.
        gctrl_play_make(app, num);
        changeCharAirShipWorp2Char(app);
    }

    /// <summary>The leader stands on the grid of steps, and that is where he came in.</summary>
    public void gctrl_play_make(GameLib app, int num)
    {
        int x = app.gchr_x[num], y = app.gchr_y[num], unit = StepUnit;
        // With 1 the position comes from the warp's target, which lacks the area offset, instead
        // of from the character. The request is cleared below and so works once.
        var isElsewhere = app.chr_make_pos_typ == 1;
        if (isElsewhere)
        {
            chk_area_move(app, 0, app.worpPosX, app.worpPosY, num);
            (x, y) = (app.worpPosX + app.map_move_ofs_x, app.worpPosY + app.map_move_ofs_y);
        }
        app.chr_make_pos_typ = 0;
        isLeaderPlaced |= isElsewhere;
        // The integer division drops the remainder: with a unit of 8, 45 becomes 40.
        PlaceAsMade(app, num, x / unit * unit, y / unit * unit, app.gchr_muki[num]);
        if (isElsewhere && num == app.scr_hensu[Hensu.ViewedCharacter])
            gctrl_char_view_change(app, num); // perhaps another room, which he could not walk in otherwise
        if (num == app.plyIdx)
        {
            // With the partner apart, the other of characters 0 and 1 is the second one; otherwise
            // the last slot of the map takes that role.
            app.ply_sub_num = IsPartnerApart(app) ? 1 - num : GameLib.MapCharacters - 1;
            if (isElsewhere)
                fairy_init(app); // those who follow come along
        }
        (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16);
        app.ply_fmov_muki[num] = app.gchr_muki[num];
        var variables = app.scr_hensu;
        // Packs place and map into one number: place 2 on map 10 gives 2 + 4 * 10 = 42. Only the
        // low six bits of the map are kept, so map 70 counts as 6.
        variables[Hensu.PairEntryMap + num] = (short)(variables[Hensu.Place] + 4 * (variables[Hensu.Map] & 63));
        (variables[Hensu.PairEntryX + num], variables[Hensu.PairEntryY + num]) = (app.gchr_x[num], app.gchr_y[num]);
    }

    /// <summary>
    /// Ignores the script's cell and takes the stored position of the ride, 0 for the ship and 1
    /// for the airship. As this also becomes the first position, gchr_Reset leads back here.
    /// </summary>
    void PlaceVehicle(GameLib app, int num)
    {
        var ride = num - 1;
        PlaceAsMade(app, num, world_ride_pos_get(app, ride, 0), world_ride_pos_get(app, ride, 1), world_ride_pos_get(app, ride, 2));
        app.gchr_ang[num] = 0;
        if (app.gchr_image_num[num] == Making.Airship)
            app.gchr_flg[num] |= ChrFlg.Idle;
    }

    void MakeBox(GameLib app, int num, int place)
    {
        const int Closed = 0;
        // The first box made gives its number to tboxIdx, and the others count from it: with the
        // first at 12, character 14 is box 2. Boxes therefore need consecutive numbers.
        if (app.tboxIdx == -1)
            app.tboxIdx = num;
        int box = num - app.tboxIdx, map = app.scr_hensu[Hensu.Map];
        // A box is shown open only if its index is within 31 and the map's item count and its
        // opened mark is set. In any other case it gets the closed look, if the table has one.
        if (box <= 31 && box < get_map_item_cnt(app, map, 0) && tbox_open_chk(app, map, box))
            tbx_open_set(app, num);
        else if (getClassItemTbxPicChangeTbl(app, num, Closed) is { } look)
            app.gchr_image_num[num] = (short)look.picCl;
        // The script counts places from 1, and the call takes them from 0.
        map_item_max_add(app, place - 1, box);
    }

    void BeginKind(GameLib app, int num, int kind, int moves)
    {
        const int Special = 13, Activity = 2;
        switch (kind)
        {
            case ChrKind.Pushable:
                sp_chr_req(app, num);
                return;
            case ChrKind.Entrance:
                return;
            case Special:
                // An assignment, so the behaviour and KeepsFacing bits set earlier are dropped.
                app.gchr_flg2[num] = Activity;
                // For movements 2 and 1 the lowest character number is kept, for 0 the latest one.
                // All three end up hidden and Talkable; with another movement the character stays
                // visible and keeps its kind.
                if (moves == 2)
                    app.obj_chr_idx = Math.Min(app.obj_chr_idx, num);
                else if (moves == 1)
                    app.mst_chr_idx = Math.Min(app.mst_chr_idx, num);
                else if (moves == 0)
                    app.worp_chr_idx = num;
                else
                    return;
                app.gchr_flg[num] |= ChrFlg.Hidden;
                (app.gchr_char_type[num], app.gchr_move_type[num]) = (ChrKind.Talkable, 1);
                return;
        }
        app.gchr_think_val[num] = 0;
        if (moves == MoveKind.MovingFloor)
            mov_flor_init(app, num);
        else if (moves == MoveKind.Fence)
            kakoi_req(app, num);
        else if (moves is >= MoveKind.WalksBack and <= MoveKind.Stops)
        {
            // Replaces the defaults of gchr_Chara, which were no points and speeds of 12 and 8.
            app.gchr_hp[num] = 1;
            app.gchr_bas_spd[num] = app.gchr_spd[num] = 6;
        }
    }

    /// <summary>Back to where it began.</summary>
    public void gchr_Reset(GameLib app, int num)
    {
        // Restores place, facing and angle only; height, scale and a saved pushed position are
        // left alone.
        PlaceAsMade(app, num, app.gchr_make_x[num], app.gchr_make_y[num], app.gchr_make_muki[num]);
        app.gchr_ang[num] = app.gchr_make_ang[num];
    }

    // Things that stay where they were pushed

    public void sp_chr_init(GameLib app)
    {
        // Clearing the numbers and the count is enough: lookups stop at the count, and
        // sp_chr_hensu_set fills the other columns when an entry is used again.
        app.scr_hensu.AsSpan(Hensu.SpecialNumber, Making.MostSpecial).Clear();
        app.scr_hensu[Hensu.SpecialCharacters] = 0;
    }

    /// <summary>
    /// Finds the table entry of a character, or -1. Number 0 never matches, because in the table it
    /// marks an entry that no character has claimed.
    /// </summary>
    public int sp_chr_idx_get(GameLib app, int num)
    {
        for (var i = 0; i < app.scr_hensu[Hensu.SpecialCharacters]; i++)
            if (num != 0 && app.scr_hensu[Hensu.SpecialNumber + i] == num)
                return i;
        return -1;
    }

    void sp_chr_req(GameLib app, int num)
    {
        var variables = app.scr_hensu;
        var entry = sp_chr_idx_get(app, num);
        // The number is tried first; if it is unknown, an unclaimed entry with the same first cell
        // is taken over.
        if (entry < 0)
            entry = FindAgain(app, num);
        if (entry >= 0)
        {
            // The first position stays as the script gave it, since both gchr_Reset and
            // BeginningOf depend on it.
            app.gchr_x[num] = app.gchr_object_x[num] = variables[Hensu.SpecialX + entry];
            app.gchr_y[num] = app.gchr_object_y[num] = variables[Hensu.SpecialY + entry];
            app.gchr_image_num[num] = (short)(variables[Hensu.SpecialPicture + entry] & 0xFF);
            if (app.gchr_make_muki[num] != Direction.Right) // a barrel always is one; older saved games may have turned it
                app.gchr_muki[num] = app.gchr_move_muki[num] = (sbyte)variables[Hensu.SpecialFacing + entry];
        }
        else if (variables[Hensu.SpecialCharacters] < Making.MostSpecial)
        {
            if (!IsAnySpecialHere(app))
                sp_chr_init(app); // it was saved when the map's people had other numbers
            // Count and number must be written before sp_chr_hensu_set, which looks the entry up
            // by them and would otherwise return without storing anything.
            entry = variables[Hensu.SpecialCharacters]++;
            variables[Hensu.SpecialNumber + entry] = (short)num;
            sp_chr_hensu_set(app, num);
        }
    }

    /// <summary>A saved game knows a thing by where it began: its number is another one as soon as the map has got one more person.</summary>
    static void ForgetSpecialNumbers(GameLib app)
    {
        // A number of 0 opens the entry to FindAgain. Entries without a beginning could not be
        // recognised that way, so they keep their number.
        for (var entry = 0; entry < Making.MostSpecial; entry++)
            if (app.scr_hensu[Hensu.SpecialBeginning + entry] != 0) // older saved games don't tell it
                app.scr_hensu[Hensu.SpecialNumber + entry] = 0;
    }

    static int FindAgain(GameLib app, int num)
    {
        var entry = app.scr_hensu[Hensu.SpecialCharacters] - 1;
        // Searches from the last entry down and skips those already claimed, so two things that
        // began on the same cell get different entries.
        while (entry >= 0 && (app.scr_hensu[Hensu.SpecialNumber + entry] != 0 || app.scr_hensu[Hensu.SpecialBeginning + entry] != BeginningOf(app, num)))
            entry--;
        if (entry >= 0)
            app.scr_hensu[Hensu.SpecialNumber + entry] = (short)num;
        return entry;
    }

    /// <summary>
    /// The column goes in the high byte and the row in the low one: column 3, row 5 gives 3 * 256 +
    /// 5 = 773. Rows must stay below 256 to keep clear of the column.
    /// </summary>
    static short BeginningOf(GameLib app, int num) => (short)(app.gchr_make_x[num] / GameLib.CellSize << 8 | app.gchr_make_y[num] / GameLib.CellSize);

    /// <summary>What the script takes away is back at its first place when it comes again.</summary>
    void ForgetWhereItWasPushed(GameLib app, int num)
    {
        // sp_chr_req will read this entry when the thing is made again, so the saved place is set
        // to the first one and the entry itself is kept.
        if (sp_chr_idx_get(app, num) is >= 0 and var entry)
            (app.scr_hensu[Hensu.SpecialX + entry], app.scr_hensu[Hensu.SpecialY + entry]) = (app.gchr_make_x[num], app.gchr_make_y[num]);
    }

    /// <summary>
    /// Tells whether the table still belongs to the people present. An unclaimed entry counts as
    /// present, because its owner may yet be made; without this sp_chr_req would empty the table
    /// too early. The clamp keeps a bad saved count within the table.
    /// </summary>
    static bool IsAnySpecialHere(GameLib app)
    {
        foreach (var num in app.scr_hensu.AsSpan(Hensu.SpecialNumber, Math.Clamp((int)app.scr_hensu[Hensu.SpecialCharacters], 0, Making.MostSpecial)))
            if (num == 0 || (num is > 0 and < GameLib.MapCharacters && (app.gchr_flg[num] & ChrFlg.InUse) != 0))
                return true;
        return false;
    }

    public void sp_chr_hensu_set(GameLib app, int num)
    {
        if (sp_chr_idx_get(app, num) is not (>= 0 and var entry))
            return;
        var variables = app.scr_hensu;
        var (x, y) = (app.gchr_x[num], app.gchr_y[num]);
        // A carried thing is stored on the leader's cell, so it is found lying there later.
        if (num == app.ply_act_num && ply_status_chk(app, PairState.CarriesThing))
            (x, y) = (OnCell(app.gchr_x[app.plyIdx]), OnCell(app.gchr_y[app.plyIdx])); // carried things lie where he stands
        (variables[Hensu.SpecialX + entry], variables[Hensu.SpecialY + entry]) = (x, y);
        variables[Hensu.SpecialPicture + entry] = (short)(app.gchr_image_num[num] & 0xFF);
        // The cast to byte stores a negative facing as 128 to 255, and sp_chr_req casts it back:
        // -1 becomes 255 and then -1 again.
        variables[Hensu.SpecialFacing + entry] = (byte)app.gchr_muki[num];
        variables[Hensu.SpecialBeginning + entry] = BeginningOf(app, num);
    }

    /// <summary>Before a save and when the map is left.</summary>
    public void sp_chr_save(GameLib app, int map, int pla)
    {
        // Starts at 2, so characters 0 and 1 are passed over; moving floors are saved by
        // SaveFloor, not in this table.
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_move_type[i] == MoveKind.MovingFloor && gchr_chk_life(app, i))
                SaveFloor(app, i);
        // Unclaimed entries are skipped and keep their saved values.
        for (var entry = 0; entry < app.scr_hensu[Hensu.SpecialCharacters]; entry++)
            if (app.scr_hensu[Hensu.SpecialNumber + entry] is > 0 and var num)
                sp_chr_hensu_set(app, num);
    }
}
