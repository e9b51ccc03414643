using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Scripts;

namespace Valtena.Game.Tests;

/// <summary>Scripts as writers write them, on two small maps: "field", where the game begins, and "cave".</summary>
sealed class StoryStage : IDisposable
{
    /// <summary>A map that looks like the first one.</summary>
    public const int Cave = 32;

    readonly string content = Directory.CreateTempSubdirectory().FullName;
    readonly FieldStage map;

    /// <param name="width">Of the map, in cells; the place "far" is at its right end.</param>
    public StoryStage(string script, string cave = "", int width = 12)
    {
        Write("maps/field.tmx", MapFile(FieldStage.Map, width));
        Write("maps/cave.tmx", MapFile(Cave, width));
        Write("scripts/names.txt", """
            number story1 1
            number 数 200
            bit 井戸 4
            bit 羽根 5
            look farmer 29
            look nothing 41
            mood 笑顔 2
            music 町 4
            sound 発見 1
            """);
        Write("sounds/jin_01.mml", "");
        Write("tables/texts/chr_name_tbl.tsv", "0:\tアルト\n1:\tレイナ\n2:\tエド\n35:\t農夫\n");
        Write("tables/texts/shop_name_tbl.tsv", "0:\t町の道具屋\n15:\t町の武具屋\n");
        Write("tables/item-texts/item_nam_tbl.tsv", "0:\tカプセル\n61:\t剣\n");
        Write("tables/skill-texts/skill_name_tbl.tsv", "4:\tハイブースト\n");
        Write("tables/quests/quest_name_tbl.tsv", "0:\t草原\n130:\tねこの手\n");
        Write("tables/quests/sub_quest_narabi_tbl.tsv", "0:\t130\t# ねこの手\n");
        Write("scripts/common.txt", """
            box found
                「箱だ。」
            box full
                「重い。」
            word inn PRICE
                show gold
                choice 「一晩PRICEだよ。」
                    「泊まる」
                        if gold >= PRICE
                            pay PRICE
                            rest
                        otherwise
                            「足りないね。」
                    「やめる」
            """);
        Write("scripts/field.txt", "map field\nstart at start facing down\n" + script);
        Write("scripts/cave.txt", "map cave\n" + cave);
        var made = new Dictionary<string, byte[]>();
        foreach (var source in new[] { "scripts/common.txt", "scripts/field.txt", "scripts/cave.txt" })
        {
            var job = new Job(content, source);
            new ScriptMaker().Make(job);
            Assert.Empty(job.Problems);
            foreach (var (name, bytes) in job.Made)
                made[name] = bytes;
        }
        map = new FieldStage([.. Enumerable.Repeat(new string('.', width), 6)], scripts: made, starts: false, twin: Cave);
        Game.GoToTitle();
        Core.game_data_init(App);
        App.sys_save[SysByte.TextSpeed] = 2;
        map.Enter();
        Game.Step(5);
    }

    public GameDriver Game => map.Game;

    public gameSystem Core => map.Core;

    public gameSystem.GameLib App => map.App;

    public (int X, int Y) Leader => (map.LeaderX, map.LeaderY);

    public int Gold => gameSystem.sint_get(App, App.scr_hensu, Hensu.Gold);

    public bool IsEventRunning => App.scr_flg[Flg.EventRunning] != 0 || App.scr_hensu[Hensu.EventKind] != 0;

    static string MapFile(int number, int width) => $"""
        <map width="{width}" height="6"><properties><property name="number" value="{number}"/></properties><objectgroup>
        <object name="outside" class="stop" x="0" y="0" width="{width * 60}" height="360"/>
        <object name="start" class="place" x="60" y="60" width="60" height="60"/>
        <object name="well" class="place" x="300" y="60" width="60" height="60"/>
        <object name="far" class="place" x="{(width - 2) * 60}" y="60" width="60" height="60"/>
        <object name="away" class="exit" x="60" y="240" width="60" height="60"/>
        <object name="to-cave" class="exit" x="660" y="240" width="60" height="60"/>
        </objectgroup></map>
        """;

    /// <summary>All of the ground can be walked on.</summary>
    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
        File.WriteAllText(Path.Combine(content, path), text);
    }

    /// <summary>Confirms whatever is said until the field is free.</summary>
    public void ReadOn()
    {
        for (var i = 0; i < 80 && IsEventRunning; i++)
        {
            Game.Step(12);
            Game.Press(Key.Enter);
        }
        Assert.Equal(0, Core.Scr_lock_chk(App));
    }

    /// <summary>Runs until an answer can be chosen, and takes that one.</summary>
    public void Answer(int option)
    {
        Game.StepUntil(() => App.scr_msg_wait == MsgWait.Choice && App.uin_cnt > 0, 400);
        Game.Step(12);
        while (App.sel_idx != option)
        {
            Game.Press(Key.Down);
            Game.Step(8);
        }
        Game.Press(Key.Enter);
        Game.StepUntil(() => App.scr_msg_wait != MsgWait.Choice, 60);
    }

    /// <summary>Confirms pages until a text can be read.</summary>
    public void ReadUntil(string text)
    {
        for (var i = 0; i < 400 && !Game.Text.Contains(text); i++)
            if (i % 20 == 19)
                Game.Press(Key.Enter);
            else
                Game.Step();
        Assert.Contains(text, Game.Text);
    }

    public void Dispose()
    {
        map.Dispose();
        Directory.Delete(content, true);
    }
}
