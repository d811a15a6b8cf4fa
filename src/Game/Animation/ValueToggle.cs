namespace Hollyrest.Animation;

/// A toggle that changes one value.
public abstract class ValueToggle<T> : ToggleAnimation
{
    protected abstract T Closed { get; }
    protected abstract T Opened { get; }
    protected abstract T Value { get; set; }

    /// Whether setting the state ends what still plays.
    protected virtual bool SetStops => false;

    public override void Set(bool open)
    {
        IsOpen = open;
        if (SetStops) TweenUtils.SafeKill(Sequence);
        Value = open ? Opened : Closed;
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        var end = open ? Opened : Closed;
        if (!EqualityComparer<T>.Default.Equals(Value, end)) Sequence = new Sequence().Append(TweenTo(end));
    }

    protected virtual Tween TweenTo(T end) => Tweens.To(() => Value, value => Value = value, end, Duration).With(this);
}
