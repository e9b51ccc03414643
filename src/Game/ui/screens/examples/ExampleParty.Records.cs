using GDATA;
using QUESTDATA;

namespace RoREZ.Examples;

public static partial class ExampleParty
{
    /// <summary>The story has come some way, and people have asked for things: some wait for the party with the reward.</summary>
    public static void TakeQuests(gameSystem core)
    {
        const int Story = 16;
        var flags = core.gameLibWork.scr_flg;
        for (var place = 0; place <= Story; place++)
            flags[Flg.Quests + QDAT.quest_narabi_tbl[place]] = (sbyte)(place < Story ? QuestState.Done : QuestState.UnderWay);
        sbyte[] states = [QuestState.Done, QuestState.UnderWay, QuestState.Rewarded, QuestState.UnderWay];
        for (var place = 0; place < QDAT.sub_quest_narabi_tbl.Length - 3; place++)
            flags[Flg.Quests + QDAT.sub_quest_narabi_tbl[place]] = states[place % states.Length];
    }

    /// <summary>Missions of the first grades: some rewards wait, some were taken. The pass has risen.</summary>
    public static void EarnTrophies(gameSystem core)
    {
        const int Missions = 20, PassPoints = 1240;
        var app = core.gameLibWork;
        for (var mission = 0; mission < Missions; mission++)
        {
            var goal = GDAT.panelMissionData[mission][0];
            core.PanelMissionCounterAdd(app, mission, mission % 3 == 2 && mission > 10 ? goal / 2 : goal);
            if (mission % 4 == 1)
                app.scr_hensu[Hensu.MissionClears + mission] = 1;
        }
        app.scr_hensu[Hensu.PassPoints] = PassPoints;
        core.TakeNewPassLevel(app);
    }

    /// <summary>All that is counted has grown as large as it gets.</summary>
    public static void TravelFar(gameSystem core)
    {
        const long Most = 99_999_999;
        var values = core.gameLibWork.scr_hensu;
        foreach (var row in GDAT.jyouhouHensuuTbl)
            switch (row[1])
            {
                case 0:
                    values[row[0]] = 9999;
                    break;
                case 1:
                    gameSystem.sint_set(core.gameLibWork, values, row[0], (int)Most);
                    break;
                default:
                    gameSystem.slong_set(values, row[0], Most);
                    break;
            }
    }
}
