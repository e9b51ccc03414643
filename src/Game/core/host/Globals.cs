using Valtena.Engine;

namespace Glb;

/// <summary>What the whole program shares outside the core object.</summary>
public static class Wk
{
    /// <summary>Running mode of the host: a value of <see cref="En"/>, -1 before there is a host.</summary>
    public static int GameMode = -1;

    /// <summary>State of the host's own sequence of random numbers.</summary>
    public static int rnd_num = 13;

    /// <summary>Stands before the name of every file that is read or written.</summary>
    public static string app_dir = "";

    // The host sets these at its start; they are there as long as the game runs.
    public static SceneObject base_camera = null!;
    public static Camera main_camear = null!;
    public static AudioSource mcamAudioSource = null!;
    public static gameSystem game_system = null!;

    /// <summary>Shows where a finger touched. None when the scene has no such thing.</summary>
    public static ParticleScript? touch_particle;

    /// <summary>A film was started.</summary>
    public static int mv_req_flg;

    /// <summary>How a film fills the screen: 0 cut at the edges, 1 stretched.</summary>
    public static int mv_nexus_flg;

    /// <summary>Size of the virtual screen.</summary>
    public static int disp_width, disp_height;

    /// <summary>Pixels per unit of the virtual screen.</summary>
    public static float screen_per_x, screen_per_y;

    /// <summary>Margins around the virtual screen, in its units.</summary>
    public static int screen_ofsx, screen_ofsy;

    /// <summary>Distance in depth between two of the core's cameras.</summary>
    public static int depth_mul = 10;

    /// <summary>The screen wants soft keys; they are drawn in this step; the title's variant is wanted.</summary>
    public static bool menu_soft_key_draw, menu_soft_key_draw_onetime, menu_soft_key_draw_title;

    /// <summary>The soft key was pressed, the title's was, the next press is swallowed.</summary>
    public static bool menu_soft_key_button, menu_soft_key_title, menu_soft_key_skip;

    /// <summary>What a screen asks the core to do. The core looks once a step and moves the word on until it is done.</summary>
    public static GCOM gui_command;

    /// <summary>How far the running command is.</summary>
    public static int gui_command_mode;

    public const int GUICOM_PARAM_MAX = 10;

    /// <summary>For a warp: the place or quest, then a value of <see cref="GCOM_WORP_MODE"/>.</summary>
    public static int[] gui_command_param = new int[GUICOM_PARAM_MAX];

    /// <summary>Rows in use of the lists that the core hands to a screen.</summary>
    public static int get_item_list_cnt;

    /// <summary>One row each: item, count, price, level, index of the equipment, variable that holds the shop's stock.</summary>
    public static int[] get_item_list = [], get_item_list_num = [], get_item_list_price = [], get_item_list_add = [],
        get_item_list_soubi_idx = [], get_item_list_shop_hensu_idx = [];

    /// <summary>What the open shop offers.</summary>
    public static List<gameSystem.ShopItemData> shop_list = [];
}

/// <summary>Running modes of the host.</summary>
public enum En
{
    GameModeinit,
    GameModeInitStart,
    GameModeStart,
}

/// <summary>Commands of the screens to the core.</summary>
public enum GCOM
{
    GUICOM_NONE,
    GUICOM_SETTING,
    GUICOM_MAPWORP_INI,
    GUICOM_MAPWORP_EXEC,
    GUICOM_MAPWORP_END,
    GUICOM_TITLE_RET,
    GUICOM_TITLE_RET_EXEC,
}

/// <summary>What a warp leads to.</summary>
public enum GCOM_WORP_MODE
{
    NORMAL,
    SUB_QUEST,
    TENI_POINT,
}

public static class Def
{
    public const int NUL = -1;

    // Steps in a second.
    public const int FPS = 60, BFPS = 60, DFPS = 40;

    public const int TexMax = 80, TexPar = 100, SprMax = 1200, FontSprMax = 256, FillSprMax = 256, MAP_PARTS_MAX = 256;

    // How a picture is mixed with what lies below.
    public const int SPR_BLEND_NORMAL = 0, SPR_BLEND_HALF = 1, SPR_BLEND_ADD = 2, SPR_BLEND_LIGHT_OFF = 3, SPR_BLEND_YOKO = 4;

    // Groups of a map's pictures.
    public const int IMG_MAP_SET_BTL = 0, IMG_MAP_SET_FONT = 1, IMG_MAP_SET_JYOU = 2, IMG_MAP_SET_HIJYOU = 3,
        IMG_MAP_SET_HIJYOU2 = 4, IMG_MAP_SET_MAX = 5;

    public const int TEXT_FLG_SHADOW = 1;
}
