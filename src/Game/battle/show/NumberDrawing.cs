using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>Effects that stand for numbers or come with them.</summary>
file static class Mark
{
    public const int NoEffect = 700, Critical = 701, Overkill = 702, PlainOverkill = 703, Weakness = 705, Shield = 998;
}

/// <summary>Words that stand for numbers or come before them.</summary>
file static class Word
{
    public const int Miss = 342, Critical = 590, Weakness = 591, Overkill = 592, NoEffect = 598;
}

/// <summary>
/// How the numbers over the fighters look. Those of damage hop, from four digits on one digit after the other; those of healing rise.
/// </summary>
public partial class gameSystem
{
    /// <summary>Rows of num_size_tbl2 and btl_ptn_col_tbl, and patterns.</summary>
    const int DamageDigits = 2, DigitStep = 27, DigitHeight = 46, HopHeight = 40, FirstDigit = 332, FirstHitDigit = 316;

    void DrawNumber(GameLib app, int slot, short[] row, long amount)
    {
        if (row[DamColumn.FramesShown] == 0)
            app.placesOfNumbers[slot] = default;
        else if (app.placesOfNumbers[slot].HasMadeRoom)
            return;
        var (x, y) = HeadOfNumbers(app, row[DamColumn.Target]);
        if (amount < 0)
            DrawDamage(app, slot, row, amount, x, y);
        else if (amount > 0)
            DrawHealing(app, slot, row, amount, x, y);
        else
            ShowMark(app, slot, row, x, y);
    }

    /// <summary>The point around which a fighter's numbers stand.</summary>
    (int X, int Y) HeadOfNumbers(GameLib app, int fighter)
    {
        const int Lowest = 454, OverFeet = 50;
        int x = app.btl_chr_cen_xd[fighter] - screen_ofx, y = app.btl_chr_down_y[fighter] - screen_ofy;
        if (fighter < app.btl_ply_max)
            y -= OverFeet;
        else
            (x, y) = (app.btl_chr_down_x[fighter] - screen_ofx + app.btl_chr_dam_ofx[fighter], y - app.btl_chr_dam_posY[fighter] / 2);
        return (x, Math.Min(y, Lowest));
    }

    /// <summary>Hits on one target stand around its first one.</summary>
    static (int X, int Y) PlaceAround(short[] row, int digits)
    {
        var place = row[DamColumn.Place] is >= 0 and < DamColumn.PlacesAround and var number ? number : 0;
        return (digits * (GDAT.multi_dam_pos[2 * place] / 4), GDAT.multi_dam_pos[2 * place + 1]);
    }

    /// <summary>A middle from which a number of some width stays on the screen.</summary>
    int KeepOnScreen(int x, int offset, int half)
    {
        int left = -screen_ofx, right = screen_width - screen_ofx;
        return x + offset - half < left ? left + half - offset : x + offset + half >= right ? right - half - offset : x;
    }

    /// <summary>Numbers of tall enemies stand before them, not above the screen's edge: below the strip of turns, with room to hop.</summary>
    static int KeepBelowStrip(int y) => Math.Max(y, 100);

    void DrawDamage(GameLib app, int slot, short[] row, long amount, int x, int y)
    {
        const int Together = 3, OverPlace = 14, BelowPlace = 5;
        int kind = row[DamColumn.Kind], digits = kazu_keta_get(amount);
        if (kind == DamKind.CriticalAttack && row[DamColumn.FramesShown] == 0 && IsBtlEffectDrawOk(app))
            BtlCameraShake(app, 8, 12);
        if (kind is DamKind.Hidden or DamKind.HiddenCharge or DamKind.HiddenGp or DamKind.HiddenCharge2 or DamKind.HiddenCharge3)
            return;
        var color = kind switch
        {
            DamKind.CriticalAttack or DamKind.CannotKill3 => 1,
            DamKind.Charge => 7,
            DamKind.Gp or DamKind.GpChange => 5,
            _ => 0,
        };
        var (across, down) = PlaceAround(row, digits);
        x = KeepOnScreen(x, across, DigitStep * digits / 2);
        var isWave = digits > Together && IsBtlEffectDrawOk(app);
        var toTop = isWave ? BelowPlace : -OverPlace;
        var aside = StepAsideAsNumber(app, slot, digits, x + across, KeepBelowStrip(y + down) + toTop);
        (x, y) = (x + across + (int)aside.X, KeepBelowStrip(y + down) + toTop + (int)aside.Y);
        if (isWave)
            BtlDamageNumDrawAnimetion(app, slot, x, y, digits, color, DamageDigits);
        else
            BtlDamageNumDrawF(app, amount, 1, x, y - HopOf(app, row), color, DamageDigits, 0);
    }

