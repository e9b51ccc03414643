using System.Globalization;
using System.Numerics;
using Valtena.Engine;

/// <summary>
/// How large enemies are on the screen, where their shadows lie and where numbers stand, as the workshop has measured their drawings.
/// All by the model's number; a colour with poses of its own has its rows behind them, see <see cref="LookOf"/>.
/// </summary>
public sealed class BattleEnemyTable
{
    /// <summary>Width and height on the screen, and how far the middle is beside the foot.</summary>
    public readonly Dictionary<int, Vector3> hp_ofs_tbl = [];

    /// <summary>How far the shadow is beside and behind the body, and its size across and deep.</summary>
    public readonly Dictionary<int, Rect> shadow_tbl = [];

    /// <summary>How far the numbers are beside the foot, and twice their height above it.</summary>
    public readonly Dictionary<int, Vector2> dam_ofs_tbl = [];

    /// <summary>Pixels on the battle's screen for one unit of a drawing.</summary>
    public const float PixelsOfUnit = 0.84f;

    static BattleEnemyTable? known;

    static BattleEnemyTable() => Statics.OnReset(static () => known = null);

    public static BattleEnemyTable Get() => known ??= new(Runtime.Current.Resources);

    /// <summary>The rows of an enemy as it stands there.</summary>
    public static int LookOf(gameSystem.GameLib app, int fighter) => LookOf(app.btl_chr_img_no[fighter], app.btl_chr_col_no[fighter]);

    public static int LookOf(int model, int color) => OwnLook(model, color) is var own && Get().hp_ofs_tbl.ContainsKey(own) ? own : model;

    static int OwnLook(int model, int color) => model | color << 8;

    BattleEnemyTable(ResourceStore resources)
    {
        const int Colors = 10;
        for (var model = 0; model < GDATA.GDAT.emyKageStalkerBoneName.Length; model++)
        {
            Read(model, $"mon/mon{model:00}_size");
            for (var color = 1; color < Colors; color++)
                Read(OwnLook(model, color), $"mon/mon{model:00}p{color}_size");
        }

        void Read(int model, string name)
        {
            if (resources.Has(name + ".txt") && resources.LoadText(name) is { } row
                && Array.ConvertAll(row.Split(' '), static value => float.Parse(value, CultureInfo.InvariantCulture)) is { Length: 9 } values)
            {
                hp_ofs_tbl[model] = new(values[0], values[1], values[2]);
                shadow_tbl[model] = new(values[3], values[4], values[5], values[6]);
                dam_ofs_tbl[model] = new(values[7], values[8]);
            }
        }
    }
}
