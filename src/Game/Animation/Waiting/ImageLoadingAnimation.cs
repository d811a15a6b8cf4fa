namespace Hollyrest;

/// Shimmer placeholder: a shine sweeps over an image's place while the image loads.
public class ImageLoadingAnimation : Component
{
    const float SweepDelay = 0.1f, FadeSeconds = 0.25f, EdgeOvershoot = 75;

    /// Placeholder graphics that are shown during loading.
    readonly List<CanvasGroup> loadingCanvasGroups = [];

    /// Group of the image, which ignores taps until it is loaded.
    readonly CanvasGroup? imageCanvasGroup;

    /// Shines that sweep over the placeholder.
    readonly List<Rectangle> graphics = [];
    readonly Rectangle image = null!;

    Sequence? sequence;

    public Ease EaseCurve { get; set; } = Ease.Linear;

    /// Seconds.
    public float Duration { get; set; } = 1;

    public float ShineStartPos { get; set; } = -380;
    public float ShineTargetPos { get; set; } = 380;

    /// Hides the placeholder, and adapts the shines' way to the image's current width.
    public void Initialize()
    {
        Show(0, active: false);
        (ShineStartPos, ShineTargetPos) = (-image.Width / 2 - EdgeOvershoot, image.Width / 2 + EdgeOvershoot);
    }

    /// Plays while the loader waits for a picture.
    public void Follow(ImageLoader loader)
    {
        Initialize();
        loader.OnImageLoadStart = () =>
        {
            Initialize();
            Play();
        };
        loader.OnImageLoaded = Stop;
    }

    public Sequence Play()
    {
        TweenUtils.SafeKill(sequence);
        SetInteractable(false);
        Show(1, active: true);
        var sweep = new Sequence().Insert(0, () => Place(ShineStartPos)).Ease(EaseCurve).With(this);
        foreach (var shine in graphics) sweep.Insert(SweepDelay, shine.Object.SlideToX(ShineTargetPos, Duration));
        return sequence = sweep.Repeat();
    }

    public void Stop()
    {
        TweenUtils.SafeKill(sequence);
        SetInteractable(true);
        sequence = new Sequence().With(this).Then(() => Show(0, active: false));
        foreach (var group in loadingCanvasGroups) sequence.Insert(0, group.FadeTo(0, FadeSeconds));
    }

    void Show(float alpha, bool active)
    {
        foreach (var group in loadingCanvasGroups) (group.Alpha, group.Object.ActiveSelf) = (alpha, active);
    }

    void Place(float x)
    {
        foreach (var shine in graphics) shine.AnchoredPosition = shine.AnchoredPosition with { X = x };
    }

    void SetInteractable(bool takes) => imageCanvasGroup?.BlocksPointer = takes;
}
