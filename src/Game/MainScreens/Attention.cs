namespace Hollyrest;

/// What the player looks at just now. News that can wait doesn't open over it.
public static class Attention
{
    /// Something flies or shines, an answer is waited for, a garden is on its way, or what is on the screen is still open.
    public static bool IsTaken
    {
        get
        {
            if (EffectsLayerController.Controller is { IsAnimating: true } || Engine.Get<DesignManager>() is { IsEntering: true }) return true;
            return CanvasManager.Instance is { } canvas
                && (canvas.PendingBlocker.ActiveSelf || canvas.IsTopScreen<VoteScreen>() || canvas.IsTopScreen<GiftingWheelScreen>()
                    || canvas.TopScreen?.Get<ProfileScreen>() is { IsOpeningMail: true } || canvas.TopScreen?.Get<MessagePanel>() is { IsResultToCome: true });
        }
    }
}
