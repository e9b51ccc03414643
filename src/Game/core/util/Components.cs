using System.Numerics;
using System.Reflection;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Objects of the screen made from templates, and the curve on which they glide.</summary>
public static class uGUIObject
{
    /// <summary>Where templates are looked up. The start of the game sets it.</summary>
    public static TemplateStore? Templates { get; set; }

    /// <summary>The place after <paramref name="count"/> of <paramref name="time"/> steps, slow at both ends.</summary>
    public static Vector3 EaseInOut(Vector3 start, Vector3 end, float count, float time)
    {
        var t = count < time ? count / time : 1;
        var share = t * t * (3 - 2 * t);
        return end * share + start * (1 - share);
    }

    /// <summary>Copies a template object to the origin and answers the copy's component of that kind, if it has one.</summary>
    public static T? Create<T>(SceneObject obj) where T : Component => PutAtOrigin(obj.Copy()).Get<T>();

    /// <summary>The same with a template of the resources. Null when there is none of that path.</summary>
    public static T? Create<T>(string path) where T : Component
        => Templates?.Create(path) is { } made ? PutAtOrigin(made).Get<T>() : null;

    static SceneObject PutAtOrigin(SceneObject thing)
    {
        thing.Transform.LocalPosition = Vector3.Zero;
        thing.Transform.LocalRotation = Quaternion.Identity;
        return thing;
    }
}

public static class ComponentUtility
{
    /// <summary>Takes the public fields and read-write properties over that the kind <typeparamref name="T"/> has, all but the name.</summary>
    public static T CopyFrom<T>(this T target, T other) where T : Component
    {
        foreach (var field in Members<T>.Fields)
            field.SetValue(target, field.GetValue(other));
        foreach (var property in Members<T>.Properties)
            property.SetValue(target, property.GetValue(other));
        return target;
    }

    /// <summary>Puts a component on an object that is like another one.</summary>
    public static T AddComponent<T>(this SceneObject obj, T other) where T : Component, new() => obj.Add<T>().CopyFrom(other);

    static class Members<T>
    {
        public static readonly FieldInfo[] Fields = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(static field => !field.IsInitOnly).ToArray();

        public static readonly PropertyInfo[] Properties = typeof(T).GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(static property => property.GetMethod?.IsPublic == true && property.SetMethod?.IsPublic == true
                && property.GetIndexParameters().Length == 0 && property.Name != nameof(Component.Name)).ToArray();
    }
}
