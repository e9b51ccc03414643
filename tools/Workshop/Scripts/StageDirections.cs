using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Engine;
using Valtena.Game.Data;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>What a stage direction becomes: a page of commands without text.</summary>
/// <param name="End">How the page ends: K waits until all who walk have arrived, k goes on meanwhile.</param>
/// <param name="IsAtOnce">Nothing is to be seen of it: the window stays open.</param>
public sealed record Direction(string Commands, char End = 'K', bool IsAtOnce = false);

/// <summary>The words for everything that happens in a scene besides talking.</summary>
public sealed class StageDirections
{
    /// <summary>A way to write something, with an example for whoever mistypes it.</summary>
    sealed record Rule(string Example, Regex Pattern, Func<StageDirections, Words, IEnumerable<Direction>> Write);

    /// <summary>What a line has at the places that its rule names.</summary>
    readonly record struct Words(Match Match, int Line)
    {
        public string this[string name] => Match.Groups[name].Value;

        public bool Has(string name) => Match.Groups[name].Success;

        public string Or(string name, string otherwise) => Has(name) ? this[name] : otherwise;
    }

    /// <summary>Some variables can only be written after this one.</summary>
    const int Unprotect = 9999;

    /// <summary>A kind of hop × 10 + how often.</summary>
    const int Hops = 33;

    /// <summary>The view is moved like a person.</summary>
    public const string View = "view";

