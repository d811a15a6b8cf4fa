using System.Numerics;

namespace Hollyrest;

/// Pans slowly over the loading screen's picture, while the finished garden fades in over the empty one.
public class LoadingScreenAnimation : Component
{
    readonly Panel loadingScreen = null!;
    readonly Rectangle imageEmpty = null!, imageComplete = null!;

    /// Markers of where the pan begins and ends.
    readonly Rectangle imageStartPosition = null!, imageEndPosition = null!;

    readonly ToggleTransformAnim imageEmptyTransformToggle = null!, imageCompleteTransformToggle = null!;
    readonly ToggleAlpha imageCompleteAlphaToggle = null!;

    double? playAnimationStartTime;

    public Ease PanCurve { get; set; } = Ease.InOutSine;
    public Ease FadeCurve { get; set; } = Ease.InOutSine;

    // Seconds.
    public float PanDuration { get; set; } = 4;
    public float FadeDuration { get; set; } = 2;

    public bool IsFinished => Loop.Now - playAnimationStartTime >= PanDuration;

    public void Initialize()
    {
        SetSizes();
        imageEmptyTransformToggle.Duration = imageCompleteTransformToggle.Duration = PanDuration;
        imageCompleteAlphaToggle.Duration = FadeDuration;
        imageEmptyTransformToggle.Set(true);
        imageCompleteTransformToggle.Set(true);
        imageCompleteAlphaToggle.Set(false);
        playAnimationStartTime = null;
    }

    public void DoAnimation()
    {
        if (playAnimationStartTime is not null) return;
        SetSizes();
        playAnimationStartTime = Loop.Now;
        Play(imageEmptyTransformToggle, PanCurve);
        Play(imageCompleteTransformToggle, PanCurve);
        Play(imageCompleteAlphaToggle, FadeCurve);
    }

    public void StopAnimation()
    {
        foreach (var toggle in new ToggleAnimation[] { imageEmptyTransformToggle, imageCompleteTransformToggle, imageCompleteAlphaToggle })
            TweenUtils.SafeKill(toggle.Sequence);
    }

    static void Play(ToggleAnimation toggle, Ease ease)
    {
        toggle.Play();
        toggle.Sequence?.Ease(ease);
    }

    /// Makes the pictures as high as the screen, and wider than it by the length of the pan.
    void SetSizes()
    {
        var size = loadingScreen.Rectangle.Size;
        size.X += MathF.Abs(imageStartPosition.AnchoredPosition.X - imageEndPosition.AnchoredPosition.X);
        foreach (var one in new[] { imageEmpty, imageComplete, imageStartPosition, imageEndPosition }) one.Size = size;
    }
}
