namespace Hollyrest;

/// On the player's own row: what he asks for, or that he could.
public class FriendAskForSeedsLayout : FriendSeedBubble
{
    readonly Label label = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        this.Listen(GameEvent.OnNurtureGiftStatusUpdated, SetDirty, whileEnabled: true);
    }

    public override void Refresh()
    {
        base.Refresh();
        this.SetActive(NurtureGiftingManager.FeatureEnabled());
        if (User?.AskForGiftStatus is not { } status) return;
        ShowSeedPack(status.IsRequesting ? status.RequestedSeedPack.id : 0);
        label.Text = status.IsRequesting ? StringConstants.Nurture.Requested
            : Mine is { TimeLeftTillRefresh: var left } && left > TimeSpan.Zero ? string.Format(StringConstants.Nurture.AskAgainInTimer, TextFormat.ToRemainingTime(left))
            : $"+ {StringConstants.Nurture.AskForSeedsNoPlus}";
        label.Color = Styles.Get<Color>(status.IsRequesting ? "ink" : "quiet");
    }

    public override void OnPressed()
    {
        if (User?.AskForGiftStatus is { IsRequesting: true } status) Engine.Get<CanvasManager>()?.OpenPopup<NurtureCurrentlyRequestingPopup>(status);
        else if (User?.AskForGiftStatus is { CanRequest: true }) Engine.Get<CanvasManager>()?.PushPopup<NurtureRequestExplanationPopup>();
        else Tell(StringConstants.Nurture.RequestWasFulfilledTooltip);
    }
}
