namespace Stage;

/// The rows, columns and grids that have to place their children anew before anyone reads a place.
static class Arrangement
{
    /// More than any screen needs: something changes whenever it is arranged.
    const int Endless = 100_000;

    static readonly List<Arranger> waiting = [];
    static bool settling;
    [ThreadStatic] static bool held;

    /// Called when an object's size, its contents or its children have changed. All arrangements around it are one.
    public static void Changed(Rectangle rectangle)
    {
        if (settling) return;
        Arranger? outermost = null;
        for (var item = rectangle.Object; item is not null; item = item.Parent)
            if (Of(item) is { } arranger) outermost = arranger;
            else if (item != rectangle.Object) break;
        if (outermost is not null) Add(outermost, isOutdated: true);
    }

    /// Called when an object's size may have changed with its parent's.
    public static void Check(Rectangle rectangle)
    {
        if (Of(rectangle.Object) is { } arranger && (rectangle.Object.Parent is not { } parent || Of(parent) is null)) Add(arranger, isOutdated: false);
    }

    public static Arranger? Of(SceneObject item)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Arranger { Enabled: true } arranger) return arranger;
        return null;
    }

    static void Add(Arranger arranger, bool isOutdated)
    {
        arranger.IsOutdated |= isOutdated;
        if (arranger.IsWaiting) return;
        arranger.IsWaiting = true;
        waiting.Add(arranger);
    }

    /// Builds a tree without arranging it half finished.
    public static T Hold<T>(Func<T> build)
    {
        (bool before, held) = (held, true);
        try { return build(); }
        finally { held = before; }
    }

    public static void Settle()
    {
        // Others may build and copy things at any time, but what is on the screen isn't theirs.
        if (settling || waiting.Count == 0 || held || !MainThread.IsCurrent) return;
        settling = true;
        try
        {
            // Arranging one may change the size of others further down.
            for (int i = 0; i < waiting.Count; i++)
            {
                if (i == Endless) { Output.Error($"The arrangement around {waiting[i]} never settles."); break; }
                waiting[i].IsWaiting = false;
                Guard.Call(waiting[i], static arranger => ((Arranger)arranger).Settle());
            }
        }
        finally
        {
            foreach (var arranger in waiting) arranger.IsWaiting = false;
            waiting.Clear();
            settling = false;
        }
    }
}
