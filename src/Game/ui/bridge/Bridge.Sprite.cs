using Picture = Valtena.Engine.Sprite;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Pictures cut from the core's sheets. A sheet that is not loaded gives none.</summary>
    public static class Sprite
    {
        public static Picture? GetSys00(int index) => null; // later: a pattern of set_011

        // Faces and marks of battles
        public static Picture? GetEnemyFace(int index) => null;
        public static Picture? GetEnemyFrame(int index) => null;
        public static List<Picture?> GetListCondition() => [];
        public static List<Picture?> GetListStatus() => [];
        public static List<Picture?> GetListResultFace() => [];

        /// <summary>Digits 0 to 9, blank, plus, minus, colon.</summary>
        public static List<Picture?> GetListMenuNumber() => []; // later: from set_020
        public static List<Picture?> GetListBtlNumber() => []; // later: from set_006
        public static List<Picture?> GetListBtlSmlNumber() => []; // later: from set_006
        public static List<Picture?> GetListBtlTDamageNumber() => []; // later: from set_020

        // Icons of tabs and menus
        public static Picture? GetMenuItemUseTabIcon(int index, bool isUseTbl = true) => null; // later: from set_011
        public static Picture? GetMenuQuestTabIcon(int index) => null; // later: from set_011
        public static Picture? GetMenuZukanMapIcon() => null; // later: from set_011
        public static Picture? GetSkillTargetAreaIcon(int ptnIndex) => null; // later: from set_011
        public static Picture? GetStatusTabChrSprite(int chrID) => null; // later: from set_020
        public static Picture? GetCharWordSprite() => null; // later: from set_011
        public static Picture? GetMenuGatyaRaritySprite(int rarity) => null; // later: from set_021
        public static List<Picture?> GetStatusSubMenuIcon(int tabNo) => []; // later: from set_011
        public static List<Picture?> GetKainTopMenuIcon() => []; // later: from set_021
        public static List<Picture?> GetSaveLodeSprite() => []; // later: from set_011
        public static List<Picture?> GetSystemSprite() => []; // later: from set_011
        public static List<Picture?> GetTitleMenuSprite(int index) => []; // later: from set_011
        public static List<Picture?> GetZokuIcon() => []; // later: from set_011

        /// <summary>The party walking: two pictures each, or one.</summary>
        public static List<Picture?> GetCharaWalkSprite(bool isTiretu) => []; // later: from set_002

        /// <summary>Eight pictures each, or one.</summary>
        public static List<Picture?> GetCharaWalkSpriteTairetu(bool isTiretu) => []; // later: from set_002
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
