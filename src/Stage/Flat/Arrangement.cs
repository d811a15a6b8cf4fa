namespace Stage;

/// Queue of the layout containers whose children must be arranged again. The layout pass runs lazily, before any position or size is read.
static class Arrangement
{
    /// Maximum number of containers in one layout pass. A longer queue means that arranging them keeps changing something.
    const int Endless = 100_000;

    static readonly List<Arranger> waiting = [];
    static bool isArranging;
    [ThreadStatic] static bool held;

    /// Queues a layout pass after an object's size, contents or children have changed. Nested containers are arranged together, from the outermost one.
    public static void Changed(Rectangle rectangle)
    {
        if (isArranging) return;
        Arranger? outermost = null;
        for (var item = rectangle.Object; item is not null; item = item.Parent)
            if (Of(item) is { } arranger) outermost = arranger;
            else if (item != rectangle.Object) break;
        if (outermost is not null) Add(outermost, isOutdated: true);
    }

    /// Queues a layout pass where an object's size may have changed with its parent's.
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

    /// Suspends layout on this thread while a tree is being built, so that half-finished trees aren't arranged.
    public static T Hold<T>(Func<T> build)
    {
        (bool before, held) = (held, true);
        try { return build(); }
        finally { held = before; }
    }

    public static void RunLayoutPass()
    {
        // Only the main thread arranges: other threads may build and copy objects, but must not touch those on the screen.
        if (isArranging || waiting.Count == 0 || held || !MainThread.IsCurrent) return;
        isArranging = true;
        try
        {
            // Arranging one container may resize others and append them to the queue.
            for (int i = 0; i < waiting.Count; i++)
            {
                if (i == Endless) { Output.Error($"The arrangement around {waiting[i]} never settles."); break; }
                waiting[i].IsWaiting = false;
                Guard.Call(waiting[i], static arranger => ((Arranger)arranger).ArrangeIfNeeded());
            }
        }
        finally
        {
            foreach (var arranger in waiting) arranger.IsWaiting = false;
            waiting.Clear();
            isArranging = false;
        }
    }
}
