using Valtena.Engine;

/// <summary>Work arrays of the core object. Their lengths are limits that the code around them keeps to.</summary>
public partial class gameSystem
{
    /// <summary>Camera layers 1 to 11; entry 0 of their tables is no layer.</summary>
    public const int CameraLayers = 12;

    /// <summary>Textures that drawing code knows by number.</summary>
    public const int TextureSlots = 200;

    /// <summary>Buttons of the external stick.</summary>
    public const int StickButtons = 12;

    // Camera layers: objects, cameras, and the zoom, projection and place that each camera was given last.
    public SceneObject?[] gcam_tbl = new SceneObject?[CameraLayers];
    public Camera?[] gcamtblComp = new Camera?[CameraLayers];
    public bool[] isGcamLoad = new bool[CameraLayers], gcam_orthographic_mode = new bool[CameraLayers];
    public float[]
        gcam_zomm_keep = new float[CameraLayers], gcam_keepCamPosX = new float[CameraLayers],
        gcam_keepCamPosY = new float[CameraLayers], layer_zoom = new float[CameraLayers];

    // Textures by number: size, file, and whether the next sweep lets go of them or of a 3D object.
    public Texture?[] tex_tbl = new Texture?[TextureSlots];
    public bool[] isTexLoadSuccess = new bool[TextureSlots], cobj_tex_del_flg = new bool[TextureSlots], cobj_data_del_flg = new bool[121];
    public int[] tex_width = new int[TextureSlots], tex_height = new int[TextureSlots];
    public string?[] keep_read_tex_name = new string?[TextureSlots];

    /// <summary>[image slot]: how its picture was loaded.</summary>
    public sbyte[] img_load_type = new sbyte[256];

    /// <summary>Clip rectangles (x, y, width, height) put aside while another one is in force.</summary>
    public int[][] save_clip = Rows<int>(10, 4);

    // Touch points 0 to 2: place now, before and at the start, the last move in raw and in screen units, double taps.
    public int[]
        touch_pos_x = new int[3], touch_pos_y = new int[3], last_touch_pos_x = new int[3], last_touch_pos_y = new int[3],
        first_touch_pos_x = new int[3], first_touch_pos_y = new int[3],
        old_mv_x = new int[3], old_mv_y = new int[3], old_mv_x2 = new int[3], old_mv_y2 = new int[3];
    public float[] double_touch_chk_time = new float[3];
    public byte[] double_touch_stat = new byte[3];

    // Flick keys 50 to 53: start (-1 none) and duration.
    public int[] flick_start_x = new int[4], flick_start_y = new int[4], flick_time = new int[4];

    // Drag areas 0 to 2: their two rectangles, the grid of keys inside, and the drag itself.
    public int[]
        drag_set_flg = new int[3], drag_area_x = new int[3], drag_area_y = new int[3], drag_area_wh = new int[3], drag_area_ht = new int[3],
        drag_area_x2 = new int[3], drag_area_y2 = new int[3], drag_area_wh2 = new int[3], drag_area_ht2 = new int[3],
        drag_key_area_max = new int[3], drag_key_area_xlen = new int[3], drag_key_area_addx = new int[3], drag_key_area_addy = new int[3],
        drag_key_area_width = new int[3], drag_key_area_height = new int[3], drag_key_area_ofx = new int[3], drag_key_area_ofy = new int[3],
        drag_start_x = new int[3], drag_start_y = new int[3], drag_end_x = new int[3], drag_end_y = new int[3],
        drag_idx = new int[3], drag_mode = new int[3], drag_time = new int[3], drag_wait = new int[3], drag_reset_flg = new int[3],
        drag_sub_dist_x = new int[3], drag_sub_dist_y = new int[3];

    // The list of buttons that scrolls in a drag area: shape, state, first entry, speed, and the way back to a whole button.
    public int[]
        drag_btn_mode = new int[3], drag_btn_stat = new int[3], drag_btn_width = new int[3], drag_btn_height = new int[3],
        drag_btn_list_all_num = new int[3], drag_btn_retu = new int[3], drag_btn_gyo = new int[3],
        drag_btn_idx = new int[3], drag_btn_add_idx = new int[3], drag_btn_spdx = new int[3], drag_btn_spdy = new int[3],
        drag_btn_addx = new int[3], drag_btn_addy = new int[3], drag_btn_hoseix = new int[3], drag_btn_hoseiy = new int[3],
        drag_btn_hosei_addx = new int[3], drag_btn_hosei_addy = new int[3], drag_btn_add_posx = new int[3], drag_btn_add_posy = new int[3],
        drag_btn_select_idx = new int[3], drag_btn_select_roll_cnt = new int[3];

    // The same as a drum: entries, icons and texts, and whether it turns.
    public short[]?[] dram_roll_list = new short[]?[3], dram_roll_icon_list = new short[]?[3];
    public string[]?[] dram_roll_str_list = new string[]?[3];
    public sbyte[] dram_roll_move_flg = new sbyte[3];

