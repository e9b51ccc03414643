using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Operations on scene objects that screens and elements share.</summary>
public static class ObjectUtility
{
    /// <summary>A new tree from a template, at the origin. Answers its component of that kind, if it has one.</summary>
    public static T? Create<T>(ScreenTemplate template) where T : Component => template.Create()?.Get<T>();

    public static T? Create<T>(string path) where T : Component => new ScreenTemplate(path).Create()?.Get<T>();

    /// <summary>Copies an object below a parent, at the place on the screen where the original is.</summary>
    public static SceneObject CopyObject(SceneObject objBase, SceneObject parent, string name)
    {
        var copy = objBase.Copy(objBase.Parent);
        copy.Name = name;
        copy.SetParent(parent, keepWorldPlace: true);
        copy.Transform.LocalPosition = copy.Transform.LocalPosition with { Z = 0 };
        copy.Transform.LocalScale = Vector3.One;
        if (copy.Get<UiRect>() is { } rect)
            rect.LocalScale = Vector2.One;
        return copy;
    }

    /// <summary>They go at the end of the frame.</summary>
    public static void DeleteAllChildren(SceneObject obj)
    {
        foreach (var child in obj.Children)
            child.Destroy();
    }

    /// <summary>The first object of that name below another, depth first.</summary>
    public static SceneObject? FindDeepChild(SceneObject parent, string name) => parent.FindDeep(name);

    public static void SetLayerRecursively(SceneObject obj, int layer) => obj.SetLayerOfTree(layer);

    /// <summary>A new picture in the middle of its parent.</summary>
    public static UiImage AddImage(SceneObject parent, string name, Sprite? sprite, float width, float height)
    {
        var image = new SceneObject(name, parent) { Layer = parent.Layer }.Add<UiImage>();
        image.Rect.SizeDelta = new Vector2(width, height);
        image.Rect.LocalPosition = default;
        image.Sprite = sprite;
        return image;
    }

    public static Vector3 EaseInOut(Vector3 aStart, Vector3 aEnd, float aCount, float aTime) => uGUIObject.EaseInOut(aStart, aEnd, aCount, aTime);
}
