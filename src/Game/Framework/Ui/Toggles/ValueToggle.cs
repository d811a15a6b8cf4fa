namespace Hollyrest;

/// A toggle that changes one value.
public abstract class ValueToggle<T> : ToggleAnimation
{
    protected abstract T Value { get; set; }
    protected abstract T ValueWhen(bool open);

    /// Whether Set kills a tween that still runs.
    protected virtual bool ShouldKillTweenOnSet => false;

    public override void Set(bool open)
    {
        IsOpen = open;
        if (ShouldKillTweenOnSet) TweenUtils.SafeKill(Sequence);
        Value = ValueWhen(open);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        var end = ValueWhen(open);
        if (!EqualityComparer<T>.Default.Equals(Value, end))
            Sequence = new Sequence().Append(Tweens.To(() => Value, value => Value = value, end, Duration).With(this));
    }
}
