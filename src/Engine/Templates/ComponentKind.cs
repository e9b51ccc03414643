using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Text;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Templates;

/// <summary>A settable property of a component. What it takes is asked thousands of times, so it is found once.</summary>
public sealed class ComponentField(PropertyInfo property)
{
    readonly Dictionary<string, object?> values = [];
    Action<Component, object?>? set;

    public Type Type { get; } = property.PropertyType;

    public bool IsSprite { get; } = property.PropertyType == typeof(Sprite);

    /// <summary>Holds another object of the same template, or a component on it.</summary>
    public bool IsReference { get; } = FieldValue.IsReference(property.PropertyType);

    /// <summary>Null when the text does not fit. Equal texts share one value. For the main thread.</summary>
    public object? Parse(string text)
    {
        if (Type == typeof(string))
            return text;
        if (!values.TryGetValue(text, out var value))
            values[text] = value = FieldValue.Parse(Type, text);
        return value;
    }

    public void Set(Component component, object? value) => (set ??= MakeSetter())(component, value);

    /// <summary>One code for all properties of a type. By reflection each would have its own, compiled in the frame that opens a screen.</summary>
    Action<Component, object?> MakeSetter()
        => typeof(ComponentField).GetMethod(nameof(SetterOf), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(property.DeclaringType!, Type).CreateDelegate<Func<MethodInfo, Action<Component, object?>>>()(property.SetMethod!);

    static Action<Component, object?> SetterOf<TComponent, TValue>(MethodInfo method) where TComponent : Component
    {
        var set = method.CreateDelegate<Action<TComponent, TValue?>>();
        return (component, value) => set((TComponent)component, (TValue?)value);
    }
}

/// <summary>
/// A component class under the name by which templates know it. Its fields are the settable public properties:
/// <c>IsHitTarget</c> is written <c>hit-target</c>.
/// </summary>
public sealed class ComponentKind
{
    static readonly Dictionary<string, ComponentKind> known = [];

    readonly Dictionary<string, ComponentField> fields = [];
    readonly Func<Component> make;

    static ComponentKind()
    {
        Register<UiRect>("rect");
        Register<UiImage>("image");
        Register<UiText>("text");
        Register<UiButtonPart>("button");
        Register<UiGroup>("group");
        Register<UiMask>("mask");
        Register<UiLayout>("layout");
        Register<UiScrollView>("scroll");
        Register<UiScrollBar>("bar");
        Register<UiSlider>("slider");
        Register<UiTextField>("field");
        Register<UiCanvas>("canvas");
        Register<UiPointers>("pointers");
        Register<Camera>("camera");
        Register<SpriteRenderer>("sprite");
        Register<SortingGroup>("sorting");
        Register<ParticleSystem>("particles");
        Register<TrailRenderer>("trail");
        Register<PointLight>("light");
        Register<Lens>("lens");
        Register<CurveAnimator>("curves");
        Register<AudioSource>("sound");
    }

    ComponentKind(string name, [DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicProperties)] Type type, Func<Component> make)
    {
        Name = name;
        this.make = make;
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod?.IsPublic == true && property.Name != nameof(Component.Name) && FieldValue.IsKnown(property.PropertyType))
                fields[FieldName(property.Name)] = new ComponentField(property);
    }

    public string Name { get; }

    public static void Register<[DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicProperties)] T>(string name) where T : Component, new()
        => known[name] = new ComponentKind(name, typeof(T), static () => new T());

    /// <summary>Changes with any name or field, so that templates are checked again.</summary>
    public static int Fingerprint
    {
        get
        {
            var print = TemplateData.Version;
            foreach (var kind in known.Values)
                foreach (var (name, property) in kind.fields)
                    foreach (var letter in $"{kind.Name} {name} {property.Type.Name}")
                        print = print * 31 + letter;
            return print;
        }
    }

    public static ComponentKind? Find(string name) => known.GetValueOrDefault(name);

    /// <summary>Those of the engine; the game's begin with a capital.</summary>
    public static IEnumerable<string> Names => known.Keys.Where(static name => char.IsLower(name[0])).Order(StringComparer.Ordinal);

    public IEnumerable<string> FieldNames => fields.Keys.Order(StringComparer.Ordinal);

    public ComponentField? FindField(string name) => fields.GetValueOrDefault(name);

    internal Component Make() => make();

    internal static string FieldName(string property)
    {
        var name = new StringBuilder();
        var start = property.Length > 2 && property.StartsWith("Is", StringComparison.Ordinal) && char.IsUpper(property[2]) ? 2 : 0;
        for (var i = start; i < property.Length; i++)
        {
            if (i > start && char.IsUpper(property[i]))
                name.Append('-');
            name.Append(char.ToLowerInvariant(property[i]));
        }
        return name.ToString();
    }
}
