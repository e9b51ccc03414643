using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Templates;

/// <summary>A template that was read once: kinds and values are found, so that building a tree only sets them.</summary>
sealed class Blueprint
{
    readonly record struct Setting(ComponentField Field, object Value);

    /// <summary>A field that holds another object of the template, or a component on it.</summary>
    readonly record struct Link(ComponentField Field, int Target);

    sealed record Part(ComponentKind Kind)
    {
        public readonly List<Setting> Settings = [];
        public readonly List<Setting> Sprites = [];
        public readonly List<Link> Links = [];
    }

    sealed record Node(string Name, int Parent, bool IsActive)
    {
        public readonly List<Part> Parts = [];
        public Vector3? Place, Turn, Scale;
        public int? Layer;
    }

    readonly string path;
    readonly List<Node> nodes = [];

    public Blueprint(string path, TemplateData data)
    {
        this.path = path;
        for (var i = 0; i < data.Nodes.Count; i++)
        {
            var source = data.Nodes[i];
            var node = new Node(source.Name, source.Parent, source.IsActive);
            nodes.Add(node);
            foreach (var part in source.Parts)
                if (part.Kind == TemplateSource.ObjectPart)
                    ReadObject(node, part);
                else if (ComponentKind.Find(part.Kind) is { } kind)
                    node.Parts.Add(Read(kind, part, data, i));
                else
                    Log.Once($"Template {path}: there is no component '{part.Kind}'");
        }
    }

    static void ReadObject(Node node, TemplatePart part)
    {
        foreach (var (field, value) in part.Fields)
            switch (field)
            {
                case "place":
                    node.Place = (Vector3?)FieldValue.Parse(typeof(Vector3), value);
                    break;
                case "turn":
                    node.Turn = (Vector3?)FieldValue.Parse(typeof(Vector3), value);
                    break;
                case "scale":
                    node.Scale = (Vector3?)FieldValue.Parse(typeof(Vector3), value);
                    break;
                case "layer":
                    node.Layer = (int?)FieldValue.Parse(typeof(int), value);
                    break;
            }
    }

    Part Read(ComponentKind kind, TemplatePart source, TemplateData data, int node)
    {
        var part = new Part(kind);
        foreach (var (name, text) in source.Fields)
        {
            if (kind.FindField(name) is not { } field)
                Log.Once($"Template {path}: {kind.Name} has no '{name}'");
            else if (field.IsSprite)
                part.Sprites.Add(new Setting(field, text));
            else if (field.IsReference)
            {
                if (data.Find(node, text) is var target and >= 0)
                    part.Links.Add(new Link(field, target));
                else
                    Log.Once($"Template {path}: there is no '{text}' near '{data.Nodes[node].Name}'");
            }
            else if (field.Parse(text) is { } value)
                part.Settings.Add(new Setting(field, value));
            else
                Log.Once($"Template {path}: '{text}' does not fit {kind.Name} {name}");
        }
        return part;
    }

    public SceneObject Create(TemplateStore store, SceneObject? parent)
    {
        var root = Build(store, parent);
        root.Active = nodes[0].IsActive;
        return root;
    }

    /// <summary>The whole tree, not active yet.</summary>
    public SceneObject Build(TemplateStore store, SceneObject? parent)
    {
        var objects = new SceneObject[nodes.Count];
        var components = new List<(Part Part, Component Component)>();
        for (var i = 0; i < nodes.Count; i++)
        {
            var node = nodes[i];
            var above = i == 0 ? parent : objects[node.Parent];
            // Nothing is enabled before all fields are set.
            var made = objects[i] = new SceneObject(node.Name, above) { Active = i > 0 && node.IsActive, Layer = node.Layer ?? above?.Layer ?? 0 };
            Place(made, node);
            foreach (var part in node.Parts)
            {
                var component = made.Add(part.Kind.Make());
                components.Add((part, component));
                foreach (var (field, value) in part.Settings)
                    field.Set(component, value);
                foreach (var (field, name) in part.Sprites)
                    field.Set(component, store.SpriteSource((string)name) ?? SheetSprites.Nothing);
            }
        }
        foreach (var (part, component) in components)
            foreach (var (field, target) in part.Links)
                field.Set(component, Wanted(field.Type, objects[target]));
        var root = objects[0];
        if (root.Rect != null)
            UiMapper.Of(root);
        return root;
    }

    static void Place(SceneObject made, Node node)
    {
        if (node.Place is { } place)
            made.Transform.LocalPosition = place;
        if (node.Turn is { } turn)
            made.Transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y * MathF.PI / 180, turn.X * MathF.PI / 180, turn.Z * MathF.PI / 180);
        if (node.Scale is { } scale)
            made.Transform.LocalScale = scale;
    }

    static object? Wanted(Type type, SceneObject target)
    {
        if (type == typeof(SceneObject))
            return target;
        foreach (var component in target.Components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }
}
