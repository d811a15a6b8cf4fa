namespace Hollyrest;

/// A highlight that comes under the finger and goes slowly when it lifts.
public class SimpleFadeAnimation : Component
{
    readonly CanvasGroup canvasGroup = null!;

    /// The default is the one on the same object.
    readonly TouchController? touchController;

    Tween? fade;
    bool pressed;

    public Ease FadeCurve { get; set; } = Ease.OutQuad;

    // Seconds.
    public float FadeInLength { get; set; } = 0.24f;
    public float FadeOutLength { get; set; } = 1.5f;

    public override void OnCreate()
    {
        var touch = touchController ?? Object.GetOrAdd<TouchController>();
        touch.PointerDown += OnPointerDown;
        touch.PointerUp += OnPointerUp;
        touch.BeginDrag += OnBeginDrag;
    }

    public override void OnEnable()
    {
        Show(0);
        ResetSelection();
    }

    public void ResetSelection() => pressed = false;

    void OnPointerDown(PointerEvent e) { if (!pressed) Press(); }
    void OnPointerUp(PointerEvent e) { if (pressed) UnPress(); }
    void OnBeginDrag(PointerEvent e) { if (pressed) Show(1); }

    public void Press()
    {
        pressed = true;
        TweenUtils.SafeKill(fade);
        fade = canvasGroup.FadeTo(1, FadeInLength).Ease(FadeCurve);
    }

    public void UnPress()
    {
        pressed = false;
        Show(1);
        fade = canvasGroup.FadeTo(0, FadeOutLength).Ease(FadeCurve);
    }

    void Show(float alpha)
    {
        TweenUtils.SafeKill(fade);
        canvasGroup.Alpha = alpha;
    }
}
