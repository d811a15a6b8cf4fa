namespace Hollyrest;

/// A mark around something that swells and fades again and again. It knocks, too.
public class NUFPulseEffect : Component
{
    readonly CanvasGroup pulseBorderImage = null!, pulseGradientImage = null!;

    UITarget? uiTarget;
    string? target;
    float currentTimer = 1;

    /// Seconds of one pulse.
    public float AnimationRuntime { get; set; } = 1;

    // Over a time from 0 to 1.
    public Curve BorderScaleCurve { get; set; } = new();
    public Curve BorderAlphaCurve { get; set; } = new();
    public Curve GradientAlphaCurve { get; set; } = new();

    public static SceneObject PlaceOf(UITarget target) => ((target as NUFTarget)?.PulseTarget ?? target.Rectangle).Object;

    public void SetTarget(UITarget t) => (uiTarget, target) = (t, t.Target);

    public void HideGradient() => pulseGradientImage.SetActive(false);

    /// How far it stays within its target's sides, and how much more below.
    public void SetMargins(float sides, float outlineBottom)
    {
        (Rectangle.OffsetMin, Rectangle.OffsetMax) = (new(sides), new(-sides));
        pulseBorderImage.Rectangle.OffsetMin = pulseBorderImage.Rectangle.OffsetMin with { Y = outlineBottom };
    }

    public override void OnUpdate()
    {
        // Lists use their views again for other entries.
        if (target is not null && uiTarget?.Target != target && CanvasManager.Instance?.FindUITarget(target) is { } next)
        {
            SetTarget(next);
            Object.SetParent(PlaceOf(next));
        }
        currentTimer += Loop.Delta / AnimationRuntime;
        if (currentTimer >= 1)
        {
            currentTimer = 0;
            EventManager.Invoke(AudioEvent.OnClickHerePrompt);
        }
        pulseBorderImage.Object.LocalScale = new(BorderScaleCurve.At(currentTimer));
        pulseBorderImage.Alpha = BorderAlphaCurve.At(currentTimer);
        pulseGradientImage.Alpha = GradientAlphaCurve.At(currentTimer);
    }
}
