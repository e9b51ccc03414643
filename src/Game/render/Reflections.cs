/// <summary>Mirrored copies of characters in water.</summary>
public partial class gameSystem
{
    public int CheckWaterChip(int map, int x, int y) => default;

    public int GetWaterClip(int map, int x, int y) => default;

    public void water_ref_draw(
        GameLib app, int num, int x, int y, int px, int py, int sx, int sy, float scaleW, float scaleH, int cellX, int cellY, int clip)
    { }

    public void chara_ref_draw(GameLib app, int num, int x, int y, int px, int py, int w, int h, float scaleW, float scaleH) { }

    public int GetSinkID(int map, int tileID) => -1;

    public void GetCharaShadowPos(ref int x, ref int y) { }

    public void mov_yuka_chk_init(GameLib app) { }
}
