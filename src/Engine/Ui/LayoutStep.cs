namespace Valtena.Engine.Ui;

/// <summary>
/// The moment of a frame at which everything has moved and nothing is drawn yet: layouts that changed place their
/// children, then scroll views see where their content came to lie.
/// </summary>
static class LayoutStep
{
    /// <summary>Layouts that undo each other's work must not stop the game.</summary>
    const int Most = 1000;

    static readonly List<UiLayout> waiting = [];
    static readonly List<UiScrollView> views = [];
    static Runtime? runtime;

    public static void Add(UiLayout layout)
    {
        Follow(Runtime.Current);
        waiting.Add(layout);
    }

    public static void Add(UiScrollView view)
    {
        Follow(Runtime.Current);
        views.Add(view);
    }

    public static void Remove(UiScrollView view) => views.Remove(view);

    /// <summary>Begins anew when another game is running.</summary>
    static void Follow(Runtime now)
    {
        if (runtime == now)
            return;
        runtime = now;
        waiting.Clear();
        views.Clear();
        now.Layout += Run;
    }

    static void Run()
    {
        PlaceWaiting();
        // By index: listeners of a view may open or close others.
        for (var i = 0; i < views.Count; i++)
            views[i].Settle();
        PlaceWaiting();
    }

    static void PlaceWaiting()
    {
        for (var i = 0; i < Most && waiting.Count > 0; i++)
        {
            var next = Deepest();
            var layout = waiting[next];
            waiting.RemoveAt(next);
            if (layout.IsMarked && !layout.IsDestroyed)
                layout.Apply();
        }
    }

    /// <summary>Inner layouts first: outer ones need their sizes.</summary>
    static int Deepest()
    {
        int found = 0, most = -1;
        for (var i = 0; i < waiting.Count; i++)
        {
            var depth = 0;
            for (var place = waiting[i].Object.Parent; place != null; place = place.Parent)
                depth++;
            if (depth > most)
                (found, most) = (i, depth);
        }
        return found;
    }
}
