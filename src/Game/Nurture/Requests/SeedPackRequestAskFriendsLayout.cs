namespace Hollyrest;

/// Row with a button that asks all friends for a seed pack. Only one request can be open at a time.
public class SeedPackRequestAskFriendsLayout : Layout
{
    readonly ImageLoader icon = null!;
    readonly Button button = null!;
    readonly Label requestedLabel = null!, countdown = null!;
    readonly SceneObject notRequestingBlock = null!, requestingBlock = null!;

    int seedPackId;

    /// Set while the request is pending. Status events are ignored then, since OnAskFriendsPressed shows the result itself.
    bool isRequestPending;

    static AskForGiftStatusData? Status => Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;

    public override void OnCreate() => this.Listen(GameEvent.OnNurtureGiftStatusUpdated, () =>
    {
        if (isRequestPending) return;
        ShowState();
        Refresh();
    });

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref seedPackId);
        icon.SetData(GameConstants.Images.GetImage(GameConstants.Images.AskFriendsId));
        ShowState();
    }

    void ShowState()
    {
        if (Status is not { } status) return;
        button.SetActive(true);
        button.Interactable = status.CanRequest;
        requestedLabel.SetActive(false);
        requestingBlock.ActiveSelf = !status.CanRequest;
        notRequestingBlock.ActiveSelf = status.CanRequest;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Status is not { } status) return;
        countdown.SetActive(status.IsRequesting);
        ShowTimeLeft(status);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Status is { } status) ShowTimeLeft(status);
    }

    void ShowTimeLeft(AskForGiftStatusData status) =>
        countdown.Text = string.Format(StringConstants.Nurture.AskAgainInTimerLinebreak, status.TimeLeftString(includeClockIcon: false));

    public async void OnAskFriendsPressed()
    {
        if (Status is not { CanRequest: true } || Engine.Get<NurtureGiftingManager>() is not { } gifting) return;
        EventManager.Invoke(UIEvent.OnAskForSeedPackButtonPressed);
        isRequestPending = true;
        bool isPosted = await Busy.While(button, gifting.AskForSeedPack(seedPackId));
        isRequestPending = false;
        if (!isPosted || !this.Exists()) return;
        button.SetActive(false);
        requestedLabel.SetActive(true);
        requestedLabel.Text = StringConstants.Nurture.RequestPostedToYourFriendsList;
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        icon.Clear();
    }
}
