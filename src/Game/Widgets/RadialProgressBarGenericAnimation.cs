namespace Hollyrest;

/// Fills a ring up to its new amount.
public class RadialProgressBarGenericAnimation : Component
{
    Sequence? sequence;

    // Seconds.
    public float Delay { get; set; }
    public float AnimationLength { get; set; } = 1;

    public override void OnDisable() => Clear();

    public Sequence Play(RadialProgressBarGenericData data, RadialProgressBarGeneric bar, Action? onComplete = null)
    {
        Clear();
        return sequence = AnimateProgress(data, bar).Then(onComplete ?? (static () => { }));
    }

    public Sequence AnimateProgress(RadialProgressBarGenericData data, RadialProgressBarGeneric? bar)
    {
        if (data.PreviousAmount == data.ProgressAmount || bar is null) return new();
        return new Sequence().Insert(Delay, Tweens.To(() => bar.Fill, amount => bar.Fill = amount, data.ProgressAmount, AnimationLength).With(bar));
    }

    public void Clear()
    {
        TweenUtils.SafeKill(sequence);
        sequence = null;
    }
}
