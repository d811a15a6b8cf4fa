using System.Numerics;

namespace Hollyrest;

/// A notice that slides in over a tab, lights up, and leaves by itself.
public class CurrencyEarnedNotificationAnimation : ToggleAnimation
{
    readonly ToggleTransformAnim positionAnim = null!;
    readonly ToggleColorAnim colorAnim = null!;
    readonly ToggleScaleAnim scaleAnim = null!;

    bool isForceClosing;

    // Seconds, in the order in which they pass.
    public float DelayToStartUp { get; set; }
    public float PositionOpenDuration { get; set; } = 0.35f;
    public float DelayAfterOpenPosition { get; set; } = 0.1f;
    public float ColorOpenDuration { get; set; } = 0.2f;
    public float ScaleOpenDuration { get; set; } = 0.35f;
    public float DelayAfterOpenColorScale { get; set; } = 2;
    public float ColorCloseDuration { get; set; } = 0.2f;
    public float ScaleCloseDuration { get; set; } = 0.2f;
    public float DelayAfterCloseColorScale { get; set; } = 0.1f;
    public float PositionCloseDuration { get; set; } = 0.25f;

    public Ease PositionAnimCurve { get; set; } = Ease.OutCubic;
    public Ease ColorAnimCurve { get; set; } = Ease.OutQuad;
    public Ease ScaleAnimCurve { get; set; } = Ease.OutBack;

    /// Whether the nursery's tutorial is running. It refers to the notice, which therefore stays until CleanUpNuf.
    public static Func<bool> IsNUF { get; set; } = static () => false;

    public bool IsAnimating { get; private set; }

    /// Called when the notice starts to close by itself.
    public Action? OnCloseAnimationStart { get; set; }

    /// How far the notice has come from its hidden place.
    public Vector2 GetOffsetPosition() => positionAnim.OffsetFromClosed.AsVector2();

    /// Hides the notice whatever the argument is, because it never stays open.
    public override void Set(bool open)
    {
        Clear();
        IsOpen = false;
        foreach (var part in new ToggleAnimation[] { positionAnim, colorAnim, scaleAnim }) part.Set(false);
    }

    public override void Play(bool open) => Play();

    public override void Play()
    {
        if (IsAnimating) return;
        (IsOpen, isForceClosing, IsAnimating) = (true, false, true);
        Sequence = new Sequence()
            .AppendWait(DelayToStartUp)
            .Append(Part(positionAnim, true, PositionOpenDuration, PositionAnimCurve))
            .AppendWait(DelayAfterOpenPosition)
            .Append(Part(colorAnim, true, ColorOpenDuration, ColorAnimCurve))
            .Join(Part(scaleAnim, true, ScaleOpenDuration, ScaleAnimCurve))
            .AppendWait(DelayAfterOpenColorScale)
            .Then(Leave);
    }

    void Leave()
    {
        IsOpen = false;
        OnCloseAnimationStart?.Invoke();
        Sequence = new Sequence()
            .Append(Part(colorAnim, false, ColorCloseDuration, ColorAnimCurve))
            .Join(Part(scaleAnim, false, ScaleCloseDuration, ScaleAnimCurve))
            .AppendWait(DelayAfterCloseColorScale);
        if (!IsNUF()) Sequence.Append(Part(positionAnim, false, PositionCloseDuration, PositionAnimCurve));
        Sequence.Then(() => IsAnimating = false);
    }

    /// Slides the notice out without first fading and shrinking it.
    public void Close()
    {
        (IsOpen, IsAnimating) = (false, true);
        TweenUtils.SafeKill(Sequence);
        colorAnim.Set(false);
        scaleAnim.Set(false);
        Sequence = new Sequence()
            .AppendWait(DelayToStartUp)
            .Append(Part(positionAnim, false, PositionCloseDuration, PositionAnimCurve))
            .Then(() => IsAnimating = false);
    }

    /// Closes the notice after a swipe, unless the tutorial refers to it.
    public void ForceClose()
    {
        if (isForceClosing || !IsOpen || IsNUF()) return;
        isForceClosing = true;
        Close();
    }

    /// Closes the notice that was kept for the tutorial, once the player has tapped the footer.
    public void CleanUpNuf()
    {
        if (IsNUF()) Close();
    }

    public void Clear()
    {
        (OnCloseAnimationStart, isForceClosing, IsAnimating) = (null, false, false);
        TweenUtils.SafeKill(Sequence);
    }

    public override void OnDestroy() => Clear();

    static Sequence? Part(ToggleAnimation toggle, bool open, float duration, Ease ease)
    {
        toggle.Duration = duration;
        toggle.Play(open);
        return toggle.Sequence?.Ease(ease);
    }
}