    static readonly Rule[] rules =
    [
        // People and the view
        Rules("レイナ walks right 3", "<who> (?:walks|goes) <way> <n>(?: at speed (?<speed>[0-9]+))?(?<on> meanwhile)?", static (all, words)
            => Walk(words, $"%m{all.Person(words)}(S{words.Or("speed", "6")},{Way(words["way"])}{words["n"]})%")),
        Rules("レイナ walks to PLACE", "<who> (?:walks|goes) to (?<place>[^ ]+)(?: at speed (?<speed>[0-9]+))?(?<on> meanwhile)?", static (all, words)
            => Walk(words, $"%m{all.Person(words)}(S{words.Or("speed", "6")},{all.Goal(words)})%")),
        Rules("アルト leads to PLACE", "アルト leads to (?<place>[^ ]+)(?: at speed (?<speed>[0-9]+))?", static (all, words)
            => [new($"%c(ALONG=1)%%m0(S{words.Or("speed", "6")},{all.Goal(words)})%")]),
        Rules("step back to PLACE", "step back to (?<place>[^ ]+)", static (all, words) => [new($"%c(BACK=1)%%m0(S12,{all.Goal(words)})%")]), // whoever is led
        Rules("view returns", "view returns(?: at speed (?<speed>[0-9]+))?(?<on> meanwhile)?", static (all, words)
            => [.. Walk(words, $"%m{all.people[View]}(S{words.Or("speed", "16")},MC=0)%"), new("%c(VLOCK=0)%", IsAtOnce: true)]), // and follows the leader again
        Rules("wait for everybody", "wait for everybody", static (_, _) => [new("%m(w1)%")]),
        Rules("wait 30", "wait <n>", static (_, words) => [new($"%m(w{words["n"]})%")]),
        Rules("レイナ looks left", "<who> looks <way>", static (all, words) => [new($"%m{all.Person(words)}({Way(words["way"])})%")]),
        Rules("レイナ turns to アルト", "<who> turns to (?<other>[^ ]+)", static (all, words) => [new($"%m{all.Person(words)}(MCM={all.Person(words, "other")})%")]),
        Rules("レイナ stands at PLACE", "<who> stands at (?<place>[^ ]+)", static (all, words) => [new($"%m{all.Person(words)}({all.Goal(words)},J)%")]),
        Rules("everybody goes to MAP at PLACE facing up", "everybody goes to (?<map>[^ ]+) at (?<place>[^ ]+) facing <way>", static (all, words) => [new(all.OtherMap(words))]),
        AtOnce("go apart at PLACE", "go apart at (?<place>[^ ]+)", static (all, words) => all.Place(words) is { } place
            ? $"%H(9999,1)%%H({Hensu.PairReturnX + 1},{place.X * MapPlaces.CellSize})%%H({Hensu.PairReturnY + 1},{place.Y * MapPlaces.CellSize})%%H(9999,0)%%F({Flg.TwoLeaders},1)%" : ""),
        AtOnce("it is the other one's turn", "it is the other one's turn", static (_, _) => "%c(TURN=1)%"),
        AtOnce("meet again", "meet again", static (_, _) => $"%F({Flg.TwoLeaders},0)%"),
        Rules("レイナ hops", "<who> hops", static (all, words) => [new($"%m{all.Person(words)}(P{Hops})%")]), // a step like any other: the scene waits until he has landed
        Rules("レイナ shows surprise", "<who> shows (?<sign>surprise|talk|quest|heart)", static (all, words)
            => [new($"{SoundOf(words["sign"])}%c(FUKI={all.Person(words)},{words["sign"] switch { "surprise" => 1, "talk" => 3, "quest" => 5, _ => 8 }},60)%%m(w40)%")]),
        Rules("レイナ vanishes", "<who> (?<how>vanishes|appears)", static (all, words) => [new($"%m{all.Person(words)}(AL{(words["how"] == "vanishes" ? 0 : 100)},AS15)%%m(w20)%")]),
        Rules("アルト has his legs in the air", "<who> (?:has|(?<gone>vanishes) with) (?:his|her) legs in the air", static (all, words) => [new($"%m{all.Person(words)}(GD{(words.Has("gone") ? ",AL0,AS8" : "")})%")]),
        Rules("アルト is on his feet again", "<who> is on (?:his|her) feet again", static (all, words) => [new($"%m{all.Person(words)}(GU,AL100,AS0)%")]),

        // What is remembered
        AtOnce("remember BIT", "remember <name>", static (all, words) => $"%P({all.names.Find("bit", words["name"], words.Line)})%"),
        AtOnce("forget BIT", "forget <name>", static (all, words) => $"%S({all.names.Find("bit", words["name"], words.Line)})%"),
        AtOnce("story1 becomes 5", "<name> becomes <n>", static (all, words) => $"%H({all.names.Find("number", words["name"], words.Line)},{words["n"]})%"),
        AtOnce("story1 grows by 5", "<name> grows by <n>", static (all, words) => $"%A({all.names.Find("number", words["name"], words.Line)},{words["n"]})%"),
        AtOnce("quest NAME begins", "quest <name> (?<how>begins|is done|is over)", static (all, words) => all.Quest(words)),

        AtOnce("quest NAME reaches step 2", "quest <name> reaches step (?<n>[1-9][0-9]?)", static (all, words)
            => $"%H({StoryCondition.StepsOf(all.job, all.names.Find("quest", words["name"], words.Line), words.Line)},{words["n"]})%"),
        AtOnce("goal レイナ 「…」", "(?<goal>goal .*)", static (all, words) => all.MenuLine(words)),

        // Belongings
        AtOnce("give ITEM × 2", "(?<how>give|take) <name>(?: × <n>)?", static (all, words)
            => $"%{(words["how"] == "give" ? 'i' : 'I')}({StoryCondition.ItemInText(all.names.Find("item", words["name"], words.Line))},{words.Or("n", "1")})%"),
        AtOnce("gold 100", @"gold \+?(?<n>-?[0-9]+)", static (_, words) => $"%y({words["n"]})%"),
        AtOnce("pay 30", "pay <n>", static (_, words) => $"%y(-{words["n"]})%"),
        AtOnce("coins 5", "coins (?<n>-?[0-9]+)", static (_, words) => $"%K({words["n"]})%"),
        AtOnce("show gold", "show gold", static (_, _) => "%c(GOLDPLT=1)%"),
        Rules("buy at SHOP", "(?<how>buy|sell) at (?<shop>.+?)(?: level <n>)?", static (all, words) => all.Shop(words)),
        AtOnce("SHOP has new goods", "(?<shop>.+) has new goods", static (all, words) => all.NewGoods(words)),

        // The party
        AtOnce("join レイナ as strong as the others", "join <who>(?<strong> as strong as the others)?", static (all, words) => $"%c(CON={all.Member(words)}{(words.Has("strong") ? ",1" : "")})%"),
        AtOnce("leave レイナ", "leave <who>", static (all, words) => $"%c(COF={all.Member(words)})%"),
        AtOnce("レイナ wears the best", "<who> wears the best", static (all, words) => $"%c(BEST={all.Member(words)})%"),
        AtOnce("レイナ learns SKILL", "<who> learns <name>", static (all, words) => $"%c(SKLSET={all.Member(words)},{all.names.FindOrNumber("skill", words["name"], words.Line)})%"),
        AtOnce("learn formation 3", "learn formation <n>", static (_, words) => $"%c(JIN_GET={words["n"]})%"),
        AtOnce("the world map opens", "the world map opens", static (_, _) => $"%F({Flg.WorldMap},1)%"),
        AtOnce("a ship lies at 164,184", "(?<vehicle>a ship|an airship) lies at (?<x>[0-9]+),(?<y>[0-9]+)", static (_, words) => Vehicle(words)),
        AtOnce("rest", "rest", static (_, _) => "%c(YAD=0)%"),
        AtOnce("save the game", "save the game", static (_, _) => "%c(SAVE=1)%"),
        Rules("rename レイナ", "rename <who>", static (all, words) => [new($"\\G(G={MessageGame.Renaming},P={all.Member(words)})")]),
        Rules("choose a member", "choose a member", static (_, _) => [new($"\\G(G={MessageGame.Members})")]),
        Rules("show strategy", "show strategy", static (_, _) => [new($"\\G(G={MessageGame.Strategy})")]),
        Rules("show crafting", "show (?<screen>crafting|dolls|the prize box)", static (_, words) => [new($"\\G(G={words["screen"] switch { "crafting" => MessageGame.Crafting, "dolls" => MessageGame.Dolls, _ => MessageGame.PrizeBox }})")]),
        Rules("enter the arena", "enter the arena", static (_, _) => [new($"\\G(G={MessageGame.Arena})")]),
        Rules("enter the ice room", "enter the ice room", static (_, _) => [new($"\\G(G={MessageGame.IceRoom})")]),
        Rules("battle 12", "battle <n>(?: on ground (?<ground>[0-9]+))?(?: from turn (?<turn>[0-9]+))?(?:(?<lost> that may be lost)|(?<left> that may be left))?", static (all, words) =>
        [
            new($"\\G(G={(words.Has("lost") ? MessageGame.BattleMayBeLost : words.Has("left") ? MessageGame.BattleMayBeLeft : MessageGame.Battle)},P={all.Group(words)}"
                + $"{(words.Has("ground") ? $",F={words["ground"]}" : "")}{(words.Has("turn") ? $",T={words["turn"]}" : "")})"),
            new("%M090%", IsAtOnce: true), // it leaves silence behind
        ]),

        // What is seen and heard
        Rules("in the dark", "in the dark", static (_, _) => [new("%F(59,5)%")]), // all but the message is black
        Rules("fade out", "fade (?<how>out|in)(?<white> to white| from white)?(?<slowly> slowly)?", static (_, words)
            => [new($"%E({(words["how"] == "out" ? 14 : 13) + (words.Has("white") ? 2 : 0)},{(words.Has("slowly") ? 60 : 20)},0,0,0)%")]),
        AtOnce("night", "(?<light>day|dusk|night|dawn|darkness)", static (_, words) => $"%c(LIGHT={LightOf(words["light"])})%"),
        AtOnce("light over レイナ", "light over <who>", static (all, words) => $"%c(POOL={all.Person(words)},0,0)%"),
        AtOnce("light at PLACE", "light at (?<place>[^ ]+)", static (all, words) => all.Place(words) is { } place ? $"%c(POOL=-1,{place.X},{place.Y})%" : ""),
        AtOnce("the ground shakes", "the ground shakes(?<hard> hard)?(?: (?<long>for long|until it is still))?", static (_, words)
            => $"%c(SHAKE={words.Or("long", "") switch { "" => 60, "for long" => 240, _ => -1 }},{(words.Has("hard") ? 3 : 1)})%"),
        AtOnce("the ground is still", "the ground is still", static (_, _) => "%c(SHAKE=0,1)%"),
        AtOnce("the picture is sepia", "the picture is (?<look>.+?)(?<stays> until it is clear)?", static (all, words)
            => $"%c(PICTURE={all.Picture(words)},{(words.Has("stays") ? 1 : 0)})%"),
        AtOnce("the mist is thick", "the mist is (?<mist>gone|thin|thick)", static (all, words) => all.Mist(words)),
        Rules("flash", "flash", static (_, _) => [new("%E(1,10,0,0,0)%")]),
        Rules("effect NAME at PLACE", "effect (?<name>[^ ]+) at (?<place>[^ ]+)", static (all, words) => [new(all.Effect(words, all.Place(words) is { } place ? $"{place.X},{place.Y},0,-1" : ""))]),
        Rules("effect NAME over レイナ", "effect (?<name>[^ ]+) over <who>", static (all, words) => [new(all.Effect(words, $"0,0,0,{all.Person(words)}"))]),
        Rules("title 「…」", "title (?<below>below )?「(?<text>.+)」",
            static (all, words) => [new($"%T({(words.Has("below") ? "568,320,0,0,1,90,210,30" : "568,240,0,0,1,0,300,46")})%{all.say(words["text"], words.Line)}")]),
        Rules("notice 「…」", "notice (?<later>afterwards )?「(?<text>.+)」",
            static (all, words) => [new($"%T(568,100,0,0,1,{(words["later"].Length > 0 ? 150 : 0)},{(words["later"].Length > 0 ? 240 : 150)},24)%{all.say(words["text"], words.Line)}")]),
        Rules("notice 「…」 over レイナ", "notice 「(?<text>.+)」 over <who>",
            static (all, words) => [new($"%T({all.Person(words)},0,0,0,5,0,90,30)%{all.say(words["text"], words.Line)}")]),
        AtOnce("music NAME", "music <name>", static (all, words) => $"%M0{all.names.FindOrNumber("music", words["name"], words.Line):00}%"),
        AtOnce("sound NAME", "sound <name>", static (all, words) => all.Sound(words)),
        Rules("raw %m0(J)%", "raw (?<text>.+)", static (_, words) => [new(words["text"])]),
    ];

