/// <summary>Tactics, the secret room, a few options and what else the menus need.</summary>
public partial class gameSystem
{
    /// <summary>Kinds of tactics; the last is the player's own.</summary>
    public readonly string[] sakusen_name_tbl = ["バランスタイプ", "攻撃タイプ", "支援タイプ", "節約タイプ", "カスタム"];

    /// <summary>The order in which the six values of a tactics are listed.</summary>
    public readonly int[] CustomListNarabi = [0, 1, 2, 3, 4, 5];

    // The secret room sells nine boosts. Each has steps, the first of them off

    public readonly string[][] himitu_button_text_tbl =
    [
        ["OFF", "20%", "40%", "60%", "80%", "100%"], ["OFF", "20%", "40%", "60%", "80%", "100%"],
        ["OFF", "100%", "200%", "300%"], ["OFF", "100%", "200%", "300%"], ["OFF", "100%", "200%", "300%"],
        ["OFF", "2倍", "3倍", "4倍", "5倍"], ["OFF", "10%", "20%", "30%", "40%", "50%"], ["OFF", "ON"], ["OFF", "ON"],
    ];

    /// <summary>[boost]: price of a step, and how much a step does.</summary>
    public readonly int[]
        himitu_price_tbl = [300, 300, 400, 400, 250, 300, 200, 200, 400],
        himitu_value_tbl = [20, 20, 100, 100, 100, 100, 10, 100, 10];

    /// <summary>[boost]: bytes of the system record: the step in use and the steps bought.</summary>
    public readonly int[] himitu_save_tbl = BoostBytes(SysByte.SecretRooms), himitu_open_tbl = BoostBytes(SysByte.SecretRoomLevels);

    // Options

    /// <summary>Picture quality.</summary>
    public readonly string[] graphicOptionText = ["速度重視", "標準", "高品質", "カスタム"];

    /// <summary>Options without arrows beside their value, and options that only the main menu can change.</summary>
    public readonly sbyte[] nonDrawOptionDat = [1, 2, 0, 30, 5, 9], nonTitleChageOption = [11];

    // Others

    /// <summary>[combined skill]: the levels of the four elements at which it is learned; two free values.</summary>
    public readonly int[][] sp_skill_master_lv_tbl =
        Array.ConvertAll<int, int[]>([10, 20, 30, 40, 50, 60, 70, 80, 90, 99], static level => [level, level, level, level, 0, 0]);

    /// <summary>[best result of a draw]: frames that the gacha's effect takes longer.</summary>
    public readonly int[] gatyaEfeTime = [300, 400, 400, 490, 490];

    /// <summary>Colours of labels, 0xRRGGBB.</summary>
    public readonly int[] strLabelColTbl = [0xFFFFFF, 0x7E7EFF];

    /// <summary>The picture of the dialog that thanks the player.</summary>
    public readonly LayoutItem[] layoutItemThanksDialog = [new(568, 320, 100, 100, 100, 100)];

    static int[] BoostBytes(int first) => Array.ConvertAll([0, 1, 2, 7, 3, 4, 5, 6, 8], place => first + place);
}
