namespace Hollyrest;

/// Scrolls the welcome popup from page to page, and slides in the list of possible partners.
public class CoopWelcomePopupAnimation : Component, IPopupAnimation
{
    const float ScrollSeconds = 0.6f;
    const double FirstRowDelay = 0.2;

    readonly Container containerWelcome = null!;

    Sequence? animateItemsInSequence, scrollWelcomeContainerSequence;

    public bool IsAnimating => animateItemsInSequence is { IsPlaying: true } || scrollWelcomeContainerSequence is { IsPlaying: true };

    public Sequence? GetOpenTween() => null;
    public Sequence? GetCloseTween() => null;

    public void ScrollWelcomeContainer(int index, Action? onComplete = null)
    {
        scrollWelcomeContainerSequence = containerWelcome.ScrollTo(index, ScrollSeconds, 0)?.Ease(Ease.InOutCubic).Then(onComplete);
        if (scrollWelcomeContainerSequence is null) onComplete?.Invoke();
    }

    /// Moves each row from the position of the last one to its own.
    public void AnimateItemsIn(Container containerInvites, int index, float duration, float incrementDelay)
    {
        var sequence = new Sequence();
        float from = containerInvites.Count > 0 ? containerInvites.GetRect(containerInvites.Count - 1).Y : 0;
        for (int row = index; row < containerInvites.Count; row++)
        {
            var place = containerInvites.GetRect(row);
            containerInvites.ModifyRect(row, new(place.X, from, place.Width, place.Height), updateOtherRects: false, updateSize: false);
            sequence.Insert(FirstRowDelay + incrementDelay * (row - index),
                containerInvites.AnimateRect(row, place, duration, Ease.OutQuart, moveOtherRects: false));
        }
        animateItemsInSequence = sequence;
    }

    public override void OnDisable()
    {
        TweenUtils.SafeKill(animateItemsInSequence);
        TweenUtils.SafeKill(scrollWelcomeContainerSequence);
    }
}
