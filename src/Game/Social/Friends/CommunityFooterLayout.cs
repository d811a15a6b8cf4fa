namespace Hollyrest;

/// Under the list of friends: the way to more of them, to those who wait for an answer, and to gifts.
public class CommunityFooterLayout : Layout
{
    readonly Badge badge = null!;
    readonly Icon envelope = null!;
    readonly Badge giftBadge = null!;
    readonly Button giftButton = null!;
    readonly Label giftCounter = null!;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.OnGiftingStateUpdated, GameEvent.OnInventoryChanged]) this.Listen(news, SetDirty);
        badge.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowGifts();
        if (Friends is not { } friends) return;
        envelope.Kind = friends.UnseenPendingCount > 0 ? "Email" : "EmailOpen";
        badge.Set(friends.UnrepliedPendingCount, hideAtZero: true);
        badge.SetActive(friends.UnrepliedPendingCount > 0);
        badge.SetColor(friends.IsPendingSeen ? Styles.Get<Color>("quiet") : GameConstants.Colors.NotificationRed);
    }

    void ShowGifts()
    {
        var gifts = Engine.Get<GiftingManager>();
        giftButton.Interactable = gifts is { IsVisible: true };
        giftCounter.Text = GiftingManager.CurrentGifts > 0 && gifts is { IsVisible: true } ? $"{GiftingManager.CurrentGifts}" : "";
        int waiting = gifts?.CommunityFooterBadgeCount ?? 0;
        giftBadge.Set(waiting, hideAtZero: true);
        giftBadge.SetActive(waiting > 0);
    }

    public void OnGiftsPressed() => Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup();
    public void OnSearchPressed() => FriendsManager.OpenSearchPopup(true);
    public void OnRequestsPressed() => Friends?.OpenPendingRequestsPopup();
}
