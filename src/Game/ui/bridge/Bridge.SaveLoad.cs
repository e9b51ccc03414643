using savelaod_inf;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Saving and loading from the screens.</summary>
    public static class SaveLoad
    {
        /// <summary>The finished game was saved, or the player does not want to.</summary>
        public static bool IsClearSaveEnd;

        /// <summary>The chosen slot, and how many are in its party.</summary>
        public static int SelectNo { get; set; }
        public static int PartyMemberMax => game_system.player_num_get(app, 1, SelectNo);

        /// <summary>The slot that was used last; -1 for none.</summary>
        public static int LastNo => app.sys_save[SysByte.LastSlot];

        /// <summary>Looks at all slots anew.</summary>
        public static void Initinfo() => game_system.save_item_make(app);
        public static List<SaveLoadDat> GetListInfo(bool all) => game_system.GetSaveLoadInfo(app, all, -1);

        /// <summary>False: the slot cannot be read, and the running game goes on.</summary>
        public static bool Load(int no) => game_system.MenuGameLoad(app, no, false);

        /// <summary>False: the slot was not written.</summary>
        public static bool Save(int no, bool disable_ad = false) => game_system.MenuGameSave(app, no, disable_ad);

        /// <summary>What the player is told of it.</summary>
        public static string GetSavedText(bool isSaved)
            => isSaved ? "セーブしました。" : "セーブできませんでした。\nディスクの空き容量を確認してください。";

        /// <summary>Why a slot was not loaded. A damaged one has been kept under another name.</summary>
        public static string GetNotLoadedText(int no) => game_system.TakeKeptRecordsText() ?? $"データ {no + 1}を読み込めませんでした。";

        /// <summary>By what the screen is for: 0 and 3 save, 1 load, others a shop.</summary>
        public static string GetTitle(int index) => index switch { 0 or 3 => "セーブ", 1 => "ロード", _ => "ショップ" };

        public static string GetGuide(int index) => index switch
        {
            0 or 3 => "：セーブするデータを選択",
            1 => "：ロードするデータを選択",
            _ => "：自動セーブするデータを選択",
        };

        public static bool IsEnding() => game_system.IsEnding(app);
    }
}
