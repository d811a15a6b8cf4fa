namespace Hollyrest;

/// Base of animations that move a part of a progress display to its new value. Stop completes them at once.
public abstract class ProgressAnimation : Component
{
    readonly List<Sequence> sequences = [];

    /// Seconds.
    public float Duration { get; set; } = GameConstants.Anim.DefaultDuration;

    public void Stop()
    {
        var playing = sequences.FindAll(static one => one.IsPlaying);
        sequences.Clear();
        foreach (var one in playing) one.Complete();
    }

    protected Sequence Play(Tween way)
    {
        sequences.RemoveAll(static one => !one.IsActive);
        var sequence = new Sequence().Insert(0, way);
        sequences.Add(sequence);
        return sequence;
    }
}
