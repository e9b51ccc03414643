using System.Numerics;
using Valtena.Engine;

namespace RoREZ.Elements;

/// <summary>Has a part of a screen pop up from nothing.</summary>
sealed class PopIn(SceneObject part)
{
    /// <summary>Frames until it has grown to its size.</summary>
    const int GrowsFor = 30;

    int age = GrowsFor + 1;

    public void Begin()
    {
        age = 0;
        Run();
    }

    /// <summary>Once a frame: fast at first, then slower.</summary>
    public void Run()
    {
        if (age <= GrowsFor)
            part.Transform.LocalScale = new Vector3(1 - MathF.Pow(1 - age++ / (float)GrowsFor, 5));
    }
}
