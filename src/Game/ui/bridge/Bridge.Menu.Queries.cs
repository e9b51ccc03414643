using Picture = Valtena.Engine.Sprite;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The party, its purse, what the menu may do now.</summary>
    public static partial class Menu
    {
        public static bool IsPartyMemberMax => game_system.IsPartyMemberMax(app);
        public static int PartyMemberMax => game_system.player_num_get(app, 0, -1);

        /// <summary>In the party's order: who they are, their elements, and who was just healed.</summary>
        public static List<int> GetListPartyMember()
        {
            var members = new List<int>();
            foreach (var member in app.scr_hensu.AsSpan(Hensu.Formation, Math.Min(PartyMemberMax, Hensu.PartySlots)))
                if (member >= 0)
                    members.Add(member);
            return members;
        }

        public static List<int> GetListPartyZoku() => GetListPartyMember().ConvertAll(static member => (int)app.scr_hensu[Hensu.Elements + 3 * member]);
        public static List<bool> GetListHeal() => game_system.GetMenuHealFlg(app);

        public static int Money => gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold);
        public static int GuildPoint => gameSystem.sint_get(app, app.scr_hensu, Hensu.GuildCoins);
        public static int KakinPoint => game_system.kakin_dat_get(app);
        public static int StoneMax => 999;

        /// <summary>The character whom status and equipment show.</summary>
        public static int ShowChr { get => app.show_chr; set => app.show_chr = (sbyte)value; }

        /// <summary>Something new waits: 3 a mission, 4 the wheel of fortune, 5 a quest.</summary>
        public static bool IsNewNotice(int index) => game_system.IsBalloonActive(app, index);

        public static string[] GetNowQuestText() => game_system.GetNowQuestText(app);
        public static string GetCharWordText() => game_system.GetCharWordText(app);
        public static Picture? GetCharWordSprite() => Sprite.GetCharWordSprite();

        /// <summary>The tab of the battle's items that an item belongs to; its kind in shops.</summary>
        public static int GetItemUseType(int index) => game_system.GetUseItemType(app, index);
        public static EItemGroup GetItemGroup(int index) => (EItemGroup)game_system.GetItemGrp(app, index);
        public static EItemGroup GetItemChipGrp(int index, EItemGroup grp) => (EItemGroup)game_system.GetItemChipGrp(index, (int)grp);

        /// <summary>The menu is over: the field comes back.</summary>
        public static void ClearFlg()
        {
            if (app.back_fade_flg == 0)
                app.mnuFlg = 0;
            else
            {
                game_system.SetBackFadeOut(app);
                app.back_fade_flg = -1; // it is not to fade again
            }
            game_system.shared_data.key_spr_not_draw = 0;
        }

        /// <summary>What lies behind the menu goes; with <paramref name="fade"/> also where nothing was to fade.</summary>
        public static void SetBackFadeOut(bool fade = false)
        {
            if (app.back_fade_flg != 0 || fade)
                game_system.SetBackFadeOut(app);
        }

        /// <summary>1 when the party can warp from here, else -1.</summary>
        public static int WarpUseLevel => game_system.ChkUseMapWorp(app);
        public static bool IsMapWarpUse => WarpUseLevel == 1;
        public static string GetMapWorpErrMsg => game_system.GetMapWorpErrMsg(app);

        /// <summary>What the treasure box and the result tell the core.</summary>
        public static int SyousaiSel { get => app.SyousaiSel; set => app.SyousaiSel = value; }
        public static bool IsBackMenuWakuHide { get => app.IsBackMenuWakuHide; set => app.IsBackMenuWakuHide = value; }
        public static bool IsUseJunki(int index) => false;
        public static bool IsBackKeyOsikomi => gameSystem.IsKeyOshikomi(app, 8);

        /// <summary>The first grade of missions with something to do.</summary>
        public static int MissionNoneEndTab => game_system.GetMissionNoneEndTab(app);
        public static void PanelMissionCounterAdd(int missionNo, int add = 1) => game_system.PanelMissionCounterAdd(app, missionNo, add);

        /// <summary>What the player reads before the finished game is saved.</summary>
        public static bool IsClearSaveInfoTextDraw(int index) => (uint)index < (uint)GDATA.GDAT.clear_save_info_text_tbl.Length;
        public static string GetClearSaveInfoText(int index) => game_system.GetClearSaveInfoText(index);

        public static string GetGatyaName => "アイテム錬成";
        public static int[] GetCraftMaterialData(int index) => game_system.GetCraftMaterialData(index);

        /// <summary>Equipment has no places of its own in the bag.</summary>
        public static int FreeWepAreaMax => 0;
        public static bool ArmsNewSystemCheck => false;
    }
}