    Vector2 StepAsideAsNumber(GameLib app, int slot, int digits, int x, int top, int height = DigitHeight, int hops = HopHeight)
    {
        const int Apart = 8; // or two would be read as one
        var width = DigitStep * digits + 2 * Apart;
        return StepAside(app, slot, new Rect(x - width / 2, top, width, height), hops);
    }

    /// <summary>How high a number is above its place that hops as one.</summary>
    float HopOf(GameLib app, short[] row)
    {
        if (row[DamColumn.FramesLeft] > NumberTime)
            row[DamColumn.FramesLeft] = row[DamColumn.Frames] = NumberTime;
        return BezieDamageMoveGet(app, (row[DamColumn.Frames] - row[DamColumn.FramesLeft]) / (float)row[DamColumn.Frames]);
    }

    /// <summary>A hop of 40 units, one of 8, then rest; dTime from 0 to 1.</summary>
    public float BezieDamageMoveGet(GameLib app, float dTime)
    {
        return dTime <= 0.5f ? Hop(dTime / 0.5f, HopHeight) : dTime <= 0.8f ? Hop((dTime - 0.5f) / 0.3f, 8) : 0;

        static float Hop(float t, float height) => height * Math.Clamp(4 * t * (1 - t), 0, 1);
    }

    void DrawHealing(GameLib app, int slot, short[] row, long amount, int x, int y)
    {
        const int Rise = 50;
        int kind = row[DamColumn.Kind];
        if (kind is DamKind.Hidden or DamKind.HiddenCharge or DamKind.HiddenGp or DamKind.HiddenCharge2 or DamKind.HiddenCharge3)
            return;
        var color = kind switch { DamKind.Charge or DamKind.ChargeOnly => 4, DamKind.Gp or DamKind.GpMark => 3, _ => 2 };
        var way = Math.Clamp((row[DamColumn.Frames] - row[DamColumn.FramesLeft]) / (float)Math.Max((int)row[DamColumn.Frames], 1), 0, 1);
        var highest = KeepBelowStrip(y - Rise);
        var aside = StepAsideAsNumber(app, slot, kazu_keta_get(amount), x, highest, DigitHeight + Rise, 0);
        BtlDamageNumDrawF(app, amount, 1, x + aside.X, KeepBelowStrip((int)(y - Rise * way)) + aside.Y, color, DamageDigits, 0);
    }

    // What has no number

