using System.Globalization;
using GDATA;
using Valtena.Game.Data;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Data;

/// <summary>Tables name what is drawn or composed elsewhere: enemies in their colours, battle grounds, tunes. Tells what is missing there.</summary>
public sealed class TableNames : IMaker
{
    const string Tables = "tables/**/*.tsv", Enemies = "art/battle/enemies/", Grounds = "art/back/", Tunes = "sounds/";

    public string Sources => "";

    public void Make(Job job)
    {
        foreach (var table in job.Find(Tables))
            job.ReadBytes(table);
        try
        {
            TableStore.Build();
        }
        catch (TableException)
        {
            return; // who packs the tables tells what is wrong with them
        }
        var report = new DataReport();
        CheckEnemies(job, report);
        CheckGrounds(job, report);
        CheckTunes(job, report);
        job.Problems.AddRange(report.Findings);
    }

    static void CheckEnemies(Job job, DataReport report)
    {
        var colors = Drawn(job, Enemies, "models.list").ToDictionary(static row => row.Number, static row => int.Parse(row.Values[2], CultureInfo.InvariantCulture));
        for (var enemy = 0; enemy < GDAT.monster_dat_tbl2.Length; enemy++)
        {
            var (model, color) = (GDAT.monster_dat_tbl2[enemy][0] & 0xFF, GDAT.monster_dat_tbl2[enemy][0] >> 8);
            if (color < 0 || color >= colors.GetValueOrDefault(model))
                report.Add($"monster_dat_tbl2 {enemy}: model {model} is not drawn in colour {color}; content/{Enemies}models.list has all");
        }
    }

    static void CheckGrounds(Job job, DataReport report)
    {
        var drawn = Drawn(job, Grounds, "stages.list").Select(static row => row.Number).ToHashSet();
        for (var map = 0; map < GDAT.btl_btbg_tbl.Length; map++)
        {
            Check($"btl_btbg_tbl {map}", GDAT.btl_btbg_tbl[map]);
            for (var pair = 1; pair < GDAT.btl_btbg_chg_tbl[map].Length; pair += 2)
                Check($"btl_btbg_chg_tbl {map}", GDAT.btl_btbg_chg_tbl[map][pair]);
            for (var pair = 1; pair < GDAT.btl_btbg_own_tbl[map].Length; pair += 2)
                Check($"btl_btbg_own_tbl {map}", GDAT.btl_btbg_own_tbl[map][pair]);
        }
        for (var world = 0; world < GDAT.world_default_btl_btbg_tbl.Length; world++)
            Check($"world_default_btl_btbg_tbl {world}", GDAT.world_default_btl_btbg_tbl[world]);
        foreach (var (name, table) in new[] { (nameof(GDAT.world_ptn_btl_btbg_tbl), GDAT.world_ptn_btl_btbg_tbl), (nameof(GDAT.world_ptn_btl_btbg_tbl2), GDAT.world_ptn_btl_btbg_tbl2) })
            foreach (var rule in table.SelectMany(static world => world))
                Check(name, rule[^1]);

        void Check(string place, int ground)
        {
            if (!drawn.Contains(ground))
                report.Add($"{place}: there is no battle ground {ground}; content/{Grounds}stages.list has all");
        }
    }

    static void CheckTunes(Job job, DataReport report)
    {
        var clips = job.Find(Tunes + "bgm_*.mml").Select(static file => Path.GetFileNameWithoutExtension(file)!).ToHashSet();
        for (var map = 0; map < GDAT.map_tune_tbl.Length; map++)
        {
            Check($"map_bgm_tbl {map}", GDAT.map_bgm_tbl[map]);
            if (GDAT.map_tune_tbl[map] is { Length: > 0 } own && !clips.Contains(own))
                report.Add($"map_tune_tbl {map}: there is no tune {own}, content/{Tunes}{own}.mml");
        }
        for (var row = 0; row < GDAT.btl_bgm_bos_tbl.GetLength(0); row++)
            Check($"btl_bgm_bos_tbl {row}", GDAT.btl_bgm_bos_tbl[row, 1]);

        void Check(string place, int music)
        {
            if (Glb.GTbl.sample_table.ElementAtOrDefault(music) is not { } clip || !clips.Contains(clip.name))
                report.Add($"{place}: there is no music {music}");
        }
    }

    /// <summary>The rows of a list of numbers and drawings whose drawing is there.</summary>
    static IEnumerable<(int Number, string[] Values)> Drawn(Job job, string folder, string list)
    {
        var drawings = job.Find(folder + "*.svg");
        foreach (var (line, row) in FigureMaker.Rows(job, folder + list))
            if (drawings.Contains($"{folder}{row[1]}.svg"))
                yield return (int.Parse(row[0], CultureInfo.InvariantCulture), row);
            else
                job.Problem(folder + list, line, $"there is no drawing {row[1]}.svg");
    }
}
