/// <summary>What drifts over the maps: specks of light and clouds.</summary>
public partial class gameSystem
{
    /// <summary>[map - 1]: kind (0 specks, 2 clouds) and the areas over which it drifts.</summary>
    public readonly short[][] top_obj_make_area_tbl =
        [.. Enumerable.Range(1, MapCount - 1).Select(static map => map is <= 7 or 10 ? new short[] { 0, 0 } : [-1])];

    /// <summary>A place to begin at, x, and a pattern: eight for specks, eight for clouds.</summary>
    public readonly int[,] top_obj_make_tbl =
    {
        { 100, 1085 }, { 200, 1085 }, { 300, 1085 }, { 400, 1085 }, { 500, 1085 }, { 600, 1085 }, { 700, 1085 }, { 800, 1085 },
        { 100, 1088 }, { 200, 1088 }, { 300, 1088 }, { 400, 1088 }, { 500, 1088 }, { 600, 1088 }, { 700, 1088 }, { 800, 1088 },
    };

    /// <summary>The way that each of them takes in a frame.</summary>
    public readonly float[,] top_obj_spd_tbl =
    {
        { -0.25f, 0.25f }, { -0.25f, 0.5f }, { -0.25f, 0.5f }, { -0.25f, 0.25f }, { -0.25f, 0.25f }, { -0.25f, 0.5f }, { -0.25f, 0.5f }, { -0.25f, 0.25f },
        { -0.25f, 0.25f }, { -0.25f, 0.5f }, { -0.25f, 0.5f }, { -0.25f, 0.25f }, { -0.25f, 0.25f }, { -0.25f, 0.5f }, { -0.25f, 0.5f }, { -0.25f, 0.25f },
    };

    /// <summary>[map - 1]: tint of the clouds.</summary>
    public readonly int[] kumo2_col_tbl = Repeated(MapCount - 1, 0xFFFFFF);

    /// <summary>How a cloud swells: opacity, height and width in percent, each from one value to another and back in so many frames.</summary>
    public readonly int[,,] kumo2_ctrl_tbl =
    {
        { { 40, 15, 250 }, { 150, 200, 400 }, { 200, 250, 350 } },
        { { 30, 20, 300 }, { 210, 250, 350 }, { 150, 180, 420 } },
        { { 20, 35, 330 }, { 160, 180, 510 }, { 120, 130, 320 } },
        { { 45, 25, 410 }, { 180, 200, 420 }, { 200, 220, 340 } },
        { { 30, 40, 370 }, { 200, 170, 435 }, { 180, 190, 515 } },
        { { 10, 40, 330 }, { 170, 210, 440 }, { 160, 190, 320 } },
        { { 20, 35, 350 }, { 180, 200, 750 }, { 120, 150, 400 } },
        { { 5, 30, 750 }, { 175, 200, 315 }, { 220, 180, 650 } },
    };
}
