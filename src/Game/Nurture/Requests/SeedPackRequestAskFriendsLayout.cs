namespace Hollyrest;

/// Asks all friends for a seed pack. One wish at a time.
public class SeedPackRequestAskFriendsLayout : Layout
{
    readonly Button button = null!;
    readonly Label requestedLabel = null!, countdown = null!;

    int seedPackId;

    static AskForGiftStatusData? Status => Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;

    public override void OnCreate() => this.Listen(GameEvent.OnNurtureGiftStatusUpdated, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref seedPackId);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isWaiting = Status is { IsRequesting: true }, isMine = isWaiting && Status!.RequestedSeedPack.id == seedPackId;
        button.Interactable = Status?.CanRequest ?? false;
        button.SetActive(!isMine);
        requestedLabel.SetActive(isMine);
        requestedLabel.Text = StringConstants.Nurture.RequestPostedToYourFriendsList;
        countdown.SetActive(isWaiting);
        if (isWaiting) countdown.Text = string.Format(StringConstants.Nurture.AskAgainInTimer, TextFormat.ToRemainingTime(Status!.TimeLeftTillRefresh));
    }

    public async void OnAskFriendsPressed()
    {
        if (Status is not { CanRequest: true } || Engine.Get<NurtureGiftingManager>() is not { } gifting) return;
        EventManager.Invoke(UIEvent.OnAskForSeedPackButtonPressed);
        await Busy.While(button, gifting.AskForSeedPack(seedPackId));
    }
}
