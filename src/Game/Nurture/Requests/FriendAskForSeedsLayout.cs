namespace Hollyrest;

/// Bubble on the player's own row in the list of friends: shows the requested seed pack, or when the player can request one.
public class FriendAskForSeedsLayout : FriendSeedBubble
{
    readonly Label label = null!;
    readonly Box requestingBackground = null!, notRequestingBackground = null!;

    public override void Refresh()
    {
        base.Refresh();
        this.SetActive(NurtureGiftingManager.FeatureEnabled());
        if (User?.AskForGiftStatus is not { } status) return;
        requestingBackground.Enabled = status.IsRequesting;
        notRequestingBackground.Enabled = !status.IsRequesting;
        label.Color = Styles.Get<Color>(status.IsRequesting ? "ink" : "quiet");
        ShowSeedPack(status.IsRequesting ? status.RequestedSeedPack.id : 0);
        UpdateLabel(status);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (User?.AskForGiftStatus is { } status) UpdateLabel(status);
    }

    void UpdateLabel(AskForGiftStatusData status) => label.Text = status.IsRequesting ? StringConstants.Nurture.Requested
        : status.TimeLeftTillRefresh <= TimeSpan.Zero ? $"+ {StringConstants.Nurture.AskForSeedsNoPlus}"
        : string.Format(StringConstants.Nurture.AskAgainInTimer, status.TimeLeftString(includeClockIcon: false));

    public override void OnPressed()
    {
        if (User?.AskForGiftStatus is { IsRequesting: true } status) CanvasManager.Instance?.OpenPopup<NurtureCurrentlyRequestingPopup>(status);
        else if (User?.AskForGiftStatus is { CanRequest: true }) CanvasManager.Instance?.PushPopup<NurtureRequestExplanationPopup>();
        else Tell(StringConstants.Nurture.RequestWasFulfilledTooltip, "SendMoreSeedPacksInTimePopup");
    }
}
