using System.Collections;

namespace Hollyrest;

/// Message bubble over the garden. It shows warnings and tutorial hints one after the other.
public class DesignWarningLayout : Layout
{
    const float FadeInSeconds = 1.25f, MoveSeconds = 0.7f, HiddenPosition = -200;

    static readonly DesignEvent[] warnings =
    [
        DesignEvent.OnMaxPreviewsReached, DesignEvent.OnMaxBorrowedReached, DesignEvent.OnLockedItemPressed,
        DesignEvent.OnNoItems, DesignEvent.OnNoSearchResults, DesignEvent.OnShowHint,
    ];

    readonly CanvasGroup parentCanvas = null!;
    readonly Label label = null!, subLabel = null!;

    readonly Rectangle bubble = null!;

    readonly List<string> queuedMessages = [], nufHintsToClear = [];

    /// Text key of the tutorial hint that is shown, or null.
    string? hint;
    Routine? display;

    public float LabelEndPosition { get; set; }

    /// Height at the top of the garden that a tutorial hint covers; 0 without one.
    public float CoveredHeight => hint is null ? 0 : bubble.Height - LabelEndPosition;

    public override void OnCreate()
    {
        Clear();
        foreach (var warning in warnings) this.Listen(warning, SetData);
        this.Listen(EngineEvent.OnScreenChanged, Clear);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not string { Length: > 0 } message) return;
        if (message.StartsWith(NUFHint.EndMark, StringComparison.Ordinal)) nufHintsToClear.Add(message[NUFHint.EndMark.Length..]);
        else
        {
            // A hint that is shown again cancels an earlier request to end it.
            string? key = GetHint(message);
            if (key is not null) nufHintsToClear.RemoveAll(ended => ended == key);
            if ((key is null || key != hint) && !queuedMessages.Contains(message)) queuedMessages.Add(message);
        }
        DisplayWarningMessages();
    }

    static string? GetHint(string message) => message.StartsWith(NUFHint.Mark, StringComparison.Ordinal) ? message[NUFHint.Mark.Length..] : null;

    public void DisplayWarningMessages()
    {
        if (Object.IsActive && display is not { IsRunning: true }) display = Run(Display());
    }

    IEnumerator Display()
    {
        while (queuedMessages.PopFirst() is { } message)
        {
            hint = GetHint(message);
            // Messages wait while a popup covers the garden. The submission popup leaves it in sight.
            yield return Wait.Until(static () => CanvasManager.Instance?.TopPopup is not { } popup || popup.Get<SubmissionPopup>() is not null);
            Write(hint is null ? message : Loc.Get(hint));
            _ = parentCanvas.FadeTo(1, FadeInSeconds);
            yield return bubble.SlideToY(LabelEndPosition, MoveSeconds).Ease(Ease.OutCubic);
            if (hint is null) yield return Wait.Seconds(GameConstants.Anim.WarningDisplayTime);
            else
                while (!nufHintsToClear.Remove(hint))
                {
                    // A hint lasts as long as its tutorial step, so warnings about the player's taps are shown in between.
                    string? answer = queuedMessages.Find(static one => GetHint(one) is null);
                    if (answer is not null) queuedMessages.Remove(answer);
                    Write(answer ?? Loc.Get(hint));
                    yield return answer is null ? null : Wait.Seconds(GameConstants.Anim.WarningDisplayTime);
                }
            hint = null;
            _ = parentCanvas.FadeTo(0, MoveSeconds);
            yield return bubble.SlideToY(HiddenPosition, MoveSeconds).Ease(Ease.InOutCirc);
            yield return null;
        }
    }

    /// The first line of several is bold. The second may say how many places are still empty.
    void Write(string text)
    {
        string[] lines = text.Split('\n', 2);
        (label.Text, subLabel.Text) = (lines[0], lines.ElementAtOrDefault(1)?.Replace("{places}", GlobalData.DesignData?.DescribeEmptySlots()) ?? "");
        label.Bold = subLabel.Text.Length > 0;
        subLabel.SetActive(label.Bold);
    }

    public override void Clear()
    {
        base.Clear();
        display?.Stop();
        Tweens.Kill(parentCanvas);
        Tweens.Kill(bubble.Object);
        queuedMessages.Clear();
        hint = null;
        parentCanvas.Alpha = 0;
        bubble.AnchoredPosition = bubble.AnchoredPosition with { Y = HiddenPosition };
    }
}