    readonly Job job;
    readonly StoryNames names;
    readonly MapPlaces? map;
    readonly IReadOnlyDictionary<string, int> people;
    readonly Func<string, int, string> say;

    public StageDirections(Job job, StoryNames names, MapPlaces? map, IReadOnlyDictionary<string, int> people, Func<string, int, string> say)
        => (this.job, this.names, this.map, this.people, this.say) = (job, names, map, people, say);

    static Rule Rules(string example, string pattern, Func<StageDirections, Words, IEnumerable<Direction>> write)
    {
        // <who> alone is short for (?<who>…)
        pattern = Regex.Replace(pattern, @"(?<!\?)<(\w+)>", static name
            => $"(?<{name.Groups[1].Value}>{name.Groups[1].Value switch { "who" => "[^ ]+", "way" => "up|down|left|right", "n" => "[0-9]+", _ => ".+?" }})");
        return new(example, new($"^{pattern}$", RegexOptions.CultureInvariant), write);
    }

    static Rule AtOnce(string example, string pattern, Func<StageDirections, Words, string> write)
        => Rules(example, pattern, (all, words) => [new(write(all, words), IsAtOnce: true)]);

    string Sound(Words words)
    {
        const int Jingles = 13; // a script's 1 is the first of them
        var number = names.FindOrNumber("sound", words["name"], words.Line);
        if (number >= 0 && (number == 0 || Glb.GTbl.sample_table.ElementAtOrDefault(Jingles + number) is not { } clip || job.Find($"sounds/{clip.name}.mml").Length == 0))
            job.Problem(words.Line, $"there is no sound {number}: content/sounds/README.md tells which there are, and how to add one");
        return Sound(number);
    }

