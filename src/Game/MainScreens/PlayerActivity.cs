namespace Hollyrest;

/// Tells whether the player is busy, so that popups that can wait don't interrupt.
public static class PlayerActivity
{
    /// True while an effects animation, a blocking request, or the loading of a garden or an inbox message is under way, and on screens that must not be
    /// interrupted: voting, the gifting wheel, a result that is still to be revealed.
    public static bool ShouldBlockPopups
    {
        get
        {
            if (EffectsLayerController.Controller is { IsAnimating: true } || Engine.Get<DesignManager>() is { IsEntering: true }) return true;
            return CanvasManager.Instance is { } canvas
                && (canvas.PendingBlocker.ActiveSelf || canvas.IsTopScreen<VoteScreen>() || canvas.IsTopScreen<GiftingWheelScreen>()
                    || canvas.TopScreen?.Get<ProfileScreen>() is { IsOpeningMail: true } || canvas.TopScreen?.Get<MessagePanel>() is { IsResultPending: true });
        }
    }
}
