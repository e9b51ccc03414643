using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Scenery that is not there in every battle: one of several groups of it is hidden.</summary>
public sealed class InactiveTable : Component
{
    /// <summary>Names of the objects that each group hides, between bars: "flowers stones|log". "3:" before them has the group come three times as often.</summary>
    public string Groups { get; set; } = "";

    /// <summary>The group that is hidden; -1 for none.</summary>
    public int Index { get; private set; } = -1;

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<InactiveTable>(nameof(InactiveTable));

    /// <summary>Hides a group by chance, as its weight has it, and tells which.</summary>
    public int Init()
    {
        var groups = Groups.Split('|');
        var place = new Random((int)Runtime.Current.Clock.Frame).Next(Math.Max(groups.Sum(Weight), 1));
        var chosen = Array.FindIndex(groups, group => (place -= Weight(group)) < 0);
        Init(Math.Max(chosen, 0));
        return Index;
    }

    public void Init(int index)
    {
        if ((uint)index >= (uint)Groups.Split('|').Length)
            return;
        Index = index;
        Show(false);
    }

    /// <summary>What is hidden can be seen again.</summary>
    public void ActiveReset() => Show(true);

    void Show(bool isShown)
    {
        if (Index < 0)
            return;
        var group = Groups.Split('|')[Index];
        foreach (var name in group[(group.IndexOf(':') + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Object.FindDeep(name)?.Active = isShown;
    }

    static int Weight(string group) => group.IndexOf(':') is > 0 and var end && int.TryParse(group[..end], out var weight) ? weight : 1;
}
