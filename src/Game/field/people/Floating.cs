using Valtena.Engine;
using FloatPhase = gameSystem.PhaseGchrFloating;

/// <summary>What people do on the spot: they hover, hop, shiver, spin, look around, and change colour, size and height.</summary>
public partial class gameSystem
{
    /// <summary>Heights are kept in 4096ths of a pixel.</summary>
    const int HeightUnit = 4096;

    // Hovering

    public void ResetGchrFloating(GameLib app, int num)
    {
        m_PhaseGchrFloating[num] = m_PhaseGchrFloatingMem[num] = FloatPhase.Stop;
        (m_TimeGchrFloating[num], m_HeightGchrFloating[num]) = (0, 0);
    }

    public void StartGchrFloating(GameLib app, int num)
    {
        m_PhaseGchrFloating[num] = FloatPhase.Start;
        (m_TimeGchrFloating[num], m_HeightGchrFloating[num]) = (0, 0);
    }

    public void EndGchrFloating(GameLib app, int num) => m_PhaseGchrFloating[num] = FloatPhase.End;

    /// <summary>Waits while it hops.</summary>
    public void PauseGchrFloating(GameLib app, int num)
    {
        if (m_PhaseGchrFloating[num] != FloatPhase.Pause)
            (m_PhaseGchrFloatingMem[num], m_PhaseGchrFloating[num]) = (m_PhaseGchrFloating[num], FloatPhase.Pause);
    }

    public bool IsEnableGchrFloating(GameLib app, int num) => m_PhaseGchrFloating[num] != FloatPhase.Stop;

    public int GetHeightGchrFloating(GameLib app, int num) => m_HeightGchrFloating[num];

    public void UpdateGchrFloating(GameLib app, int num)
    {
        const float High = AmpMaxHighGchrFloating, Low = AmpMinHighGchrFloating;
        ref var phase = ref m_PhaseGchrFloating[num];
        if (phase == FloatPhase.Pause)
        {
            if (app.gchr_old_z[num] == 0)
                (phase, m_PhaseGchrFloatingMem[num]) = (m_PhaseGchrFloatingMem[num], FloatPhase.Stop);
            return;
        }
        if (phase == FloatPhase.Stop)
            return;
        ref var time = ref m_TimeGchrFloating[num];
        time += (float)Runtime.Current.Clock.FrameSeconds;
        var from = phase switch { FloatPhase.Start => -High, FloatPhase.Down => 0, _ => Low };
        var height = getAmplitude(from, High, AmpTimeGchrFloating, 0, time);
        if (height > 0 || phase != FloatPhase.Start)
            m_HeightGchrFloating[num] = (int)(height * HeightUnit);
        if (phase == FloatPhase.Down && height < 1)
            (phase, m_HeightGchrFloating[num]) = (FloatPhase.Stop, 0);
        else if (height > High - 1)
            phase = phase switch { FloatPhase.Start => FloatPhase.Active, FloatPhase.End => FloatPhase.Down, _ => phase };
        app.gchr_z[num] = m_HeightGchrFloating[num];
    }

    // Hopping

    static bool IsHopping(GameLib app, int num) => app.gchr_old_z[num] != 0 && (app.gchr_flg[num] & ChrFlg.Hops) == 0;

    /// <param name="hops">Kind of hop × 10 + how often.</param>
    void StartHop(GameLib app, int num, int hops, int wait, int turns, int turnEvery)
    {
        if (IsEnableGchrFloating(app, num))
            PauseGchrFloating(app, num);
        app.gchr_old_z[num] = hops;
        app.gchr_make_z[num] = app.gchr_object_z[num] = HopRow(hops)[0];
        app.gchr_bef_z[num] = turns;
        app.gchr_pyon_wait[num] = app.gchr_pyon_wait_add[num] = wait;
        (app.gchr_rot_add_frame[num], app.gchr_rot_add_frame_add[num]) = ((sbyte)Math.Max(turnEvery, 1), 0);
        if (app.gchr_talk_flg[num] != -1)
            app.gchr_muki[num] = app.gchr_talk_flg[num];
        app.gchr_muki_cnt[num] = 0;
    }

    int[] HopRow(int hops) => pyon_spd_tbl[Math.Clamp(hops / 10, 0, pyon_spd_tbl.Length - 1)];

