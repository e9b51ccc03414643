using System.Globalization;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>
/// Plays effects over and over in a fight that waits for a command. Changed files of effects are read anew. Keys: 1 to 3 the battle's speed,
/// F2 the other side, F3 the next target, F4 the next effect.
/// </summary>
public sealed class EffectVisitor : Component
{
    const int Pause = 30, Looks = 20, TriedNumber = 2999, FirstSkill = 5100;

    /// <summary>What a member can do, by the place of its command from above. They stand for effects below 0.</summary>
    static readonly string[] deeds = ["attack", "magic"];

    readonly List<int> effects = [];
    EffectFiles? files;
    string[] wanted = [];
    int next, target, quiet, waits, firstAtParty;
    int deed = -1, down;
    bool isAtParty;

    static gameSystem Core => Wk.game_system;

    /// <summary>The fight waits for a command: effects can be seen.</summary>
    public bool IsReady => waits > Pause;

    public IReadOnlyList<int> Effects => effects;

    /// <summary>It begins them by itself.</summary>
    public bool Repeats { get; set; } = true;

    /// <summary>Nothing is left of the last one.</summary>
    public bool IsOver => deed < 0 && Core.gameLibWork.btl_pha is not (BtlPha.Action or BtlPha.ActionEnd or BtlPha.ActionWait or BtlPha.Commit) && Core.req_efe_idx == 0
        && !Runtime.Current.Scene.RootObjects.Any(static seen => seen.Active && seen.Get<EffectControl>() is { Stays: false });

    /// <summary>It is still on its way to what shall be seen.</summary>
    public bool IsBeginning => deed >= 0;

    /// <summary>Numbers of effects, or names of looks; from 5100 on whole skills, and their user acts. "party" before those that are meant for the
    /// party, "attack" and "magic" for what the member does whose turn it is. Answers what is wrong, or null.</summary>
    public string? Show(string effectsOrLooks)
    {
        wanted = effectsOrLooks.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        firstAtParty = Array.IndexOf(wanted, "party") is >= 0 and var first ? first : wanted.Length;
        wanted = [.. wanted.Where(static word => word != "party")];
        files = EffectFiles.Find(Runtime.Current.Resources.Folder);
        return ReadFiles();
    }

    string? ReadFiles()
    {
        effects.Clear();
        foreach (var word in wanted)
            if (Array.IndexOf(deeds, word) is >= 0 and var place)
                effects.Add(~place);
            else if (int.TryParse(word, CultureInfo.InvariantCulture, out var number))
                effects.Add(number);
            else
                effects.Add(TriedNumber - effects.Count);
        var tried = wanted.Zip(effects).Where(static pair => pair.Second is > TriedNumber - Looks and <= TriedNumber && !char.IsDigit(pair.First[0]))
            .Select(static pair => new EffectEntry(pair.Second, pair.First, [], 0));
        return files?.Read(uGUIObject.Templates!, tried);
    }

    protected override void OnFrame()
    {
        if (Wk.game_system?.gameLibWork is { gamPha: Pha.Field } app)
            BringHeroes(app);
        waits = Wk.game_system?.gameLibWork is { gamPha: Pha.Battle, btl_pha: BtlPha.Command } fight && Core.IsBtlPlayer(fight, Core.GetActQueHeadChara(fight)) ? waits + 1 : 0;
        if (deed >= 0)
            ChooseDeed();
        if (!IsReady || deed >= 0)
            return;
        if (files?.HaveChanged() == true)
        {
            if (ReadFiles() is { } problem)
                Console.Error.WriteLine(problem);
            Core.ReadEffectsAnew(Core.gameLibWork);
        }
        TakeKeys(Runtime.Current.Input);
        quiet = IsOver ? quiet + 1 : 0;
        if (Repeats && effects.Count > 0 && quiet > Pause)
            Play(effects[next % effects.Count]);
    }

    void TakeKeys(InputState input)
    {
        for (var speed = 1; speed <= 3; speed++)
            if (input.WasPressed(Key.Digit0 + speed))
                Core.ply_speed = speed;
        isAtParty ^= input.WasPressed(Key.F2);
        target += input.WasPressed(Key.F3) ? 1 : 0;
        next += input.WasPressed(Key.F4) ? 1 : 0;
    }

    /// <summary>Goes down to the command and confirms everything that is asked, as a player does.</summary>
    void ChooseDeed()
    {
        const int Between = 16, Held = 4;
        var now = (int)(Runtime.Current.Clock.Frame % Between);
        if (now is 0 or Held)
            Runtime.Current.Input.Post(InputEvent.OfKey(down < deed ? Key.Down : Key.Enter, now == 0));
        down += now == Held ? 1 : 0;
        if (Core.gameLibWork.btl_pha == BtlPha.Action)
            deed = -1;
    }

