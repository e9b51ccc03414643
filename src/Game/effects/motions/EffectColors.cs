/*
 * Recolours every renderer in an effect's tree through a list of timed steps. Prepare reads the
 * steps, moves them by the start delay and collects the renderers; Step then mixes each renderer
 * from the colour it had when a step began towards the step's own.
 */
using Valtena.Engine;

/// <summary>Lets all pictures of an effect change their colour: <c>0.3 0.2 #ffffff00</c> fades them away.</summary>
public sealed class col_set : EffectPart
{
    readonly record struct Kept(Renderer Renderer, Color[] Colors);

    Kept[] ren = [];
    bool[] fset_flg = [], end_flg = [];

    public string Text { get; set; } = "";

    public ColSet[] c_set = [];

    public record struct ColSet(Color color, float time, float wait)
    {
        public static ColSet Read(StepTable row)
        {
            var (wait, time) = (row.Number(), row.Number());
            return new ColSet(row.Color(), time, wait);
        }
    }

    protected override void Prepare()
    {
        // A new array in either case, so the delay added below does not reach the array that was
        // set before.
        c_set = StepTable.Read(Text, ColSet.Read) ?? [.. c_set];
        (fset_flg, end_flg) = (new bool[c_set.Length], new bool[c_set.Length]);
        for (var i = 0; i < c_set.Length; i++)
            c_set[i].wait += StartDelay;
        var renderers = new List<Renderer>();
        Object.CollectInTree(renderers, includeInactive: true);
        ren = [.. renderers.Select(renderer => new Kept(renderer, new Color[c_set.Length]))];
    }

    protected override void Step()
    {
        for (var i = 0; i < c_set.Length; i++)
        {
            if (end_flg[i] || !IsReached(actTime, c_set[i].wait))
                continue;
            var part = PartOf(actTime, c_set[i].wait, c_set[i].time);
            foreach (var (renderer, colors) in ren)
            {
                // The flag is set only after the loop, so that every renderer keeps its own
                // starting colour.
                if (!fset_flg[i])
                    colors[i] = renderer.Color;
                // With wait 0.3 and time 0.2, part is 0.5 at 0.4 seconds.
                renderer.Color = Color.Mix(colors[i], c_set[i].color, part);
            }
            (fset_flg[i], end_flg[i]) = (true, part >= 1);
        }
    }
}
