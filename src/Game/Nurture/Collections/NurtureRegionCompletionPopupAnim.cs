namespace Hollyrest;

/// Fades the popup for a complete collection in and out. Closing takes longer than the fade, until the prize has landed.
public class NurtureRegionCompletionPopupAnim : Component, IPopupAnimation
{
    const double CloseSeconds = 3;

    readonly PendingBlocker pendingBlocker = null!;
    readonly CanvasGroup contentGroup = null!;

    public override void OnEnable()
    {
        pendingBlocker.Clear();
        UseBlocker(true);
        Get<CanvasGroup>()!.Alpha = 1;
        contentGroup.Alpha = 0;
        contentGroup.FadeTo(1, 1);
    }

    public void UseBlocker(bool block) => pendingBlocker.SmoothBlock(block);

    /// An empty sequence replaces the default opening animation.
    public Sequence? GetOpenTween() => new();

    public Sequence? GetCloseTween() => new Sequence().Append(Get<CanvasGroup>()!.FadeTo(0, 1)).AppendWait(CloseSeconds - 1);
}
