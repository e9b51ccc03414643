/// <summary>
/// Where the gauges of enemies hang: on the ground below the middle of their own feet. Where the face of somebody nearer is, or
/// another gauge, they make way along the ground; where that would lead below somebody else one hangs above its owner's head.
/// </summary>
public partial class gameSystem
{
    /// <summary>The point from which an enemy's gauge is drawn, on the screen.</summary>
    internal readonly record struct GaugePlace(int X, int Y);

    /// <summary>An enemy's gauge with its element: where it begins and ends beside its point, and how high it is without signs.</summary>
    const int GaugeLeft = 70, GaugeRight = -40, GaugeHeight = 22;

    /// <summary>From here down the conditions of members hang over their panels.</summary>
    const int SignsOfMembers = 486;

    /// <summary>Where the buttons at the left edge of the screen end.</summary>
    const int ButtonsEnd = 122;

    /// <summary>None lies over another's, whether or not both are shown now, so that each stays where it is.</summary>
    internal void HangGauges(GameLib app, Span<GaugePlace> places)
    {
        const int Step = 12, MostSteps = 12, AboveHead = 18, Highest = 78, Lower = 900, Unusual = 4000, BelowFeet = 6;
        Span<int> nearest = stackalloc int[GameLib.BattleSide], fallen = stackalloc int[GameLib.BattleSide];
        int count = SortByNearness(app, nearest), left = FindThingsLeft(app, fallen);
        for (var i = 0; i < count; i++)
        {
            var enemy = nearest[i];
            int fighter = app.btl_ply_max + enemy, signs = HeightOfSigns(app, fighter), lowest = screen_ofy + (signs > 0 ? SignsOfMembers - GaugeHeight - signs : LowestGauge);
            int middle = MiddleOfBody(app, enemy) + (GaugeLeft - GaugeRight - EmyHpBarWidthGet(app, fighter)) / 2, feet = Math.Min(app.btl_emy_stat_draw_y[enemy] + BelowFeet, lowest);
            var least = int.MaxValue;
            foreach (var (height, price) in (ReadOnlySpan<(int, int)>)[(feet, 0), (feet + GaugeHeight, Lower), (HeadOf(app, enemy) - AboveHead - signs, Unusual)])
                for (var step = 0; step <= 2 * MostSteps; step++)
                {
                    var aside = (step % 2 == 0 ? step : -step - 1) / 2 * Step;
                    var place = new GaugePlace(middle + aside, height);
                    if (height > lowest || height < screen_ofy + Highest || place.X - GaugeLeft < ButtonsEnd || price + PriceOfWay(app, fighter, aside) is var way && way >= least || LiesOverAnother(app, enemy, place, nearest[..i], places))
                        continue;
                    if (way + Hidden(app, enemy, place, nearest[..count]) + HiddenThings(app, enemy, place, fallen[..left]) is var hidden && hidden < least)
                        (least, places[enemy]) = (hidden, place);
                }
            if (least == int.MaxValue)
                places[enemy] = new(Math.Max(middle, ButtonsEnd + GaugeLeft), feet); // more of them than there is room for
        }
    }

    int SortByNearness(GameLib app, Span<int> nearest)
    {
        var count = 0;
        for (var enemy = 0; enemy < app.btl_chr_max - app.btl_ply_max; enemy++)
        {
            if (app.btl_chr_hp[app.btl_ply_max + enemy] <= 0 && !app.dam_bar_write_flg[app.btl_ply_max + enemy])
                continue;
            var place = count++;
            for (; place > 0 && app.btl_emy_stat_draw_y[nearest[place - 1]] < app.btl_emy_stat_draw_y[enemy]; place--)
                nearest[place] = nearest[place - 1];
            nearest[place] = enemy;
        }
        return count;
    }

    /// <summary>Enemies who have fallen and have left something where they stood.</summary>
    static int FindThingsLeft(GameLib app, Span<int> fallen)
    {
        var count = 0;
        for (var enemy = 0; enemy < app.btl_chr_max - app.btl_ply_max; enemy++)
            if (app.btl_chr_hp[app.btl_ply_max + enemy] <= 0 && HasLeftThing(app, app.btl_ply_max + enemy))
                fallen[count++] = enemy;
        return count;
    }

    /// <summary>A gauge belongs below its owner. Beside it somebody may take it for a neighbour's.</summary>
    static int PriceOfWay(GameLib app, int fighter, int aside)
    {
        const int Below = 15, Beside = 150;
        var (way, half) = (Math.Abs(aside), app.btl_chr_width[fighter] / 2);
        return way * Below + Math.Max(way - half, 0) * Beside;
    }