    /// <summary>Jingles have a channel of their own, for which the music falls silent.</summary>
    static string Sound(int number)
    {
        const int LastJingle = 4, LastOfTwoDigits = 99;
        var channel = number <= LastJingle ? 2 : 1;
        return number <= LastOfTwoDigits ? $"%M{channel}{number:00}%" : $"%M({channel},{number})%";
    }

    /// <summary>What is heard with a balloon.</summary>
    static string SoundOf(string sign)
    {
        const int Surprise = 76, Question = 77, Heart = 78;
        return sign switch { "surprise" => Sound(Surprise), "quest" => Sound(Question), "heart" => Sound(Heart), _ => "" };
    }

    /// <summary>Null for a line that is no direction.</summary>
    public IReadOnlyList<Direction>? Read(StoryLine line)
    {
        foreach (var rule in rules)
            if (rule.Pattern.Match(line.Text) is { Success: true } match)
                return [.. rule.Write(this, new(match, line.Number))];
        return null;
    }

    /// <summary>The way of writing that comes nearest to a line that nobody understands.</summary>
    public static string Nearest(string text, IEnumerable<string> others)
    {
        string[] typed = text.Split(' ');
        return rules.Select(static rule => rule.Example).Concat(others).MinBy(example => Difference(typed, example.Split(' ')))!;
    }

