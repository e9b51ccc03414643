using RoREZ;
using RoREZ.Config;

/// <summary>Whoever would be better off with gear that was found or bought can put it on at once.</summary>
public partial class gameSystem
{
    /// <summary>Weapons and armour that were found since the player was asked last.</summary>
    readonly List<int> foundGear = [];

    public static string[] WearAnswers => ["装備する", "あとで"];

    public string WearQuestion(GameLib app, List<(int Chr, int Item)> gear)
    {
        const int MostLines = 6;
        var lines = gear.Take(MostLines).Select(one => $"\n{app.ply_name_tbl[one.Chr]}：{GetItemName(app, one.Item)}");
        return $"すぐに装備しますか？{string.Concat(lines)}{(gear.Count > MostLines ? $"　ほか{get_str_large_num(app, gear.Count - MostLines)}点" : "")}";
    }

    /// <summary>Asks as soon as the leader is free again. False when there is nothing to ask.</summary>
    bool AskToWearFinds(GameLib app)
    {
        if (foundGear.Count == 0)
            return false;
        var better = BetterGear(app, foundGear.Where(item => item_get(app, item) > 0));
        if (better.Count > 0 && !Bridge.Instance.UiBeginDialog(EDialog.Dialog_Select2, WearQuestion(app, better), Answer, WearAnswers, phase: ChoiceDialogController.OnFirst))
            return false; // another dialog is just closing
        foundGear.Clear();
        app.fieldDialogFlg = better.Count > 0 ? 1 : 0;
        return better.Count > 0;

        void Answer(int answer)
        {
            if (answer == 0)
                Wear(app, better);
            FieldDialogClosed(app);
        }
    }
}
