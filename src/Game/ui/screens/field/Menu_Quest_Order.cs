using System.Runtime.CompilerServices;
using quest_inf;
using RoREZ.Elements;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What somebody asks the party for: a sheet beside the message whose choice answers it. The phase is the quest's place in the quest book.</summary>
public sealed class Menu_Quest_Order_View : ViewBase
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu_Quest_Order", static () => new Menu_Quest_Order_View(), static () => new Menu_Quest_Order_Controller());

    protected override void Initialize(UiMapper map)
    {
        if (Bridge.Quest.OrserInfo(Bridge.Instance.GetPhase(Layer)) is { } quest)
            Show(map.GetElement<QuestInfo>("quest_txt_waku"), quest);
    }

    static void Show(QuestInfo sheet, QuestDat quest)
    {
        sheet.SetQuestInfoSubActive(true);
        sheet.SetEmptyActive(false);
        sheet.SetButtonActive(false); // the party stands before whoever asks
        sheet.SetQuestNoText(quest.quest_no_text!);
        sheet.SetQuestName(quest.quest_name!);
        sheet.SetQuestSetumeiSub(quest.quest_setumei!);
        sheet.SetSubQuestHousyuu3Sub(quest.quest_other_text!);
        sheet.SetSubQuestToubatuCountSub(quest.quest_cnt_text!);
    }
}

/// <summary>The game begins and ends the sheet.</summary>
public sealed class Menu_Quest_Order_Controller : ControllerBase;
