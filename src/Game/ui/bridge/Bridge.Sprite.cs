using RoREZ.Parts;
using Valtena.Engine;
using Picture = Valtena.Engine.Sprite;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Pictures cut from the core's sheets, which are loaded when they are asked for. The digits are in <see cref="UiNumberResource"/>.</summary>
    public static class Sprite
    {
        const string Walkers = "set_002", Shops = "set_021";

        /// <summary>Numbers in a pattern of the sheet of walkers.</summary>
        const int WalkerValues = 6;

        /// <summary>A pattern of the sheet of icons.</summary>
        public static Picture? GetSys00(int index) => Cut(UiPattern.Icons, index);

        static Picture? Cut(string sheet, int pattern)
        {
            UiPattern.LoadTexture(sheet);
            return UiPattern.GetSprite(sheet, pattern);
        }

        static List<Picture?> Icons(params ReadOnlySpan<int> patterns)
        {
            var pictures = new List<Picture?>(patterns.Length);
            foreach (var pattern in patterns)
                pictures.Add(GetSys00(pattern));
            return pictures;
        }

        static int At(int[] patterns, int index) => (uint)index < (uint)patterns.Length ? patterns[index] : -1;

        // Faces and marks of battles are pictures of the battle's screens
        public static Picture? GetEnemyFace(int index) => null;
        public static Picture? GetEnemyFrame(int index) => null;
        public static List<Picture?> GetListCondition() => [];
        public static List<Picture?> GetListStatus() => [];
        public static List<Picture?> GetListResultFace() => [];

        // Icons of tabs and menus

        /// <param name="isUseTbl">Off: index is the pattern itself.</param>
        public static Picture? GetMenuItemUseTabIcon(int index, bool isUseTbl = true) => GetSys00(isUseTbl ? At(game_system._menu_item_use_tab, index) : index);
        public static Picture? GetMenuQuestTabIcon(int index) => GetSys00(At(game_system._quest_icon_tbl, index));
        public static Picture? GetMenuZukanMapIcon() => GetSys00(59);
        public static Picture? GetSkillTargetAreaIcon(int ptnIndex) => GetSys00(ptnIndex);
        public static Picture? GetStatusTabChrSprite(int chrID) => Cut(UiPattern.Words, At([827, 828, 829, 830, 831, 842], chrID) - SheetStart.Words);

        /// <summary>Who says the line in the main menu; none for a line of nobody.</summary>
        public static Picture? GetCharWordSprite()
            => PlaceGoals.Now(app).Face is var face && game_system._face_icon_tbl.Contains(face) ? GetSys00(face) : null;

        public static Picture? GetMenuGatyaRaritySprite(int rarity) => Cut(Shops, At(game_system._item_rarity, rarity) - SheetStart.PremiumShop);

        /// <summary>For the member at a place of the party.</summary>
        public static List<Picture?> GetStatusSubMenuIcon(int tabNo)
            => Icons(game_system._sub_menu_icon[(uint)tabNo < Hensu.PartySlots && game_system.GetCharaID(app, tabNo) is >= 0 and < 6 and var chr ? chr : 0]);

        public static List<Picture?> GetKainTopMenuIcon()
            => [.. game_system._kakin_top_icon.Select(static pattern => Cut(Shops, pattern - SheetStart.PremiumShop))];

        /// <summary>Saving and loading.</summary>
        public static List<Picture?> GetSaveLodeSprite() => Icons(53, 54);
        public static List<Picture?> GetSystemSprite() => Icons(248, 77, 47, 90);

        /// <summary>What the title asks a screen for: the icon beside its heading.</summary>
        public static List<Picture?> GetTitleMenuSprite(int index) => At([77, 54, 53, 77, 248, 53], index) is >= 0 and var pattern ? Icons(pattern) : [];
        public static List<Picture?> GetZokuIcon() => Icons(game_system._zukan_zoku_icon);

        // The six characters as they walk on the maps

        /// <summary>They will be shown soon, and are not to come late.</summary>
        public static void PrepareWalkers() => Runtime.Current.Resources.LoadTexture(Walkers)?.Prepare();

        /// <summary>Two pictures each, or one.</summary>
        public static List<Picture?> GetCharaWalkSprite(bool isTiretu) => Walking(isTiretu ? [9, 13] : [13]);

        /// <summary>Four steps and four of whoever is picked, or one picture each.</summary>
        public static List<Picture?> GetCharaWalkSpriteTairetu(bool isTiretu) => Walking(isTiretu ? [8, 9, 10, 11, 12, 13, 14, 15] : [13]);

        static List<Picture?> Walking(ReadOnlySpan<int> steps)
        {
            UiPattern.LoadTexture(Walkers, game_system.chr_ptn);
            var patterns = new List<int>();
            for (var chr = 0; chr < Hensu.PartySlots; chr++)
                foreach (var step in steps)
                    patterns.Add(game_system.chr_ptn_tbl[gameSystem.get_ply_ptn(app, chr)][step]);
            return [.. UiPattern.GetSprites(Walkers, [.. patterns], WalkerValues) ?? []];
        }
    }

    /// <summary>Where the patterns lie on the core's sheets: x, y, width and height of each.</summary>
    public static class Pattern
    {
        public static short[] st_bup_p_ptn => game_system.st_bup_p_ptn;
        public static short[] nsys00_ptn => game_system.nsys00_ptn;
        public static short[] sys01_ptn => game_system.sys01_ptn;
        public static short[] sys03_ptn => game_system.sys03_ptn;
        public static short[] sys04_ptn => game_system.sys04_ptn;
        public static short[] sys05_ptn => game_system.sys05_ptn;

        /// <summary>The equipment's sheet is cut like the shops'.</summary>
        public static short[] sys10_ptn => game_system.sys05_ptn;
        public static short[] chr_ptn => game_system.chr_ptn;
    }
}
