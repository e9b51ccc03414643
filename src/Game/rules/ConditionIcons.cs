using System.Numerics;
using GDATA;

file static class Dash
{
    /// <summary>[colour][mode]: pattern of a digit's width; the last one is small.</summary>
    public static readonly int[][] Patterns = [[742, 728, 981], [724, 768, 981], [709, 755, 981]];

    public const int Pale = 5;
}

/// <summary>Dashes in place of numbers, and how many icons a condition takes.</summary>
public partial class gameSystem
{
    /// <summary>Draws dashes, from right to left.</summary>
    public void minus_draw_img(GameLib app, int x, int y, int count, int mode, int step, int color) => minus_draw_imgF(app, x, y, count, mode, step, color);

    public void minus_draw_imgF(GameLib app, float x, float y, int count, int mode, int step, int color)
    {
        var pattern = Dash.Patterns[color == Dash.Pale ? 0 : color][mode];
        for (; count > 0; count--, x -= step)
            if (color == Dash.Pale)
                draw_ptn_sub2F(app, pattern, x, y, 50, 50, 0, 100, 25);
            else
                draw_ptn_subF(app, pattern, x, y, 100, 100, 0);
    }

    public void draw_minus_middle(GameLib app, int x, int y, int count, int step, int color)
        => minus_draw_img(app, x, y, count, 1, step, color);

    /// <summary>The same as text.</summary>
    public void minus_draw_str(GameLib app, int x, int y, int count, int mode, int type, int step)
    {
        for (; count > 0; count--, x -= step)
            drawString_sub(app, GDAT.minus_str[mode], x, y, type);
    }

    /// <summary>Boons that have an icon: its pattern, and the effects that bring it, each for any of the bits.</summary>
    readonly (int Icon, int Flags, int Flags2, int Flags3)[] boonMarks =
    [
        (Protected, BtlFlg.Protections, BtlFlg2.Protections, BtlFlg3.Protections | BtlFlg3.DamageTakenDown), // a star for all that keeps damage away, also a part of it
        (561, BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks, BtlFlg2.ThrowsHalfBack | BtlFlg2.ReflectsAttacks, 0),
        (StrongerBlow, 0, 0, BtlFlg3.NextDamageUp),
        (566, BtlFlg.AllDamageUp, 0, 0),
        (567, BtlFlg.Evades, 0, 0),
        (568, 0, BtlFlg2.NoAilments, 0),
        (565, 0, 0, BtlFlg3.Regenerates),
        (562, 0, 0, BtlFlg3.DamageTakenDown),
        (517, 0, 0, BtlFlg3.Flinches),
        (563, 0, 0, BtlFlg3.Taunts),
    ];

    /// <summary>Some enemies have it always.</summary>
    const int Protected = 564;

    /// <summary>Also for a blow that an enemy has announced.</summary>
    const int StrongerBlow = 518;

    bool HasBoon(GameLib app, int fighter, (int Icon, int Flags, int Flags2, int Flags3) mark)
        => (app.btl_chr_flg[fighter] & mark.Flags) != 0 || (app.btl_chr_flg2[fighter] & mark.Flags2) != 0 || (app.btl_chr_flg3[fighter] & mark.Flags3) != 0
            || mark.Icon == StrongerBlow && AnnouncesBlow(app, fighter)
            || mark.Icon == Protected && HasTrait(app, fighter, EnemyTrait.StopsAttacks);

    /// <summary>Icons for what a fighter suffers and enjoys: 0 parameters changed, 1 suffering, 2 resistance and boons, 3 lowered parameters.</summary>
    public int st_icon_draw_num_get(GameLib app, int stat, int mode, int index)
    {
        const int Changes = 0, Ailments = 1, Boons = 2, Lowered = 3;
        switch (mode)
        {
            case Changes: // up or down, of five
                return BitOperations.PopCount((uint)((stat | stat >> 5) & BtlStat.AnyUp));
            case Ailments:
                var ailments = 0;
                foreach (var ailment in GDAT.stat_draw_list)
                    ailments += (stat & ailment) != 0 ? 1 : 0;
                return ailments;
            case Boons:
                var boons = 0;
                for (var ailment = 0; ailment < GDAT.stat_draw_list.Length; ailment++)
                    boons += Resists(app, stat, index, ailment) ? 1 : 0;
                foreach (var mark in boonMarks)
                    boons += HasBoon(app, index, mark) ? 1 : 0;
                return boons;
            case Lowered:
                return BitOperations.PopCount((uint)(stat & BtlStat.AnyDown));
            default:
                return 0;
        }
    }

    /// <summary>Somebody resists an ailment, and does not have it.</summary>
    static bool Resists(GameLib app, int stat, int index, int ailment)
        => (app.btl_chr_flg3[index] & GDAT.stat_taisei_darw_list[ailment]) != 0 && (stat & GDAT.stat_draw_list[ailment]) == 0;
}
