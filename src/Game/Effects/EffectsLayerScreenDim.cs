namespace Hollyrest;

/// Dims everything below the effects layer and blocks taps there while at least one source requests it.
public class EffectsLayerScreenDim : Component
{
    const float Seconds = 0.6f;

    readonly CanvasGroup dimPanelCanvasGroup = null!;

    /// Particles that fade in and out with the dim.
    readonly CanvasGroup particles = null!;

    readonly List<object> sources = [];
    Tween? fading;
    float goal;

    public float DimTarget { get; set; } = 1;

    /// Alpha of the dim below which taps work again while it fades out. While it fades in, taps are blocked from the start.
    public float BlockAlphaThreshold { get; set; } = 0.75f;

    public bool IsCurrentlyDimming => goal > 0 && fading is { IsPlaying: true };
    public bool BlockInput => IsCurrentlyDimming || dimPanelCanvasGroup.Alpha >= BlockAlphaThreshold;

    /// Requests are counted: a source that has made several has to remove each of them.
    public void RequestScreenDimActivated(object source)
    {
        sources.Add(source);
        FadeTo(DimTarget);
    }

    public void RequestScreenDimRemoved(object source)
    {
        sources.Remove(source);
        if (sources.Count == 0) FadeTo(0);
    }

    public void ForceRemoveScreenDim()
    {
        sources.Clear();
        FadeTo(0);
    }

    public override void OnUpdate()
    {
        dimPanelCanvasGroup.BlocksPointer = BlockInput;
        particles.Alpha = dimPanelCanvasGroup.Alpha / DimTarget;
    }

    void FadeTo(float alpha)
    {
        if (alpha == goal && dimPanelCanvasGroup.Alpha == alpha) return;
        goal = alpha;
        TweenUtils.SafeKill(fading);
        fading = dimPanelCanvasGroup.FadeTo(alpha, Seconds);
    }
}
