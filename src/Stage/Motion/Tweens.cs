namespace Stage;

/// Steps all active tweens, and creates tweens of arbitrary values.
public static class Tweens
{
    static List<Tween> running => Cast.Current.Tweens;

    /// Tweens a value from what the getter returns at the start to the end value.
    public static ValueTween<object, T> To<T>(Func<T> get, Action<T> set, T end, double duration, Blend<T>? blend = null) =>
        new(set, _ => get(), (_, value) => set(value), end, duration, blend);

    /// Calls the setter in every frame with a value between the two.
    public static ValueTween<object, T> Run<T>(T from, T to, double duration, Action<T> set, Blend<T>? blend = null) =>
        To(() => from, set, to, duration, blend);

    public static Sequence After(double seconds, Action call) => new Sequence().Insert(seconds, call);

    /// Kills or completes all tweens of an object and of its components.
    public static void Kill(object owner, bool complete = false)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (!IsSame(running[i].Owner, owner)) continue;
            if (complete) running[i].Complete();
            else running[i].Kill();
        }
    }

    static bool IsSame(object? a, object b) => a == b || (a is IHasSceneObject one && b is IHasSceneObject other && one.Object == other.Object);

    internal static void Add(Tween tween) => running.Add(tween);

    internal static void Step(double delta, double unscaledDelta)
    {
        var (running, isAnyOver) = (Tweens.running, false);
        // Tweens that are added during this step start in the next frame.
        for (int i = 0, last = running.Count; i < last; i++)
        {
            var tween = running[i];
            if (!IsOver(tween)) tween.Advance(tween.IsUnscaled ? unscaledDelta : delta);
            isAnyOver |= IsOver(tween);
        }
        if (isAnyOver) running.RemoveAll(IsOver);
    }

    static bool IsOver(Tween tween) => tween.Sequence is not null || !tween.IsActive;

    internal static void Reset()
    {
        running.Clear();
        Ease.Default = Ease.OutQuad;
    }
}
