using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Workshop.Templates;

/// <summary>Screens, effects and battle figures: content/templates/**.xml become templates/** with fragments and styles worked in.</summary>
public sealed class TemplateMaker : IMaker
{
    /// <summary>The game's own components make themselves known when its module is first used: that must be before many threads ask for them.</summary>
    static TemplateMaker() => RuntimeHelpers.RunModuleConstructor(typeof(gameSystem).Module.ModuleHandle);

    public int Version => ComponentKind.Fingerprint + MakerCode.Print(typeof(TemplateMaker));

    public string Sources => "templates/**/*.xml";

    public void Make(Job job)
    {
        var files = new TemplateFiles(job);
        var source = new TemplateSource(files.Read);
        var path = job.Source["templates/".Length..^".xml".Length];
        var template = source.Read(path);
        if (files.MissingLook != null && TemplateFiles.IsLook(job.Source))
            return; // EffectMaker tells which effects are not shown
        foreach (var problem in source.Problems)
            if (problem.File == job.Source || !IsFoundAlone(problem, job))
                job.Problem(problem.File, problem.Line, problem.Message);
        CheckSprites(source, files, job);
        CheckClips(source, job, job.Source, 0);
        if (source.Problems.Count == 0 && template.Nodes.Count > 0)
            job.Write($"templates/{path}.bytes", template.ToBytes());
    }

    /// <summary>What is wrong in a fragment itself is told once, not by every screen that includes it.</summary>
    internal static bool IsFoundAlone(TemplateProblem problem, Job job)
    {
        var alone = new TemplateSource(new TemplateFiles(job).Read);
        alone.Read(problem.File["templates/".Length..^".xml".Length]);
        return alone.Problems.Contains(problem);
    }

    /// <param name="line">Where the file stands in the job's source; 0 when it is the source.</param>
    internal static void CheckClips(TemplateSource source, Job job, string file, int line)
    {
        foreach (var clip in source.Clips)
            if (clip.File == file && !job.Find("sounds/*.mml").Contains($"sounds/{clip.Clip}.mml"))
                job.Problem(line > 0 ? line : clip.Line, $"there is no sound '{clip.Clip}', content/sounds/{clip.Clip}.mml");
    }

    /// <summary>Names must be on their sheet. Numbers may have no picture yet: the game then shows none.</summary>
    static void CheckSprites(TemplateSource source, TemplateFiles files, Job job)
    {
        foreach (var (sprite, file, line) in source.Sprites)
        {
            var slash = sprite.LastIndexOf('/');
            if (sprite.Contains(':') || file != job.Source)
                continue;
            var sheet = $"art/sheets/{sprite[..Math.Max(slash, 0)]}.sheet";
            var pictures = files.Read(sheet)?.Split('\n').Select(static entry => entry.Split('\t', ' ')[0]).Where(static name => name.Length > 0).ToArray();
            if (pictures?.Contains(sprite[(slash + 1)..]) != true)
                job.Problem(file, line, $"there is no picture '{sprite}'{(pictures == null ? "; one is written as SHEET/NAME, with a sheet of content/art/sheets" : Spelling.But(sprite[(slash + 1)..], pictures))}");
        }
    }
}
