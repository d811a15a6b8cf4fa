namespace Hollyrest;

/// Pulsing border around a UI target, with a sound at each pulse.
public class NUFPulseEffect : Component
{
    readonly CanvasGroup pulseBorderImage = null!, pulseGradientImage = null!;

    UITarget? uiTarget;
    string? target;
    float currentTimer = 1;

    /// Seconds of one pulse.
    public float AnimationRuntime { get; set; } = 1;

    // Over the time of a pulse, from 0 to 1.
    public Curve BorderScaleCurve { get; set; } = new();
    public Curve BorderAlphaCurve { get; set; } = new();
    public Curve GradientAlphaCurve { get; set; } = new();

    public static SceneObject GetPulseObject(UITarget target) => ((target as NUFTarget)?.PulseTarget ?? target.Rectangle).Object;

    public void SetTarget(UITarget t) => (uiTarget, target) = (t, t.Target);

    public void HideGradient() => pulseGradientImage.SetActive(false);

    /// Insets the effect on all sides of the target, and its border further at the bottom, in canvas units.
    public void SetMargins(float sides, float outlineBottom)
    {
        (Rectangle.OffsetMin, Rectangle.OffsetMax) = (new(sides), new(-sides));
        pulseBorderImage.Rectangle.OffsetMin = pulseBorderImage.Rectangle.OffsetMin with { Y = outlineBottom };
    }

    public override void OnUpdate()
    {
        // Lists recycle their views, so the target's name may have moved to another view.
        if (target is not null && uiTarget?.Target != target && CanvasManager.Instance?.FindUITarget(target) is { } next)
        {
            SetTarget(next);
            Object.SetParent(GetPulseObject(next));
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