    // Areas where a tap does not send the leader there, and areas where it counts as a key.
    public int[]
        tapCancelAreaX = new int[4], tapCancelAreaY = new int[4], tapCancelAreaW = new int[4], tapCancelAreaH = new int[4],
        cancel_area_x = new int[4], cancel_area_y = new int[4], cancel_area_width = new int[4], cancel_area_height = new int[4];
    public long[] cancel_area_key = new long[4];

    public long[][] spc_key_buff = Rows<long>(8, 6);

    /// <summary>[column][row]: soft keys as the cursor walks over them.</summary>
    public int[][] check_key_dim_tbl = Rows<int>(10, 10);

    // Buttons of the external stick: state, row of the function table, action asked for, action checked, kinds of events.
    public int[] m_SysKeyFlg = new int[StickButtons];
    public sbyte[]
        icade_joy_data_idx = new sbyte[StickButtons], icade_joy_act = new sbyte[StickButtons], icade_joy_act_chk = new sbyte[StickButtons];
    public bool[] icade_button_selected = new bool[StickButtons];
    public short[] icade_button_type = new short[StickButtons];

    // Map characters that float: phase, phase before a pause, time and height.
    public PhaseGchrFloating[]
        m_PhaseGchrFloating = new PhaseGchrFloating[GameLib.MapCharacters],
        m_PhaseGchrFloatingMem = new PhaseGchrFloating[GameLib.MapCharacters];
    public float[] m_TimeGchrFloating = new float[GameLib.MapCharacters];
    public int[] m_HeightGchrFloating = new int[GameLib.MapCharacters];

    public GCHR_PTN_CTRL[] gchr_ptn_ctrl_work = [new() { num = -1 }];

    /// <summary>Parameters of the event that a move ran into, and how many there are.</summary>
    public int[] m_MoveHitEveParDat = new int[64];
    public int m_MoveHitEveParCnt;

    // Ways that cross above each other: cells ([x][y]) of both layers, how each is turned and mirrored.
    public short[][]
        map_data_MLC1 = Rows<short>(GameLib.MapSize, GameLib.MapSize), map_data_MLC2 = Rows<short>(GameLib.MapSize, GameLib.MapSize);
    public float[][]
        map_data_MLC1_roll = Rows<float>(GameLib.MapSize, GameLib.MapSize), map_data_MLC2_roll = Rows<float>(GameLib.MapSize, GameLib.MapSize);
    public byte[][]
        map_data_MLC1_hanten = Rows<byte>(GameLib.MapSize, GameLib.MapSize), map_data_MLC2_hanten = Rows<byte>(GameLib.MapSize, GameLib.MapSize);

    public int[] pingPongValue = new int[3];

    // Treasure boxes: items of this map's boxes and how many there are; for each map the number of its boxes and the first one's,
    // rounded up to 8 (-1: none).
    public int itemNumTbxTblMax;
    public int[] itemNumTbxTbl = new int[32], map_item_max_tbl = new int[100], map_item_max_sum = new int[100];

    // Portraits: the place that each character had last, and what the three places show.
    public int[] charBusupPosion = new int[100];
    public TypeBustupBase[] m_TypeBustupBase = [new(), new(), new()];

    // The open choice of a message: its texts, and the second text of each.
    public string?[] sel_scr_msg = new string?[10], sel_a_msg = new string?[10];

    public MessageGameWaitPara?[] messageGameWaitPara = new MessageGameWaitPara?[2];

    // Notices that wait, as a ring: title, text, and whether they stay until a touch.
    public string?[] notify_tit = new string?[10], notify_mes = new string?[10];
    public bool[] notify_lok = new bool[10];

    public VersionData?[] ver_data = new VersionData?[30];

    /// <summary>Menus open above each other: what controls, draws, leaves and follows the fade of each.</summary>
    public Action<GameLib>?[][] menu_func_tbl = Rows<Action<GameLib>?>(10, 4);

    // Lines of the description and of the flavour text that the screens asked for last.
    public string?[] retDescriptStr = new string?[3], retFlaverStr = new string?[5];

    // [party member]: skills learned in a battle: shown, recorded, numbers and events.
    public int[] get_skill_cnt = new int[6], get_skill_max = new int[6];
    public int[][] get_skill_list = Rows<int>(6, 186), get_skill_eve = Rows<int>(6, 186);

    /// <summary>Enemies of a group in drawing order.</summary>
    public int[] emySortTbl = new int[9];

    /// <summary>Two rows of ten.</summary>
    public int[,] CraftMaterialData = new int[2, 10];

    public short[] data_download_tbl = new short[4];

    /// <summary>Length of the file that the work record's buffer holds.</summary>
    public int[] file_cash_buff_size = new int[2];
}
