namespace Hollyrest;

/// Tells whether the player is busy, so that popups that can wait don't interrupt.
public static class PlayerActivity
{
    /// Whether an effects animation, a blocking request or the loading of an inbox message is under way, or a result is still to be revealed.
    public static bool IsWaiting => EffectsLayerController.Controller is { IsAnimating: true } || CanvasManager.Instance is { } canvas
        && (canvas.PendingBlocker.ActiveSelf
            || canvas.TopScreen?.Get<ProfileScreen>() is { IsOpeningMail: true } || canvas.TopScreen?.Get<MessagePanel>() is { IsResultPending: true });

    /// Also true while a garden is loading, and on screens that must not be interrupted: voting and the gifting wheel.
    public static bool ShouldBlockPopups => IsWaiting || Engine.Get<DesignManager>() is { IsEntering: true }
        || CanvasManager.Instance is { } canvas && (canvas.IsTopScreen<VoteScreen>() || canvas.IsTopScreen<GiftingWheelScreen>());
}
