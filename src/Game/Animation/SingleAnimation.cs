namespace Hollyrest;

/// An animation that can be waited for: `if (await fade.Play()) Close();`
public abstract class SingleAnimation : Component
{
    public Sequence? Sequence { get; private set; }

    /// Seconds.
    public float Duration { get; set; } = GameConstants.Anim.DefaultDuration;

    /// Tells whether the animation came to its end: a newer play, Set or Stop may have cut it short.
    public Task<bool> Play()
    {
        Stop();
        Sequence = new();
        OnPlay(Sequence);
        return Sequence.Ended();
    }

    /// Shows a state of the animation at once, from 0 to 1.
    public void Set(float normalized)
    {
        Stop();
        OnSet(normalized);
    }

    public void Stop() => TweenUtils.SafeKill(Sequence);

    public override void OnDestroy() => Stop();

    protected abstract void OnSet(float delta);

    /// Adds the tweens.
    protected abstract void OnPlay(Sequence sequence);
}
