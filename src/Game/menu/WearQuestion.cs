/// <summary>Whoever would be better off with gear that was just bought can put it on at once.</summary>
public partial class gameSystem
{
    public static string[] WearAnswers => ["装備する", "あとで"];

    public string WearQuestion(GameLib app, List<(int Chr, int Item)> gear)
    {
        const int MostLines = 6;
        var lines = gear.Take(MostLines).Select(one => $"\n{app.ply_name_tbl[one.Chr]}：{GetItemName(app, one.Item)}");
        return $"すぐに装備しますか？{string.Concat(lines)}{(gear.Count > MostLines ? $"　ほか{get_str_large_num(app, gear.Count - MostLines)}点" : "")}";
    }
}
