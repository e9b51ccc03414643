/// <summary>Effects that cover or uncover the whole screen.</summary>
public partial class gameSystem
{
    public void efe_draw_sub(GameLib app) { }

    public void efe_fade(GameLib app) { }

    public int disp_efe_ctrl_sub(GameLib app) => default;

    public float getAmplitude(float sizeMin, float sizeMax, float ampTime, int mode, float cntTime) => default;

    public void deltaAmplitude() { }

    public void initAmplitude() { }

    public void resetAmplitude() { }

    public static int ping_pong_num_get2(GameLib app, int max, int num, int spd) => default;
}