    void StepHop(GameLib app, int num)
    {
        const int OnlyTurns = 0x10;
        if (app.gchr_pyon_wait[num] >= 1)
        {
            app.gchr_pyon_wait[num]--;
            return;
        }
        app.gchr_pyon_wait[num] = app.gchr_pyon_wait_add[num];
        var step = app.gchr_rot_add_frame_add[num]++;
        if (app.gchr_rot_add_frame_add[num] >= app.gchr_rot_add_frame[num])
            app.gchr_rot_add_frame_add[num] = 0;
        if (step != 0)
            return;

        var ways = GetVecTbl(app, num).Length;
        if (app.gchr_bef_z[num] != 0)
        {
            TurnOneStep(app, num, app.gchr_bef_z[num] == 1);
            app.gchr_muki_cnt[num] = app.gchr_muki_cnt[num] + 1 & ways + 15;
        }
        if (app.gchr_muki_cnt[num] < OnlyTurns)
        {
            app.gchr_object_z[num] -= HopRow(app.gchr_old_z[num])[1];
            app.gchr_z[num] += app.gchr_object_z[num];
        }
        var ground = IsEnableGchrFloating(app, num) ? GetHeightGchrFloating(app, num) : 0;
        if (app.gchr_z[num] > ground)
            return;
        app.gchr_z[num] = ground;
        var hopsLeft = app.gchr_old_z[num] % 10;
        if (hopsLeft >= 2)
        {
            app.gchr_object_z[num] = app.gchr_make_z[num];
            app.gchr_old_z[num]--;
        }
        else if (app.gchr_muki_cnt[num] % ways != 0)
        {
            // Landed, but not yet round
            app.gchr_object_z[num] = app.gchr_make_z[num];
            app.gchr_muki_cnt[num] = OnlyTurns | app.gchr_muki_cnt[num] & 0xF;
        }
        else
            (app.gchr_rot_add_frame_add[num], app.gchr_old_z[num]) = (0, 0);
    }