    static double Difference(string[] typed, string[] example)
        => Apart(typed, example) + Apart(example, typed) + Math.Abs(typed.Length - example.Length) * 0.1 + (IsWord(typed[0]) == IsWord(example[0]) ? 0 : 0.5);

    /// <summary>How far the words of one line are from those of another, from 0 to 1.</summary>
    static double Apart(string[] one, string[] other)
        => one.Where(IsWord).Select(word => other.Where(IsWord).Select(near => (double)Spelling.Distance(word, near) / Math.Max(word.Length, near.Length)).DefaultIfEmpty(1).Min()).DefaultIfEmpty().Average();

    /// <summary>Names, numbers and what stands in capitals may be anything.</summary>
    static bool IsWord(string word) => word.All(char.IsAsciiLetterLower);

    // Parts of a line

    static IEnumerable<Direction> Walk(Words words, string commands) => [new(commands, words.Has("on") ? 'k' : 'K')];

    public static int LightOf(string name) => name switch
    {
        "dusk" => MoodLight.Dusk, "night" => MoodLight.Night, "dawn" => MoodLight.Dawn, "darkness" => MoodLight.Darkness, "silence" => MoodLight.Silence, "no shadows" => MoodLight.NoShadows, _ => MoodLight.Day,
    };

    static char Way(string way) => char.ToUpperInvariant(way[0]);

    MapPlace? Place(Words words) => map == null ? null : MapScript.Place(job, map, words["place"], words.Line);

    /// <summary>The scene ends there. Other than by a way out, nobody can travel to that map because of it.</summary>
    string OtherMap(Words words)
    {
        const int PlacesOfMap = 4;
        if (MapScript.FindMap(job, words["map"], words.Line) is not { } other)
            return "";
        var place = MapScript.Place(job, other, words["place"], words.Line);
        // As at doors, the name's number is one more than the map's
        return $"%H({Hensu.MapName},{other.Number + 1})%%t(0x{other.Number * PlacesOfMap:X},X{place.X},Y{place.Y},{Way(words["way"])})%";
    }

    /// <summary>From now on, on the world's map. No place has a name there, since nobody can walk on water.</summary>
    static string Vehicle(Words words)
    {
        var (x, y, isParked) = words["vehicle"] == "a ship" ? (Hensu.ShipX, Hensu.ShipY, Flg.ShipParked) : (Hensu.AirshipX, Hensu.AirshipY, Flg.AirshipParked);
        return $"%H({Unprotect},1)%%H({x},{PixelsOf("x")})%%H({y},{PixelsOf("y")})%%H({Unprotect},0)%%F({isParked},1)%";

        int PixelsOf(string cells) => int.Parse(words[cells], CultureInfo.InvariantCulture) * MapPlaces.CellSize;
    }

    int Picture(Words words) => PictureOf(job, words["look"], words.Line);

    public static int PictureOf(Job job, string name, int line)
    {
        var look = Array.IndexOf(PictureLook.Names, name);
        if (look < 0)
            job.Problem(line, $"the picture can be {string.Join(", ", PictureLook.Names)}, but not '{name}'");
        return look;
    }

    /// <summary>A group of enemies.</summary>
    string Group(Words words)
    {
        const string Groups = "tables/enemies/monster_group_tbl.tsv";
        if (job.TryRead(Groups) != null && int.Parse(words["n"], CultureInfo.InvariantCulture) is var group and not BtlGroup.Chain // whose enemies come from elsewhere
            && new TableFile(job.ReadTable(Groups)).Rows<int>(.., 1, 9).ElementAtOrDefault(group)?.Any(static enemy => enemy >= 0) != true)
            job.Problem(words.Line, $"there are no enemies in group {group}, a row of content/{Groups}");
        return words["n"];
    }

