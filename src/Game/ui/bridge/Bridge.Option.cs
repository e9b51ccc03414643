using RoREZ.Config;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The options screen. index is a row of the list.</summary>
    public static class Option
    {
        public static int ItemMax => game_system.GetOptionMax(app);
        public static List<string> GetListItemName() => game_system.GetOptList(app);

        /// <summary>The row's option; below 0 for a heading.</summary>
        public static int GetType(int index) => game_system.GetOptionDatIdx(app, index);
        public static int GetSelectMax(int index) => game_system.GetOptionDatCnt(app, index);
        public static int GetSelectNum(int index) => game_system.GetOptionSelDat(app, index);
        public static void SetSelectNum(int index, int value) => game_system.SetOptionDat(app, index, value, false);

        /// <summary>The value's text; none for headings and scales.</summary>
        public static string GetSelectText(int index)
            => GetSelectNum(index) is >= 0 and var value && GetSelectMax(index) <= 99 && game_system.OptionNameIdxDat(app, index) is { } names && value < names.Count
                ? names[value]
                : "";

        /// <summary>Three lines; null for a heading.</summary>
        public static List<string>? GetGuide(int index) => game_system.OptionIdxSetumei(app, index);
        public static bool IsHeadItem(int index) => GetGuide(index) == null;
        public static bool IsNonArrowDrawOption(int index) => game_system.IsNonArrowDrawOption(app, index);
        public static bool IsNonTitleChangeOption(int index) => game_system.IsNonTitleChangeOption(app, index);
        public static bool IsTitleChageItem(int index) => game_system.IsOptionTitleChange(app, index);

        /// <summary>What the screen is to do next (<see cref="gameSystem.spc_setting_flg"/>).</summary>
        public static int SettingFlg { get => game_system.spc_setting_flg; set => game_system.spc_setting_flg = value; }

        public static string GetVertion(int mode = 0) => game_system.GetVerData(mode);

        public static void GotoLicense() => Instance.RoREZAdd(EPrefab.Kenri, 1);
        public static List<string> GetLicenseText() => game_system.KenriText(app);

        /// <summary>Shows what the platform wants players to agree to. False where that is nothing: there the game tells what it does with their data.</summary>
        public static bool GotoEula() => GSYS.eulaView();
        public static string[] GetPrivacyText() => GDATA.GDAT.privacy_str;
    }
}
