namespace Stage;

/// Tweens one value of its owner, from what it is when the tween begins to an end value.
public sealed class ValueTween<TOwner, T> : Tween where TOwner : class
{
    readonly TOwner owner;
    readonly Func<TOwner, T> get;
    readonly Action<TOwner, T> set;
    readonly Blend<T> blend;
    T start = default!, end;

    internal ValueTween(TOwner owner, Func<TOwner, T> get, Action<TOwner, T> set, T end, double duration, Blend<T>? blend = null)
    {
        (this.owner, this.get, this.set, this.end, this.blend) = (owner, get, set, end, blend ?? Blends.Of<T>());
        Owner = owner;
        Duration = Math.Max(0, duration);
    }

    protected override void Begin() => start = get(owner);

    protected override void Show(double progress, bool quiet) =>
        set(owner, progress == 0 ? start : progress == 1 ? end : blend(start, end, progress));

    internal override void Shift(int direction) =>
        (start, end) = direction > 0 ? (end, blend(start, end, 2)) : (blend(start, end, -1), start);
}
