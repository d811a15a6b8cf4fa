namespace Hollyrest;

/// Under the list of friends: the way to more of them, to those who wait for an answer, and to gifts.
public class CommunityFooterLayout : Layout
{
    readonly InvitesAdditiveBadge invites = new();
    readonly Badge badge = null!;
    readonly Icon envelope = null!;
    readonly Badge giftBadge = null!;
    readonly Button giftButton = null!;
    readonly Label giftCounter = null!;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.OnGiftingStateUpdated, GameEvent.OnInventoryChanged])
            this.Listen(news, SetDirty);
        badge.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowGifts();
        if (Friends is not { } friends) return;
        envelope.Kind = friends.UnseenPendingCount > 0 ? "Email" : "EmailOpen";
        Show(badge, invites.Count, invites.IsSeen);
    }

    void ShowGifts()
    {
        var gifts = Engine.Get<GiftingManager>();
        giftButton.Interactable = gifts is { IsVisible: true };
        giftCounter.Text = GiftingManager.CurrentGifts > 0 && gifts is { IsVisible: true } ? $"{GiftingManager.CurrentGifts}" : "";
        Show(giftBadge, gifts?.CommunityFooterBadgeCount ?? 0, gifts is { IsSeen: true, CanOpenWheelScreen: false });
    }

    static void Show(Badge badge, int count, bool isSeen)
    {
        badge.Set(count, hideAtZero: true);
        badge.SetActive(count > 0);
        badge.SetColor(isSeen ? Styles.Get<Color>("quiet") : GameConstants.Colors.NotificationRed);
    }

    public void OnGiftsPressed() => Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup();
    public void OnSearchPressed() => FriendsManager.OpenSearchPopup(true);
    public void OnRequestsPressed() => Friends?.OpenPendingRequestsPopup();
}
