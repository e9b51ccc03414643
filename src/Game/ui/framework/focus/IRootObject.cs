using Valtena.Engine;

namespace RoREZ;

/// <summary>Something with an object of its own on a screen.</summary>
public interface IRootObject
{
    SceneObject Root { get; set; }
}