    /// <summary>Whoever has one of the skills that shall be seen fights instead of somebody else.</summary>
    void BringHeroes(gameSystem.GameLib app)
    {
        const int Fighters = 3;
        var heroes = effects.Select(static effect => HeroOf(effect - FirstSkill)).Where(hero => hero >= 0 && Array.IndexOf(app.scr_hensu, (short)hero, Hensu.Party, Hensu.PartySlots) >= 0)
            .Distinct().Take(Fighters).ToArray();
        foreach (var hero in heroes)
        {
            var fighters = Enumerable.Range(0, Fighters).Select(place => Core.GetCharaID(app, place)).ToArray();
            if (fighters.Contains(hero))
                continue;
            var other = fighters.First(fighter => !heroes.Contains(fighter));
            foreach (var list in (ReadOnlySpan<int>)[Hensu.Party, Hensu.Formation])
                Swap(Array.IndexOf(app.scr_hensu, (short)hero, list, Hensu.PartySlots), Array.IndexOf(app.scr_hensu, (short)other, list, Hensu.PartySlots));
            Swap(Hensu.Row + hero, Hensu.Row + other);
            Swap(Hensu.Column + hero, Hensu.Column + other);
        }

        void Swap(int one, int other) => (app.scr_hensu[one], app.scr_hensu[other]) = (app.scr_hensu[other], app.scr_hensu[one]);
    }

    /// <summary>The character who alone learns a skill; -1 for those of others.</summary>
    static int HeroOf(int skill)
    {
        const int First = 81, OfEach = 7, Heroes = 6;
        return skill is >= First and < First + OfEach * Heroes ? (skill - First) / OfEach : -1;
    }

    /// <summary>Has somebody use a skill at once, whether or not he knows it.</summary>
    static void Use(gameSystem.GameLib app, int skill, int user, int target)
    {
        const int BringsItsSkill = 16, CostsNothing = 128, Ranks = 8 * 6, Highest = 99;
        app.scr_hensu.AsSpan(Hensu.ElementRank, Ranks).Fill(Highest);
        for (var member = 0; member < app.btl_ply_max; member++)
            if (app.btl_chr_hp[member] > 0 && Core.GetCharaID(app, member) == HeroOf(skill))
                user = member;
        if (Core.IsSupportTypeSkill(skill))
            target = user;
        app.actionUnderWay = new(user, BringsItsSkill | CostsNothing, skill, target, app.btl_chr_area[target]);
        app.BtlActionQueDataList.Insert(0, app.actionUnderWay);
    }

    /// <summary>Plays an effect on the chosen target, from the first member or enemy.</summary>
    public void Play(int effect)
    {
        if (effect < 0)
        {
            (deed, down) = (~effect, 0);
            return;
        }
        var app = Core.gameLibWork;
        int[] party = [.. Living(0, app.btl_ply_max)], enemies = [.. Living(app.btl_ply_max, app.btl_chr_max)];
        var (from, at) = isAtParty != (effects.IndexOf(effect) >= firstAtParty) ? (enemies, party) : (party, enemies);
        if (from.Length == 0 || at.Length == 0)
            return;
        quiet = 0;
        if (effect >= FirstSkill)
        {
            Use(app, effect - FirstSkill, from[0], at[target % at.Length]);
            return;
        }
        if (Core.PoolEffectSet(app, effect)?.Transform.LocalScale.Y < 0)
        {
            Core.EffectRequest2D(effect, VirtualScreen.Width / 2, VirtualScreen.Height / 2, Layer.Effects, true); // made for the flat screen
            return;
        }
        var aim = at[target % at.Length];
        app.area_check = (sbyte)app.btl_chr_area[aim];
        Array.Fill(Core.shared_data.one_draw_efe_idx, (short)-1);
        Core.BtlEffectRequestInit(app, from[0]);
        Core.efe_pos_set(app, aim, 0);
        if (Core.EffectWork(effect) is { hoseiType: > EffectHoseiType.Foot } work)
        {
            var place = app.efe_pos;
            Core.pos_mov_efe_set(app, work.hoseiType, app.area_check, ref place);
            Core.efe_req(app, effect, place, aim + 1, 0, 1);
        }
        else
            Core.effect_request(app, effect, aim + 1, 0, app.area_check, 1, 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);

        IEnumerable<int> Living(int first, int end) => Enumerable.Range(first, end - first).Where(fighter => app.btl_chr_hp[fighter] > 0);
    }
}

/// <summary>The files in which effects are written, for those who write them.</summary>
sealed class EffectFiles(string content)
{
    const int FramesBetween = 20;

    DateTime read;
    int frames;

    /// <summary>The content above the game's resources, or above the current folder when it was built elsewhere; null in a finished game.</summary>
    public static EffectFiles? Find(string resources)
    {
        foreach (var start in (string[])[resources, Environment.CurrentDirectory])
            for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
                if (Path.Combine(folder.FullName, "content") is var content && File.Exists(Path.Combine(content, EffectEntry.File)))
                    return new(content);
        return null;
    }

    public bool HaveChanged() => ++frames % FramesBetween == 0 && LastChange() > read;

    DateTime LastChange() => Directory.EnumerateFiles(Path.GetDirectoryName(Path.Combine(content, EffectEntry.File))!).Max(File.GetLastWriteTimeUtc);

    /// <summary>Puts all effects into the store, and some that are only tried. Answers what is wrong, or null.</summary>
    public string? Read(TemplateStore templates, IEnumerable<EffectEntry> tried)
    {
        read = LastChange();
        var problems = new List<string>();
        foreach (var entry in EffectEntry.Read(ReadText(EffectEntry.File)!, (line, message) => problems.Add($"content/{EffectEntry.File}:{line}: {message}")).Concat(tried))
            try
            {
                templates.Add(entry.Path, entry.Xml, ReadText);
            }
            catch (FormatException problem)
            {
                problems.Add(problem.Message);
            }
        return problems.Count == 0 ? null : string.Join('\n', problems.Distinct());
    }

    string? ReadText(string file) => Path.Combine(content, file) is var path && File.Exists(path) ? File.ReadAllText(path) : null;
}
