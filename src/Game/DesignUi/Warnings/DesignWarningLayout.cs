using System.Collections;

namespace Hollyrest;

/// Tells what a design can't have, one thing after the other. The tutorial's hints have a place of their own.
public class DesignWarningLayout : Layout
{
    const float FadeInSeconds = 1.25f, MoveSeconds = 0.7f, HiddenPosition = -200;

    static readonly DesignEvent[] warnings =
    [
        DesignEvent.OnMaxPreviewsReached, DesignEvent.OnMaxBorrowedReached, DesignEvent.OnLockedItemPressed,
        DesignEvent.OnNoItems, DesignEvent.OnNoSearchResults, DesignEvent.OnShowHint,
    ];

    readonly CanvasGroup parentCanvas = null!;
    readonly Label label = null!;

    /// Holds the label.
    readonly Rectangle bubble = null!;

    readonly List<string> queuedMessages = [];
    Routine? display;

    public float LabelEndPosition { get; set; }

    public override void OnCreate()
    {
        Clear();
        foreach (var warning in warnings) this.Listen(warning, SetData);
        this.Listen(EngineEvent.OnScreenChanged, Clear);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not string { Length: > 0 } message || LessonLayout.IsLesson(message)) return;
        if (!queuedMessages.Contains(message)) queuedMessages.Add(message);
        DisplayWarningMessages();
    }

    public void DisplayWarningMessages()
    {
        if (Object.IsActive && display is not { IsRunning: true }) display = Run(Display());
    }

    IEnumerator Display()
    {
        while (queuedMessages.PopFirst() is { } message)
        {
            // Behind a popup nobody reads it, unless that leaves the garden in sight.
            yield return Wait.Until(static () => CanvasManager.Instance?.TopPopup is not { } popup || popup.Get<SubmissionPopup>() is not null);
            label.Text = message;
            _ = parentCanvas.FadeTo(1, FadeInSeconds);
            yield return bubble.SlideToY(LabelEndPosition, MoveSeconds).Ease(Ease.OutCubic);
            yield return Wait.Seconds(GameConstants.Anim.WarningDisplayTime);
            _ = parentCanvas.FadeTo(0, MoveSeconds);
            yield return bubble.SlideToY(HiddenPosition, MoveSeconds).Ease(Ease.InOutCirc);
            yield return null;
        }
    }

    public override void Clear()
    {
        base.Clear();
        display?.Stop();
        Tweens.Kill(parentCanvas);
        Tweens.Kill(bubble.Object);
        queuedMessages.Clear();
        parentCanvas.Alpha = 0;
        bubble.AnchoredPosition = bubble.AnchoredPosition with { Y = HiddenPosition };
    }
}
