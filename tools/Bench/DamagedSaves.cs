using System.Diagnostics;
using System.Runtime.InteropServices;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class DamagedSaves : IMeasure
{
    public static string About => """
        loads and plays saved games with numbers that no game can have, and names those that end it
        SAVES=2000 tries as many, SAVES=41-43 only these again
        """;

    const int Usual = 100, Damages = 25, Frames = 1500, Slot = 0;

    static readonly string[] places = ["katze:inn-desk", "zomer-mine:outside", "small-house:house"];

    /// <param name="List">Hensu for a variable, Flg for a flag, SysByte for a byte of what all games share.</param>
    readonly record struct Damage(Type List, int Number, short Value)
    {
        public override string ToString()
        {
            var number = Number;
            var use = SavedNumbers.Of(List).First(use => use.Has(number));
            return $"{List.Name}.{use.Name} + {Number - use.First} ({Number}) = {Value}";
        }
    }

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    (sbyte[] Flags, short[] Variables, byte[] System)[] good = [];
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
        (Type List, SavedNumbers.Use[] Uses)[] lists = [.. new[] { typeof(Hensu), typeof(Hensu), typeof(Flg), typeof(SysByte) }.Select(static list => (list, SavedNumbers.Of(list).ToArray()))];
        short[] values = [-1, short.MinValue, short.MaxValue, 100, 127, -128, 999];
        var damages = new List<Damage>();
        while (damages.Count < Damages)
        {
            var (list, uses) = lists[random.Next(lists.Length)];
            var use = uses[random.Next(uses.Length)];
            var value = random.Next(3) == 0 ? (short)random.Next(300) : random.Next(2) == 0 ? (short)random.Next(65536) : values[random.Next(values.Length)];
            if (use.Name is nameof(Hensu.Party) or nameof(Hensu.Formation))
                value = (short)random.Next(-1, 8);
            var damage = new Damage(list, use.First + random.Next(use.Places), list == typeof(Hensu) ? value : (sbyte)value);
            if (use.Name is not (nameof(Hensu.Level) or nameof(Hensu.Map)) && !damages.Exists(other => other.Number == damage.Number && other.List == list))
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

    (sbyte[] Flags, short[] Variables, byte[] System) SaveAt(string place)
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
        return ([.. app.mem_flg], [.. app.mem_hensu], MemoryMarshal.AsBytes(app.sys_save.AsSpan(0, gameSystem.GameLib.SystemRecordLength)).ToArray());
    }

    string? Play(int seed, Damage[] damages)
    {
        var save = good[seed % good.Length];
        var (flags, variables, system, body) = (save.Flags.ToArray(), save.Variables.ToArray(), save.System.ToArray(), new sbyte[SaveBody.Length]);
        foreach (var damage in damages)
            if (damage.List == typeof(Hensu))
                variables[damage.Number] = damage.Value;
            else if (damage.List == typeof(Flg))
                flags[damage.Number] = (sbyte)damage.Value;
            else
                system[damage.Number] = (byte)damage.Value;
        SaveBody.Pack(flags, variables, body);
        File.WriteAllBytes(Path.Combine(folder, gameSystem.RecordName(gameSystem.FirstSlotRecord + Slot)), MemoryMarshal.AsBytes(body.AsSpan()));
        File.WriteAllBytes(Path.Combine(folder, gameSystem.RecordName(gameSystem.SystemRecord)), system);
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