    public void gchr_endless_jump_ctrl(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlg.Hops) == 0)
            return;
        if (app.gchr_pyon_wait[num] >= 1)
        {
            app.gchr_pyon_wait[num]--;
            return;
        }
        if (!IsEvenFrame(app))
            return;
        app.gchr_object_z[num] -= HopRow(app.gchr_old_z[num])[1];
        app.gchr_z[num] += app.gchr_object_z[num];
        if (app.gchr_z[num] >= 1)
            return;
        app.gchr_z[num] = 0;
        if (app.gchr_old_z[num] % 10 != 0)
            app.gchr_object_z[num] = app.gchr_make_z[num];
        else
            (app.gchr_old_z[num], app.gchr_rot_add_frame_add[num]) = (0, 0);
        app.gchr_pyon_wait[num] = app.gchr_pyon_wait_add[num];
    }

    static bool IsEvenFrame(GameLib app) => (app.sysTim & 1) == 0;

    // Turning

    void TurnOneStep(GameLib app, int num, bool isClockwise)
    {
        app.gchr_muki[num] = (sbyte)GetMukiHokan(app, num, app.gchr_muki[num], isClockwise ? -1 : 1);
        KeepTalkFacing(app, num);
    }

    /// <summary>Somebody who is talked to keeps a facing of his own: it follows.</summary>
    static void KeepTalkFacing(GameLib app, int num)
    {
        if (app.gchr_talk_flg[num] != -1)
            app.gchr_talk_flg[num] = app.gchr_muki[num];
    }

    /// <param name="turns">1 and 3 clockwise, 2 and 4 the other way, 3 and 4 without end; 5 stops.</param>
    static void StartRotation(GameLib app, int num, int turns, int rounds, int turnEvery)
    {
        const int Stops = 5;
        app.gchr_rot_add_cnt[num] = (sbyte)rounds;
        app.gchr_rot_add[num] = (sbyte)(turns == Stops ? 0 : turns);
        if (app.gchr_talk_flg[num] != -1)
            app.gchr_muki[num] = app.gchr_talk_flg[num];
        app.gchr_rot_muki[num] = app.gchr_muki[num];
        app.gchr_rot_add_frame[num] = (sbyte)turnEvery;
        if (turnEvery != 0)
            app.gchr_rot_add_frame_add[num] = (sbyte)turnEvery;
    }

    void StepRotation(GameLib app, int num)
    {
        int kind = app.gchr_rot_add[num];
        if (kind == 0 || !(IsChrVec8(app, num) || IsEvenFrame(app)))
            return;
        if (app.gchr_rot_add_frame[num] != 0)
        {
            if (++app.gchr_rot_add_frame_add[num] < app.gchr_rot_add_frame[num])
                return;
            app.gchr_rot_add_frame_add[num] = 0;
        }
        TurnOneStep(app, num, kind is 1 or 3);
        if (app.gchr_muki[num] != app.gchr_rot_muki[num])
            return;
        if (app.gchr_rot_add_cnt[num] >= 1)
            app.gchr_rot_add_cnt[num]--;
        else if (kind is 1 or 2)
            (app.gchr_rot_add[num], app.gchr_rot_add_frame[num]) = (0, 0);
    }

    /// <summary>Spins without end. Answers the direction to draw.</summary>
    public int gchr_endless_rotate_ctrl(GameLib app, int num, int muki)
    {
        foreach (var (flag, isClockwise) in (ReadOnlySpan<(int, bool)>)[(ChrFlg.TurnsLeft, false), (ChrFlg.TurnsRight, true)])
        {
            if ((app.gchr_flg[num] & flag) == 0)
                continue;
            if (app.gchr_muki_cnt[num] > 0)
                app.gchr_muki_cnt[num]--;
            else if (IsEvenFrame(app))
            {
                app.gchr_muki[num] = (sbyte)GetMukiHokan(app, num, app.gchr_muki[num], isClockwise ? -1 : 1);
                app.gchr_muki_cnt[num] = app.gchr_muki_add[num];
                muki = app.gchr_muki[num];
            }
        }
        return muki;
    }

    void StepTurn(GameLib app, int num)
    {
        if (app.gchr_object_muki[num] == -1)
            return;
        if (app.gchr_object_muki_cnt[num] < app.gchr_object_muki_wait[num])
        {
            app.gchr_object_muki_cnt[num]++;
            return;
        }
        app.gchr_object_muki_cnt[num] = 0;
        app.gchr_muki[num] = (sbyte)GetMukiHokan(app, num, app.gchr_muki[num], app.gchr_object_muki_add[num]);
        KeepTalkFacing(app, num);
        gctrl_play_muki_set(app, num);
        if (app.gchr_muki[num] == app.gchr_object_muki[num])
            app.gchr_object_muki[num] = -1;
    }

    // Looking around

    /// <param name="data">Rounds and how long each look lasts, as two digits each or one each.</param>
    void StartLookAround(GameLib app, int num, int data)
    {
        var split = data >= 100 ? 100 : 10;
        app.gchr_furu_idx[num] = app.gchr_furu_wait_cnt[num] = 0;
        app.gchr_furu_cnt[num] = (sbyte)Math.Max(data / split, 1);
        app.gchr_furu_wait[num] = (sbyte)(Math.Max(data % split, 1) * m_FuruWaitCnt);
        app.gchr_furu_muki[num] = app.gchr_muki[num];
        app.gchr_muki[num] = (sbyte)GetFuruMuki(app, num, app.gchr_muki[num], 0);
    }

    /// <summary>He looks around, and no longer at whom he speaks to.</summary>
    public bool IsActiveEveMukiChange(GameLib app, int num) => app.gchr_furu_cnt[num] > 0;

    void StepLookAround(GameLib app, int num)
    {
        if (!IsActiveEveMukiChange(app, num))
            return;
        if (!IsChangeFuruMuki(app, num))
        {
            app.gchr_furu_wait_cnt[num]++;
            return;
        }
        app.gchr_furu_wait_cnt[num] = 0;
        if (IsFuruEnd(app, ++app.gchr_furu_idx[num]))
        {
            app.gchr_furu_idx[num] = 0;
            app.gchr_furu_cnt[num]--;
        }
        app.gchr_muki[num] = app.gchr_furu_cnt[num] <= 0 ? app.gchr_furu_muki[num]
            : (sbyte)GetFuruMuki(app, num, app.gchr_furu_muki[num], app.gchr_furu_idx[num]);
        KeepTalkFacing(app, num);
    }

    // Shivering, shaking the head, spinning like a top

    const short ShiverBy = 3;

    static bool IsShivering(GameLib app, int num) => app.gchr_add_pru_cnt[num] != 0 && (app.gchr_flg[num] & ChrFlg.Shivers) == 0;

    static void StepShiver(GameLib app, int num)
    {
        if (!IsShivering(app, num) || !IsEvenFrame(app))
            return;
        if (app.gchr_add_pru[num] != 0)
            app.gchr_add_pru[num] = 0;
        else if (--app.gchr_add_pru_cnt[num] != 0)
            app.gchr_add_pru[num] = ShiverBy;
    }

    public void gchr_endless_puru_ctrl(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlg.Shivers) != 0 && IsEvenFrame(app))
            app.gchr_add_pru[num] = (short)(app.gchr_add_pru[num] == 0 ? ShiverBy : 0);
    }

    public void gchr_kubifuri_ctrl(GameLib app, int num)
    {
        const short OtherSide = 30, Swing = 10, Standing = 1;
        if (app.gchr_kubifuri_cnt[num] < 1)
            return;
        app.gchr_ptn_cnt[num] = (sbyte)app.gchr_kubifuri_ptn[num];
        if (app.gchr_kubifuri_wait[num]-- > 1)
            return;
        if (app.gchr_kubifuri_cnt[num]-- <= 1)
            (app.gchr_image_num[num], app.gchr_kubifuri_ptn[num]) = (Standing, 0);
        else
            app.gchr_kubifuri_ptn[num] = (short)(OtherSide - app.gchr_kubifuri_ptn[num]);
        app.gchr_kubifuri_wait[num] = Swing;
    }

    /// <param name="data">Frames for a quarter × 10 + how many rounds.</param>
    static void StartSpin(GameLib app, int num, int data, bool isBackwards)
    {
        (app.gchr_ang_cnt[num], app.gchr_ang_wait[num], app.gchr_ang_wait_cnt[num]) = ((sbyte)(data % 10), (sbyte)(data / 10), 0);
        (app.gchr_ang_idx[num], app.gchr_ang[num]) = ((sbyte)(isBackwards ? 2 : 1), 0);
    }

    static void StepSpin(GameLib app, int num)
    {
        if (app.gchr_ang_idx[num] == 0)
            return;
        if (app.gchr_ang_wait_cnt[num] != 0)
        {
            app.gchr_ang_wait_cnt[num]--;
            return;
        }
        app.gchr_ang_wait_cnt[num] = app.gchr_ang_wait[num];
        app.gchr_ang[num] = (sbyte)(app.gchr_ang[num] + (app.gchr_ang_idx[num] == 1 ? 1 : -1) & 3);
        if (app.gchr_ang[num] == 0 && --app.gchr_ang_cnt[num] <= 0)
            app.gchr_ang_idx[num] = 0;
    }

    // Height, colour, size

    static void StepHeight(GameLib app, int num)
    {
        int rest = app.gchr_add_z[num], step = app.gchr_add_zspd[num];
        // A speed that doesn't lead there gets there at once.
        if (step == 0 || Math.Sign(step) != Math.Sign(rest) || Math.Abs(step) > Math.Abs(rest))
            step = rest;
        app.gchr_z[num] += step;
        app.gchr_add_z[num] = rest - step;
    }

    public void gchr_color_wait_ctrl(GameLib app, int num)
    {
        if (app.gchr_color_wait_cnt[num] >= 1)
            app.gchr_color_wait_cnt[num]--;
        else if (app.gchr_color_cnt[num] >= 1)
        {
            var (now, add) = (app.gchr_color[num], app.gchr_color_add[num]);
            app.gchr_color[num] = new(now.R + add.R, now.G + add.G, now.B + add.B, now.A + add.A);
            app.gchr_color_cnt[num]--;
        }
    }

    public void gchr_scale_wait_ctrl(GameLib app, int num)
    {
        if (app.gchr_scale_wait_cnt[num] >= 1)
        {
            app.gchr_scale_wait_cnt[num]--;
            return;
        }
        if (app.gchr_scaleW_cnt[num] > 0)
        {
            app.gchr_scaleW[num] += app.gchr_scaleW_add[num];
            app.gchr_scaleW_cnt[num]--;
        }
        if (app.gchr_scaleH_cnt[num] > 0)
        {
            app.gchr_scaleH[num] += app.gchr_scaleH_add[num];
            app.gchr_scaleH_cnt[num]--;
        }
    }
}
