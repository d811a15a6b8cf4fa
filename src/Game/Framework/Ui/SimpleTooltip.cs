using System.Numerics;

namespace Hollyrest;

/// A few words in a bubble beside what they are about. One that was opened with ShowHide closes the one before, and itself after a while.
public class SimpleTooltip : Layout
{
    public enum TooltipCarrotAlignment { Left = -1, Center, Right }

    const float FadeSeconds = 0.25f, MoveSeconds = 0.35f, FadeOutDelay = 0.15f, SinkDistance = 15, Opaque = 0.05f;

    static readonly List<SimpleTooltip> allActiveTooltips = [];

    readonly Label label = null!;
    readonly Label? subLabel;

    /// Moved aside, so that the point stays where it is.
    readonly Rectangle? tooltipBody, tooltipShadow;
    readonly List<TextModifier> textModifiers = [];

    CanvasGroup canvasGroup = null!;
    Sequence? sequence;
    Vector2 restingPosition, displayPosition;
    bool isVisible;

    /// Seconds that it stays.
    public float TooltipDuration { get; set; } = 1.5f;
    public float CarrotOffset { get; set; } = -78;
    public TooltipCarrotAlignment CarrotAlignment { get; set; } = TooltipCarrotAlignment.Left;

    public bool IsVisible => isVisible && Object.IsActive;
    public bool IsFullyVisible => IsVisible && canvasGroup.Alpha > 1 - Opaque;
    public bool IsAnimating => Object.IsActive && sequence is { IsPlaying: true };

    public override void OnCreate()
    {
        canvasGroup = Object.GetOrAdd<CanvasGroup>();
        UpdatePositions();
        ResetTooltip();
        SetCarrotAlignment(CarrotAlignment);
    }

    public override void OnDisable() => HideImmediate();

    public override void SetData(object? data)
    {
        base.SetData(data);
        SetLabel(data as string);
    }

    public void SetLabel(string? text)
    {
        label.Text = text ?? "";
        foreach (var modifier in textModifiers) modifier.Adjust();
    }

    public void SetSubLabel(string? text) => subLabel?.Text = text ?? "";

    /// Takes the current position as the one at which the tooltip shows.
    public void UpdatePositions()
    {
        displayPosition = Rectangle.AnchoredPosition;
        restingPosition = displayPosition with { Y = displayPosition.Y - SinkDistance };
    }

    public void SetCarrotAlignment(TooltipCarrotAlignment alignment)
    {
        CarrotAlignment = alignment;
        float x = CarrotOffset * (int)alignment;
        tooltipBody?.AnchoredPosition = tooltipBody.AnchoredPosition with { X = x };
        tooltipShadow?.AnchoredPosition = tooltipShadow.AnchoredPosition with { X = x };
    }

    /// Opens the tooltip until it is hidden. A callback is invoked after TooltipDuration.
    public void Show(Action? onComplete = null)
    {
        KillAnimation();
        isVisible = canvasGroup.Interactable = canvasGroup.BlocksPointer = true;
        sequence = new Sequence()
            .Insert(0, canvasGroup.FadeTo(1, FadeSeconds))
            .Insert(0, this.SlideToY(displayPosition.Y, MoveSeconds).Ease(Ease.OutBack));
        if (onComplete is not null) sequence.AppendWait(TooltipDuration).Append(onComplete);
    }

    public void Hide()
    {
        KillAnimation();
        isVisible = false;
        sequence = new Sequence()
            .Insert(0, this.SlideToY(restingPosition.Y, MoveSeconds).Ease(Ease.InBack))
            .Insert(FadeOutDelay, canvasGroup.FadeTo(0, MoveSeconds))
            .Append(ResetTooltip);
    }

    public void ShowHide()
    {
        foreach (var other in allActiveTooltips.ToArray())
        {
            other.KillAnimation();
            if (other != this) other.Hide();
        }
        allActiveTooltips.Clear();
        Show(Hide);
        allActiveTooltips.Add(this);
    }

    public void HideImmediate()
    {
        KillAnimation();
        ResetTooltip();
    }

    public void ResetTooltip()
    {
        allActiveTooltips.Remove(this);
        isVisible = canvasGroup.Interactable = canvasGroup.BlocksPointer = false;
        canvasGroup.Alpha = 0;
        Rectangle.AnchoredPosition = restingPosition;
    }

    public void KillAnimation() => TweenUtils.SafeKill(sequence);
}