    void ShowMark(GameLib app, int slot, short[] row, int x, int y)
    {
        const int CriticalOnTop = 35;
        int target = row[DamColumn.Target], kind = row[DamColumn.Kind];
        var isFirst = row[DamColumn.FramesShown] == 0;
        switch (kind)
        {
            case DamKind.Miss:
                break;
            case >= DamKind.ValueUp and < DamKind.ValueDown:
                DrawValueChange(app, slot, row, kind - DamKind.ValueUp, 299, x, y, -50);
                break;
            case >= DamKind.ValueDown and < DamKind.ValueDown + BtlValue.Count:
                DrawValueChange(app, slot, row, kind - DamKind.ValueDown, 300, x, y - 40, 50);
                break;
            case DamKind.Stopped:
                var (across, down) = PlaceAround(row, 1);
                x = KeepOnScreen(x, across, DigitStep / 2);
                var top = KeepBelowStrip(y + down) - 14;
                var aside = StepAsideAsNumber(app, slot, 1, x + across, top);
                BtlDamageNumDrawF(app, 0, 1, x + across + aside.X, top + aside.Y - HopOf(app, row), 0, DamageDigits, 0);
                break;
            case DamKind.CriticalMark or DamKind.WeaknessMark when app.dam_keep_tbl[target] == 0:
                break;
            case DamKind.CriticalMark:
                if (isFirst)
                {
                    ShowWord(app, Word.Critical, x, y);
                    RequestMark(app, Mark.Critical, target, true);
                }
                break;
            case DamKind.WeaknessMark:
                if (isFirst)
                {
                    BtlCameraShake(app, 5, 9);
                    ShowWord(app, Word.Weakness, x, y);
                    RequestMark(app, Mark.Weakness, target, false);
                }
                break;
            case CriticalOnTop:
                if (isFirst)
                {
                    ShowWord(app, Word.Critical, x, y);
                    RequestMark(app, Mark.Critical, target, true, 60);
                }
                break;
            case DamKind.OverkillMark:
                if (isFirst)
                {
                    ShowWord(app, Word.Overkill, x, y);
                    RequestMark(app, IsBtlEffectLowQuality(app) ? Mark.PlainOverkill : Mark.Overkill, target, true);
                }
                break;
            default:
                if (!isFirst)
                    break;
                var isHeldOff = app.stoppedHits[slot] || kind is DamKind.NoEffect or DamKind.StoppedByGear || (app.btl_chr_flg[target] & (BtlFlg.Untouchable | BtlFlg.Untouchable2)) != 0;
                ShowWord(app, isHeldOff ? Word.NoEffect : Word.Miss, x, y);
                RequestMark(app, Mark.NoEffect, target, false);
                if (kind == DamKind.StoppedByGear)
                {
                    BtlEffectRequestInit(app, target);
                    RequestMark(app, Mark.Shield, target, false);
                }
                break;
        }
    }

    /// <summary>Words over fighters. They outlast what has asked for them: somebody has to read them.</summary>
    readonly (int Pattern, int X, int Top, int Age)[] words = new (int, int, int, int)[12];
    int nextWord;

    /// <summary>How far they stand above the place of the first number, and how far they jump there.</summary>
    const int WordsAbove = 112, WordsJump = 28;

    void ShowWord(GameLib app, int pattern, int x, int y)
    {
        const int Highest = 62;
        var own = PlaceOfWord(app, pattern, x, Math.Max(y - WordsAbove, Highest));
        var place = FreePlace(app, own, 0, -1);
        words[nextWord] = (pattern, (int)place.Center.X, (int)place.Y, 0);
        nextWord = (nextWord + 1) % words.Length;
    }

    /// <summary>They jump up and fade.</summary>
    internal void DrawWords(GameLib app)
    {
        const int Way = 10, Jump = 3, Shown = 36, Fade = 6;
        foreach (ref var word in words.AsSpan())
        {
            if (word.Pattern == 0)
                continue;
            var zoom = 100 + 60 * Math.Max(Jump - word.Age, 0) / Jump;
            var missing = WordsJump * (1 - MathF.Sin(MathF.PI / 2 * Math.Min(word.Age, Way) / Way));
            float width = get_ptn_width(app, word.Pattern), height = get_ptn_height(app, word.Pattern);
            var x = KeepOnScreen(word.X, 0, (int)width / 2) - width * zoom / 200;
            var y = word.Top + missing - height * (zoom - 100) / 200;
            draw_ptn_sub2F(app, word.Pattern, x, y, zoom, zoom, 0, 100 * Math.Min(Shown - word.Age, Fade) / Fade, 100);
            word.Age += (int)ply_speed;
            if (word.Age >= Shown)
                word.Pattern = 0;
        }
    }

    void RequestMark(GameLib app, int effect, int target, bool staysOnScreen, float above = 0)
    {
        const int LastArea = 17;
        efe_pos_set(app, target, 0);
        if (staysOnScreen && app.btl_chr_area[target] == LastArea)
            app.efe_ofs_pos.X = -90;
        effect_request2(app, effect, target + 1, 0, 1, 0, app.efe_pos.X, app.efe_pos.Y + above, app.efe_pos.Z);
        app.efe_ofs_pos = default;
    }

