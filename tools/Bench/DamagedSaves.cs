using System.Diagnostics;
using System.Runtime.InteropServices;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>
/// Saved games with numbers that no game can have, loaded and played for a while. SAVES=2000 ./bench DamagedSaves tries as many, SAVES=41-43
/// only these again. When one ends the game, the numbers that it takes are named.
/// </summary>
sealed class DamagedSaves : IMeasure
{
    const int Usual = 100, Damages = 25, Frames = 1500, Slot = 0;

    static readonly string[] places = ["katze:inn-desk", "zomer-mine:outside", "small-house:house"];

    /// <summary>A number of a saved game: a variable, or a flag.</summary>
    readonly record struct Damage(bool IsFlag, int Number, short Value)
    {
        public override string ToString()
        {
            var number = Number;
            var use = SavedNumbers.Of(IsFlag ? typeof(Flg) : typeof(Hensu)).FirstOrDefault(use => use.Has(number));
            return $"{(IsFlag ? "flag" : "variable")} {Number} ({(use == null ? "unused" : $"{use.Name} + {Number - use.First}")}) = {Value}";
        }
    }

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    (sbyte[] Flags, short[] Variables)[] good = [];
    int refused;

    public void Run()
    {
        var range = (Environment.GetEnvironmentVariable("SAVES") ?? $"{Usual}").Split('-');
        var (first, end) = range.Length > 1 ? (int.Parse(range[0]), int.Parse(range[1]) + 1) : (0, int.Parse(range[0]));
        Log.IsStrict = true;
        good = [.. places.Select(SaveAt)];
        var (problems, start) = (0, Stopwatch.GetTimestamp());
        for (var seed = first; seed < end; seed++)
        {
            var damages = Choose(new Random(seed));
            if (Play(seed, damages) is not { } problem)
                continue;
            problems++;
            while (Half(seed, damages) is { } half)
                (damages, problem) = half;
            Console.WriteLine($"seed {seed}: {string.Join(", ", damages)}\n{problem}");
        }
        Console.WriteLine($"{end - first} saved games with {Damages} wrong numbers each, {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s, {refused} refused, {problems} ended the game");
        Log.IsStrict = false;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The part of the damage that is enough.</summary>
    (Damage[] Damages, string Problem)? Half(int seed, Damage[] damages)
    {
        for (var parts = 2; parts <= damages.Length; parts *= 2)
            for (var part = 0; part < parts; part++)
            {
                var some = damages.Where((_, i) => i % parts == part).ToArray();
                if (some.Length < damages.Length && Play(seed, some) is { } problem)
                    return (some, problem);
                if (parts > 2 && Play(seed, [.. damages.Except(some)]) is { } otherProblem)
                    return ([.. damages.Except(some)], otherProblem);
            }
        return null;
    }

    static Damage[] Choose(Random random)
    {
        var uses = (Flags: SavedNumbers.Of(typeof(Flg)).ToArray(), Variables: SavedNumbers.Of(typeof(Hensu)).ToArray());
        short[] values = [-1, short.MinValue, short.MaxValue, 100, 127, -128, 999];
        var damages = new List<Damage>();
        while (damages.Count < Damages)
        {
            var isFlag = random.Next(4) == 0;
            var use = (isFlag ? uses.Flags : uses.Variables) is var list ? list[random.Next(list.Length)] : null!;
            var value = random.Next(3) == 0 ? (short)random.Next(300) : random.Next(2) == 0 ? (short)random.Next(65536) : values[random.Next(values.Length)];
            if (!isFlag && use.First is Hensu.Party or Hensu.Formation)
                value = (short)random.Next(-1, 8);
            var damage = new Damage(isFlag, use.First + random.Next(use.Places), isFlag ? (sbyte)value : value);
            if (!damages.Exists(other => other.Number == damage.Number && other.IsFlag == isFlag) && (isFlag || use.First is not (Hensu.Level or Hensu.Map)))
                damages.Add(damage);
        }
        return [.. damages];
    }

    Runtime Start()
    {
        Statics.ResetAll();
        var runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder));
        runtime.Clock.Now = () => new DateTime(2026, 4, 1).AddSeconds(runtime.Clock.SinceStart);
        runtime.GoToTitle();
        return runtime;
    }

    (sbyte[] Flags, short[] Variables) SaveAt(string place)
    {
        using var runtime = Start();
        var core = Glb.Wk.game_system;
        var visit = PlaceVisit.Find(runtime.Resources, place).Visit!;
        core.BeginAt(core.gameLibWork, visit);
        ExampleParty.Fill(core);
        var app = core.gameLibWork;
        (app.scr_hensu[Hensu.Story], app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName]) = (30, (short)visit.Map, (short)visit.Map);
        runtime.StepUntil(Pha.Field);
        for (var frame = 0; frame < 60; frame++)
            runtime.RunFrame(draw: false);
        Bridge.SaveLoad.Save(Slot);
        return ([.. app.mem_flg], [.. app.mem_hensu]);
    }

    string? Play(int seed, Damage[] damages)
    {
        var save = good[seed % good.Length];
        var (flags, variables, body) = (save.Flags.ToArray(), save.Variables.ToArray(), new sbyte[SaveBody.Length]);
        foreach (var damage in damages)
            if (damage.IsFlag)
                flags[damage.Number] = (sbyte)damage.Value;
            else
                variables[damage.Number] = damage.Value;
        SaveBody.Pack(flags, variables, body);
        File.WriteAllBytes(Path.Combine(folder, gameSystem.RecordName(gameSystem.FirstSlotRecord + Slot)), MemoryMarshal.AsBytes(body.AsSpan()));
        try
        {
            using var runtime = Start();
            Bridge.SaveLoad.Initinfo();
            if (!Bridge.SaveLoad.Load(Slot))
            {
                refused++;
                return null;
            }
            var hands = new RandomHands(new Random(seed));
            for (var frame = 0; frame < Frames; frame++)
            {
                if (frame > 100)
                    hands.Act(runtime);
                runtime.RunFrame(draw: frame % 8 == 0);
            }
            return null;
        }
        catch (Exception problem)
        {
            return string.Join('\n', problem.ToString().Split('\n').Take(8));
        }
    }
}
