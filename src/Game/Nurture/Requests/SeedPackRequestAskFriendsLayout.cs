namespace Hollyrest;

/// Asks all friends for a seed pack. One wish at a time.
public class SeedPackRequestAskFriendsLayout : Layout
{
    readonly ImageLoader icon = null!;
    readonly Button button = null!;
    readonly Label requestedLabel = null!, countdown = null!, subtitle = null!;

    int seedPackId;

    static AskForGiftStatusData? Status => Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;

    public override void OnCreate() => this.Listen(GameEvent.OnNurtureGiftStatusUpdated, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref seedPackId);
        icon.SetData(GameConstants.Images.GetImage(GameConstants.Images.AskFriendsId));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Status is not { } status) return;
        bool isMine = status.IsRequesting && status.RequestedSeedPack.id == seedPackId;
        // Somebody has helped. All the same, the next wish has to wait.
        bool isFulfilled = !status.CanRequest && status.HasReceivedNew;
        button.Interactable = status.CanRequest;
        button.SetActive(!isMine);
        requestedLabel.SetActive(isMine || isFulfilled);
        requestedLabel.Text = isMine ? StringConstants.Nurture.RequestPostedToYourFriendsList : StringConstants.Nurture.RequestWasFulfilledTooltip;
        subtitle.SetActive(status.CanRequest);
        countdown.SetActive(status.IsRequesting || isFulfilled);
        ShowTimeLeft(status);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Status is { } status) ShowTimeLeft(status);
    }

    void ShowTimeLeft(AskForGiftStatusData status) =>
        countdown.Text = string.Format(StringConstants.Nurture.AskAgainInTimer, status.TimeLeftString(includeClockIcon: false));

    public async void OnAskFriendsPressed()
    {
        if (Status is not { CanRequest: true } || Engine.Get<NurtureGiftingManager>() is not { } gifting) return;
        EventManager.Invoke(UIEvent.OnAskForSeedPackButtonPressed);
        await Busy.While(button, gifting.AskForSeedPack(seedPackId));
    }

    public override void Clear()
    {
        base.Clear();
        icon.Clear();
    }
}
