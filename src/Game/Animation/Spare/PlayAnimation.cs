namespace Hollyrest;

/// An animation that is set up and played for some data.
public abstract class PlayAnimation : Component
{
    public Sequence? MainSequence { get; private set; }

    /// Seconds.
    public float Duration { get; set; } = GameConstants.Anim.DefaultDuration;

    public void Set(object? data)
    {
        Stop();
        SetAnimation(data);
    }

    public Sequence Play(object? data)
    {
        Stop();
        return MainSequence = new Sequence().Insert(0, PlaySequence(data));
    }

    /// Stops the sequence, unless it is paused.
    public virtual void Stop()
    {
        if (MainSequence is not { IsPlaying: true }) return;
        TweenUtils.SafeKill(MainSequence);
        MainSequence = null;
    }

    protected abstract void SetAnimation(object? data);
    protected abstract Sequence PlaySequence(object? data);
}
