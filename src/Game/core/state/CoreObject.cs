using System.Numerics;
using System.Text;
using Valtena.Engine;

public partial class gameSystem
{
    /// <summary>The work record that most methods take.</summary>
    public readonly GameLib gameLibWork = new();

    public readonly SHARED_DATA shared_data = new();

    public readonly RoREZ.Info.Hatake m_hatakeClass = new();

    public readonly Vignette cameraVignette = new();

    /// <summary>Pictures that glide, found by name.</summary>
    public readonly ImgCtrl?[] imgCtrl = new ImgCtrl?[16];

    public readonly ChrSpr?[] memChrSpr = new ChrSpr?[ChrSprMax];

    /// <summary>Portraits set in the current message.</summary>
    public readonly List<int> m_ListBupSetNow = [];

    /// <summary>Character codes of event scripts to Unicode.</summary>
    public readonly Vorn.Dictionary<int, char> uni = [];

    /// <summary>Builders for texts that change from frame to frame.</summary>
    public readonly StringBuilder fStr = new(300), fStr2 = new(300), fStr3 = new(300), fStr4 = new(100), fStrSub = new(100), fStrPas = new(100);

    /// <summary>Cancelled when the game ends.</summary>
    public readonly CancellationTokenSource cancellationTokenSource = new();

    /// <summary>Before this moment a change of the volume plays no sample. The first change always does.</summary>
    public DateTime option_se_dt;

    /// <summary>Grows while the message key is held; near this bound moves of characters are cut short.</summary>
    public int MsgChrMoveSkipCnt = 9;

    // -1: nobody and nothing. Speaker of the last portrait, character beside the leader, event that the leader ran into,
    // character whom slanting moves may pass, message of the character who saves the game.
    public int msg_name_last = -1, gchr_rinsetu_idx = -1, m_MoveHitEve = -1, m_NanameMoveNoCheckChar = -1, idxSaveCharMsg = -1;

    /// <summary>Height at which the leader stands where ways cross above each other.</summary>
    public int m_HeiMultiLevelCrossing = 1;

    /// <summary>The radar chart of parameters: corners, and the value that reaches a corner.</summary>
    public int nPoly = 6, nMax = 5;

    /// <summary>A move along a rail runs from 0 to this; the variables keep its end as that count of steps.</summary>
    public float MaxTimeRailMove = 1;
    public short MaxHenRailMoveCnt = 9999;

    public Vector2 _spritePivot = new(0.5f, 0.5f), defVec2;

    /// <summary>Colour correction when there is none, and in the evening.</summary>
    public Color def_color = Color.Clear, yugata_color = new(0.3f, 0, 0.5f);

    /// <summary>Size of the font set last; -1 sets the next one in any case.</summary>
    public int old_font_size = -1;

    public string device_model_name = "";

    /// <summary>The last touch that became a key; -9999: none.</summary>
    public int calac_key_x = -9999, calac_key_y = -9999;

    /// <summary>Spaces in front of numbers in wide fields.</summary>
    public string nums = new(' ', 10);

    /// <summary>1: touches steer.</summary>
    public byte touch_mode = 1;

    /// <summary>From places on the device to places on the virtual screen.</summary>
    public float canvas_scale = 1;
    public int canvas_rotate, touch_screen_width = 1136, touch_screen_height = 640, touch_offwidth, touch_offheight;

    /// <summary>1: patterns are drawn at twice their place, or from twice their cut.</summary>
    public int draw_pos_bai_flg, draw_cut_bai_flg;

    /// <summary>Seconds on the clock of everything that sways.</summary>
    public float timeAmplitude;

    /// <summary>Needs neither a window nor resources. Images, texts and layers come with the core's start.</summary>
    public gameSystem()
    {
        StartKeyLayer();
        japan = true;
        FitVirtualScreen();
        bgm_req_wait = 0;
    }

    /// <summary>A component of the first layer's camera, as its screen effects are; null when it has none of that kind.</summary>
    public T? GetCamera<T>() where T : class => gcam_tbl[1].OrNull()?.Get<T>();
}