    bool LiesOverAnother(GameLib app, int enemy, GaugePlace place, ReadOnlySpan<int> placed, ReadOnlySpan<GaugePlace> places)
    {
        const int Apart = 8;
        foreach (var other in placed)
            if (place.X - GaugeLeft < RightEnd(app, other, places[other]) + Apart && places[other].X - GaugeLeft < RightEnd(app, enemy, place) + Apart
                && place.Y < places[other].Y + DepthOfGauge(app, other) && places[other].Y < place.Y + DepthOfGauge(app, enemy))
                return true;
        return false;
    }

    /// <summary>
    /// How much of the enemies it would cover. Faces count most, and some have theirs low: a mushroom, a jelly. Over the feet of its own
    /// upright owner one with many signs still hangs better than beside his head, among the others.
    /// </summary>
    int Hidden(GameLib app, int enemy, GaugePlace place, ReadOnlySpan<int> enemies)
    {
        const int Face = 4, Hair = 6, Crowd = 5, Legs = 3, Soles = 8;
        var (hidden, bottom) = (0, place.Y + DepthOfGauge(app, enemy));
        foreach (var other in enemies)
        {
            int middle = MiddleOfBody(app, other), half = HalfOfBody(app, other), feet = app.btl_emy_stat_draw_y[other], head = HeadOf(app, other);
            var across = Math.Min(RightEnd(app, enemy, place), middle + half) - Math.Max(place.X - GaugeLeft, middle - half);
            int brow = head + (feet - head) / Hair, chin = feet - (feet - head) / (other == enemy && IsUpright(app, other) ? Legs : Soles);
            // What somebody holds, and his wings; in a crowd something lies there anyway
            var reach = app.btl_chr_width[app.btl_ply_max + other] / 2;
            var beside = Math.Min(RightEnd(app, enemy, place), middle + reach) - Math.Max(place.X - GaugeLeft, middle - reach);
            if (beside > 0 && other != enemy && enemies.Length < Crowd)
                hidden += beside * Shared(head, feet);
            if (across > 0)
                hidden += across * (Face * Shared(brow, chin) + (other == enemy ? 0 : Shared(head, brow) + Shared(chin, feet)));
        }
        return hidden;

        int Shared(int top, int end) => Math.Max(Math.Min(bottom, end) - Math.Max(place.Y, top), 0);
    }

    /// <summary>How much it would cover of what the fallen have left.</summary>
    int HiddenThings(GameLib app, int enemy, GaugePlace place, ReadOnlySpan<int> fallen)
    {
        const int Half = 24, Height = 64, Weight = 4;
        var hidden = 0;
        foreach (var other in fallen)
        {
            int middle = app.btl_emy_stat_draw_x[other], feet = app.btl_emy_stat_draw_y[other];
            hidden += Weight * Math.Max(Math.Min(RightEnd(app, enemy, place), middle + Half) - Math.Max(place.X - GaugeLeft, middle - Half), 0)
                * Math.Max(Math.Min(place.Y + DepthOfGauge(app, enemy), feet) - Math.Max(place.Y, feet - Height), 0);
        }
        return hidden;
    }

    /// <summary>Arms and wings of those who stand upright may be covered; a long animal has its snout at the end.</summary>
    static int HalfOfBody(GameLib app, int enemy)
    {
        const int Clear = 8;
        var width = app.btl_chr_width[app.btl_ply_max + enemy];
        return IsUpright(app, enemy) ? width * 2 / 5 : width / 2 + Clear;
    }

    static bool IsUpright(GameLib app, int enemy) => app.btl_chr_width[app.btl_ply_max + enemy] <= app.btl_chr_height[app.btl_ply_max + enemy];

    static int MiddleOfBody(GameLib app, int enemy) => app.btl_emy_stat_draw_x[enemy] + app.btl_chr_pos_ofs_x[app.btl_ply_max + enemy];

    /// <summary>Whoever stands further up is further away, and smaller than its table says.</summary>
    int HeadOf(GameLib app, int enemy)
    {
        const int Horizon = -81, UsualFeet = 414;
        int feet = app.btl_emy_stat_draw_y[enemy];
        return feet - app.btl_chr_height[app.btl_ply_max + enemy] * (feet - screen_ofy - Horizon) / (UsualFeet - Horizon);
    }

    int RightEnd(GameLib app, int enemy, GaugePlace place) => place.X + GaugeRight + EmyHpBarWidthGet(app, app.btl_ply_max + enemy);

    int DepthOfGauge(GameLib app, int enemy) => GaugeHeight + HeightOfSigns(app, app.btl_ply_max + enemy);
}
