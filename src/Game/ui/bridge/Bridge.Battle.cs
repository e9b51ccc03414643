namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>What the battle's screens show. <see cref="GetInfo"/> takes it over from the core; it stays until the next time.</summary>
    public static class Battle
    {
        /// <summary>What <see cref="GetInfo"/> takes over: the strip of turns and messages, the commands, the result.</summary>
        public const int TurnsAndMessages = 1, Commands = 2, Result = 4, Everything = 0xFFFFFF;

        // The strip of turns and messages
        public static int TurnActChridx { get; set; }
        public static List<int> ActQueTblData { get; set; } = [];
        public static gameSystem.RisingNumber ComboNumData { get; set; }
        public static gameSystem.RisingNumber TDamageNumData { get; set; }
        public static List<bool> MessageDisp { get; set; } = [];
        public static List<int> MessageColor { get; set; } = [];
        public static List<string> Message { get; set; } = [];
        public static int MessageIconIdx { get; set; }

        /// <summary>The message leaves free who stands on the left.</summary>
        public static bool IsMessageAside => app.isWarningAside;
        public static int StatusTimer { get; set; }
        public static bool DrawjinkeiInfo { get; set; }
        public static bool IsZokuYuuretuDraw { get; set; }

        // The commands
        public static int BtlCommandSel { get; set; }
        public static int BtlCommandCur { get; set; }

        // Both
        public static int GameSpeed { get; set; }

        // The result
        public static gameSystem.BattleResult ResultData { get; set; }
        public static List<gameSystem.LearnedSkill> LearnedSkills { get; private set; } = [];

        /// <summary>The battle has opened a list of skills or items.</summary>
        public static bool OpenSkillMenu { get; set; }
        public static bool OpenItemMenu { get; set; }

        public static void GetInfo(int mode = Everything)
        {
            if ((mode & (TurnsAndMessages | Commands)) != 0)
                (TurnActChridx, GameSpeed) = (app.TurnActChrIdx, game_system.GetGameSpeed(app));
            if ((mode & TurnsAndMessages) != 0)
            {
                ActQueTblData = game_system.GetActQueTblData(app);
                Take(MessageDisp, app.BtlMessageDisp);
                Take(MessageColor, app.BtlMessageColor);
                Message.Clear();
                foreach (var line in app.BtlMessage)
                    Message.Add(line ?? "");
                MessageIconIdx = app.BtlMessageIcon;
                var isBlowOver = game_system.IsPlayerChoosing(app) || app.btlTotalDamage == 0; // the chain goes on with the next blow, and who heals has none
                ComboNumData = isBlowOver ? default : new(app.skl_combo_draw_num, app.shownHitFade);
                TDamageNumData = app.btlTotalDamage == 0 ? default : new(app.damageBefore + app.btlTotalDamage, app.shownDamageFade); // of all these hits
                (StatusTimer, DrawjinkeiInfo, IsZokuYuuretuDraw) = (app.sysTim, game_system.DrawjinkeiInfo(app), game_system.IsZokuYuuretuDraw(app));
            }
            if ((mode & Commands) != 0)
                (BtlCommandSel, BtlCommandCur) = (app.BtlComSel, app.BtlComCur);
            if ((mode & Result) == 0)
                return;
            ResultData = game_system.GetResultData(app);
            game_system.GetLearnedSkills(app, LearnedSkills);
        }

        /// <summary>Screens ask in every frame: their lists are filled again.</summary>
        static void Take<T>(List<T> lines, T[] now)
        {
            lines.Clear();
            lines.AddRange(now);
        }

        public static void SetSelectCommand(int value) => game_system.SetBtlCommandSel(app, value);
        public static void MoveCommandCursor(int button) => game_system.MoveCommandCursor(app, button);
        public static bool CanEndAutoBattle => game_system.CanEndAutoBattle(app);
        public static void EndAutoBattle() => game_system.battle_auto_cancel = 1;
        public static bool IsAuto => app.btl_auto_flg_keep;
        public static bool HasButtonsAside => game_system.HasButtonsAside(app) && !game_system.BeginsWithCommand(app);
        public static void PressAside(int button) => game_system.PressAside(button);
        public static void BtlCommandMoveEnd() => game_system.BtlCommandMoveStatus(app, 0);

        public static bool CanReadOn => game_system.CanLeaveVictory(app);

        // The strip of turns
        public static void SetActMovMax(int value) => game_system.SetActMovMax(app, value);
        public static List<gameSystem.TurnPlace> GetListActQueTbl() => game_system.GetActQueTblList(app);
        public static List<gameSystem.EnemyMark> GetListEnemyParam(bool useAtlas = false) => game_system.GetEnemyParamList(app, useAtlas);
        public static int ShownHpOfEnemy(int fighter) => game_system.ShownHpOfEnemy(app, fighter);
        public static int[] GetBtlActQueIconPly() => game_system.GetBtlActQueIconPly(app);
        public static int GetHitogataIndex(int index) => game_system.GetHitogataIndex(app, index);

        // Formations
        public static bool BtlUseJinkei => !app.btl_jinkei_invalid;
        public static int BtlNowJinkeiID => app.btl_jinkei_type;
        public static bool BtlChrLivingCountMax => game_system.BtlChrLivingCountMaxChk(app);
        public static void SetJinkeiPos(int jinkeiID) => game_system.BtlJinkeiChange(app, jinkeiID);
        public static void BtlJinkeiEnd(int jinkeiID) => game_system.BtlJinkeiEnd(app, jinkeiID);
        public static int[] GetBtlJinkeiPtnTbl() => game_system.GetBtlJinkeiPtnTbl(app);
        public static bool IsValidJinkei() => game_system.IsValidJinkei(app);

        /// <summary>Back from a list without a choice.</summary>
        public static void BtlSelectItemAndSkillEnd() => game_system.BtlSelectItemAndSkillEnd(app);

        public static bool IsBtlResult => app.BtlResultDrawFlg;
        public static bool ResultChkNewSkill() => game_system.ResultChkNewSkill(app);
        public static List<int> GetResultPartyMember() => game_system.GetResultPartyMemberList(app);
        public static bool IsExCostUp => app.isExCostUp;
    }
}
