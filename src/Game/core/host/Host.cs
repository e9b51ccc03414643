using Valtena.Engine;

public partial class GSYS
{
    /// <summary>The running host.</summary>
    public static GSYS? get;

    /// <summary>1 after the first frame step; before that a pause has nothing to do.</summary>
    public static int first_update;

    /// <summary>1 while the picture is drawn smaller than the window.</summary>
    public static int scr_zoom;

    /// <summary>The screen layer is wanted; and it is there.</summary>
    public static bool rorez_init, rorez_init_on;

    /// <summary>Music to go on with, -1 for none, and the wish to do so in the next frame.</summary>
    public static int back_bgm = -1, next_bgm_fukki;

    /// <summary>While a battle's pictures are being loaded a pause frees nothing.</summary>
    public static bool img_not_free_flg;
}

public partial class gameSystem
{
    /// <summary>The host is to start the loading of a map (2: from its second part), and how far that is; 0 for done.</summary>
    public sbyte load_make_flg, load_pha;
}