    string Mist(Words words)
    {
        if (map == null || !gameSystem.HasMist(map.Number))
            job.Problem(words.Line, "mist stays on two maps only; for a scene write \"the picture is misty\"");
        return $"%c(MIST={words["mist"] switch { "gone" => 0, "thin" => 1, _ => 2 }})%";
    }

    /// <summary>A place, or somebody.</summary>
    string Goal(Words words)
        => people.TryGetValue(words["place"], out var person) ? $"MC={person}" : Place(words) is { } place ? $"X{place.X},Y{place.Y}" : "";

    int Person(Words words, string which = "who")
    {
        if (people.TryGetValue(words[which], out var number))
            return number;
        job.Problem(words.Line, names.Known("speaker", words[which]) is > 0 and < Hensu.Members ? StandIns.OnlyFollows(words[which])
            : $"nobody called '{words[which]}' is on this map{Spelling.But(words[which], people.Keys)}");
        return 0;
    }

    int Member(Words words)
    {
        var member = names.Find("speaker", words["who"], words.Line);
        if (member >= Hensu.Members)
            job.Problem(words.Line, $"{words["who"]} can never be in the party");
        return member;
    }

    string Quest(Words words)
    {
        var quest = names.Find("quest", words["name"], words.Line);
        var state = words["how"] switch { "begins" => QuestState.UnderWay, "is done" => QuestState.Done, _ => QuestState.Rewarded };
        return $"%F({Flg.Quests + quest},{state})%"
            + (state == QuestState.Done && quest >= QuestNumber.FirstSub ? $"%H({Hensu.SubQuests + quest - QuestNumber.FirstSub},{QuestNumber.AllSteps})%" : "");
    }

    string MenuLine(Words words)
    {
        var goal = StoryGoal.Read(words["goal"]);
        if ((goal == null ? "a goal is written as \"goal レイナ 「南に出て、東へ。／ねこが目じるし。」\"" : goal.Problem) is { } problem)
            job.Problem(words.Line, problem);
        return goal == null ? "" : $"%H({Hensu.Guidance},{names.Find(PlaceNames.Goal, goal.Text, words.Line)})%";
    }

    /// <summary>The news of it waits until the scene has ended.</summary>
    string NewGoods(Words words)
    {
        var shop = names.Find("shop", words["shop"], words.Line);
        if (shop is 0 or > ShopNumbers.FirstOfSmiths and < ShopNumbers.FirstOfOtherThings)
            job.Problem(words.Line, $"nobody can be told of {words["shop"]}: the first shop for items always has the same goods, and of smiths only those of content/tables/texts/smith_name_tbl.tsv have a name");
        return $"%H({Hensu.NoticeShop},{shop})%";
    }

    string Effect(Words words, string where) => $"%e({names.FindOrNumber("effect", words["name"], words.Line)},{where})%";

    /// <summary>Each town has three shops: for items, for arms, and for what else there is. "guild" takes coins.</summary>
    IEnumerable<Direction> Shop(Words words)
    {
        const int Buys = 1, Sells = 2, GuildBuys = 7;
        const string General = "ジャンクショップ", Guild = "guild";
        var level = words.Or("n", "0");
        var name = words["shop"];
        var number = name is General or Guild ? 0 : names.Find("shop", name, words.Line);
        var (kind, first) = number switch { >= ShopNumbers.FirstOfOtherThings => (2, ShopNumbers.FirstOfOtherThings), >= ShopNumbers.FirstOfArms => (1, ShopNumbers.FirstOfArms), _ => (0, 0) };
        if (name == General == (level == "0"))
            job.Problem(words.Line, $"{General} needs a level: \"buy at {General} level 3\"; no other shop has one");
        yield return new($"%H({Unprotect},1)%%H({Hensu.ShopKind},{kind})%%H({Hensu.ShopSellKind},{(kind == 1 ? 1 : 0)})%%H({Hensu.ShopNumber},{level})%%H({Unprotect},0)%", IsAtOnce: true);
        yield return new($"\\G(G={MessageGame.Shop},P={(words["how"] == "sell" ? Sells : name == Guild ? GuildBuys : Buys)},F={(name == Guild ? ShopNumbers.Guild : number - first)})");
    }
}
