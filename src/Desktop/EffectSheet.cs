using Valtena.Engine;

namespace Valtena.Desktop;

/// <summary>Plays effects as fast as it goes, and keeps a picture of every fourth frame, numbered by frames.</summary>
static class EffectSheet
{
    /// <summary>The fighters, without the panels around them.</summary>
    static readonly Rect stage = new(0.1f, 0.1f, 0.68f, 0.74f);

    const int Between = 4, MostFrames = 240, LongestWay = 6000;

    /// <summary>Saves the sheet, or one frame of the first effect in full size. Answers why there is none, or null.</summary>
    public static string? Play(Runtime runtime, EffectVisitor visitor, string path, long only)
    {
        visitor.Repeats = false;
        for (var frames = 0; !visitor.IsReady; frames++)
            if (frames == LongestWay)
                return "the fight does not begin";
            else
                runtime.RunFrame(draw: false);
        for (var frames = 0; frames < Between || !visitor.IsOver; frames++)
            runtime.RunFrame(draw: false);
        var sheet = new PictureSheet();
        foreach (var effect in visitor.Effects)
        {
            for (var frames = 0; !visitor.IsReady && frames < LongestWay; frames++)
                runtime.RunFrame(draw: false);
            visitor.Play(effect);
            for (var frames = 0; visitor.IsBeginning && frames < LongestWay; frames++)
                runtime.RunFrame(draw: false);
            if (only < MostFrames)
            {
                for (var frame = 0; frame <= only; frame++)
                    runtime.RunFrame(draw: frame == only);
                File.WriteAllBytes(path, PictureFile.EncodePng(runtime.Backend.ReadBack(runtime.Display.Frame)));
                return null;
            }
            for (var frame = 0; frame < MostFrames && (frame < Between || !visitor.IsOver); frame++)
            {
                var isShown = frame % Between == 0;
                runtime.RunFrame(isShown);
                if (isShown)
                    sheet.Add(runtime.Backend.ReadBack(runtime.Display.Frame), frame, stage);
            }
        }
        sheet.Save(path);
        return null;
    }
}
