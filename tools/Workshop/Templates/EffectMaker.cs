using Valtena.Engine.Templates;

namespace Valtena.Workshop.Templates;

/// <summary>content/templates/effects/numbers.list becomes a template for each number: the look with its settings.</summary>
public sealed class EffectMaker : IMaker
{
    public int Version => ComponentKind.Fingerprint + MakerCode.Print(typeof(EffectMaker));

    public string Sources => EffectEntry.File;

    public void Make(Job job)
    {
        foreach (var entry in EffectEntry.Read(job.ReadText(), job.Problem))
        {
            var own = $"templates/{entry.Path}.xml";
            var files = new TemplateFiles(job);
            var source = new TemplateSource(file => file == own ? entry.Xml : files.Read(file));
            var template = source.Read(entry.Path);
            if (files.MissingLook is { } look)
            {
                job.Note($"content/{job.Source}:{entry.Line}: effect {entry.Number} is not shown, there is no file content/{look}");
                continue;
            }
            foreach (var problem in source.Problems)
                if (problem.File == own)
                    job.Problem(entry.Line, problem.Message);
                else if (!TemplateMaker.IsFoundAlone(problem, job))
                    job.Problem(problem.File, problem.Line, problem.Message);
            TemplateMaker.CheckClips(source, job, own, entry.Line);
            if (source.Problems.Count == 0)
                job.Write($"templates/{entry.Path}.bytes", template.ToBytes());
        }
    }
}