    /// <summary>An arrow that goes up or down, and the sign of the value beside it.</summary>
    void DrawValueChange(GameLib app, int slot, short[] row, int value, int arrow, int x, int y, int way)
    {
        const int Beside = 50, Size = 46;
        var top = KeepBelowStrip(y + Math.Min(way, 0));
        var aside = StepAside(app, slot, new Rect(x - Beside, top, Beside + Size, KeepBelowStrip(y + Math.Max(way, 0)) - top + Size), 0);
        x += (int)aside.X;
        y = (int)aside.Y + KeepBelowStrip(y + (int)(way * Math.Clamp((NumberTime - row[DamColumn.FramesLeft]) / (float)NumberTime, 0, 1)));
        draw_ptn_sub2(app, arrow, x, y, 100, 100, 0, 100, 100);
        var sign = Array.IndexOf(GDAT.stat_up_flg_list, 1 << value); // the tables of signs have another order than BtlValue
        draw_ptn_sub2(app, GDAT.btl_stat_updown_icon[sign], x - Beside, y, 100, 100, 0, 100, 100);
    }

    // Digits

    /// <summary>A number with its middle at psX.</summary>
    /// <param name="ofs_size">Percent by which it is larger than its set has it.</param>
    public void BtlDamageNumDrawF(GameLib app, long data, int zketa, float psX, float psY, int col, int img_no, int ofs_size)
    {
        float step = GDAT.num_size_tbl2[img_no, 1];
        var digits = kazu_keta_get(data);
        psX += (digits - 1) * step / 2 - step / 2 + (digits - 2) * (step * ofs_size / 200);
        DrawHoppingDigits(app, data, zketa, psX, psY, col, img_no, ofs_size, FirstDigit);
    }

    /// <summary>A number whose last digit is at psX; larger ones stand higher.</summary>
    public void BtlDamageNumDraw(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int ofs_size)
        => DrawHoppingDigits(app, data, zketa, psX, psY - ofs_size * 36 / 200, col, img_no, ofs_size, FirstDigit);

    /// <summary>The same with the digits of hits.</summary>
    public void BtlHitNumDraw(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int ofs_size)
        => DrawHoppingDigits(app, data, zketa, psX, psY - ofs_size * 36 / 200, col, img_no, ofs_size, FirstHitDigit);

    void DrawHoppingDigits(GameLib app, long data, int least, float x, float y, int col, int img_no, int ofs_size, int zero)
    {
        float step = GDAT.num_size_tbl2[img_no, 1], zoom = GDAT.num_size_tbl2[img_no, 0] + ofs_size;
        var rest = Magnitude(data);
        for (var left = DigitsOf(data, least); left > 0; left--, rest /= 10, x -= step + step * ofs_size / 100)
            draw_ptn_sub_rgbF(app, zero + (int)(rest % 10), x, y, zoom, zoom, 0, GDAT.btl_ptn_col_tbl[col], 100);
    }

    /// <summary>The digits of a slot, each in its own hop: they begin a frame apart, the last one first.</summary>
    public void BtlDamageNumDrawAnimetion(GameLib app, int idx, int psX, int psY, int keta, int col, int img_no)
    {
        const int Digit = 0, Timer = 1, Delay = 2, HopFrames = 30, Rests = 27;
        var (step, zoom) = ((sbyte)ply_speed, GDAT.num_size_tbl2[img_no, 0]);
        var x = psX + (DigitStep * keta - DigitStep) / 2 - 13;
        foreach (var digit in app.btl_dam_moji[idx].AsSpan(0, Math.Min(keta, app.btl_dam_moji[idx].Length)))
        {
            if (digit[Timer] != -1)
                draw_ptn_sub_rgbF(
                    app, FirstDigit + digit[Digit], x, psY - BezieDamageMoveGet(app, digit[Timer] / (float)HopFrames), zoom, zoom, 0, GDAT.btl_ptn_col_tbl[col], 100);
            if (digit[Timer] is >= 0 and <= Rests && digit[Delay] < 1)
                digit[Timer] = (sbyte)Math.Min(digit[Timer] + step, HopFrames);
            if (digit[Delay] > 0)
                digit[Delay] = (sbyte)Math.Max(digit[Delay] - step, 0);
            x -= DigitStep;
        }
    }
}
