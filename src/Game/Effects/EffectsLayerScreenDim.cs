namespace Hollyrest;

/// Darkens everything below the effects for as long as one of them wants it, and keeps taps from there.
public class EffectsLayerScreenDim : Component
{
    const float Seconds = 0.6f;

    readonly CanvasGroup dimPanelCanvasGroup = null!;

    /// What flies before the dark, and is lost with it.
    readonly CanvasGroup particles = null!;

    readonly List<object> sources = [];
    Tween? fading;
    float goal;

    public float DimTarget { get; set; } = 1;

    /// From this alpha on the screen takes no taps. It takes them again soon after the light comes back.
    public float BlockAlphaThreshold { get; set; } = 0.75f;

    public bool IsCurrentlyDimming => goal > 0 && fading is { IsPlaying: true };
    public bool BlockInput => IsCurrentlyDimming || dimPanelCanvasGroup.Alpha >= BlockAlphaThreshold;

    /// One source may ask several times, and has to take back each.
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
