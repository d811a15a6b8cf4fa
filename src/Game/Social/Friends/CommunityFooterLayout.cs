namespace Hollyrest;

/// Bar below the list of friends, with buttons for the friend search, friend requests and gifts.
public class CommunityFooterLayout : Layout
{
    readonly InvitesAdditiveBadge invites = new();
    readonly GiftingAdditiveBadge gifts = new();
    readonly Badge badge = null!;
    readonly Icon envelope = null!;
    readonly Badge giftBadge = null!;
    readonly Button giftButton = null!;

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
        giftButton.Interactable = Engine.Get<GiftingManager>() is { IsVisible: true };
        envelope.Kind = Friends?.UnseenPendingCount > 0 ? "Email" : "EmailOpen";
        Show(badge, invites);
        Show(giftBadge, gifts);
    }

    static void Show(Badge badge, AdditiveBadge source)
    {
        var (count, color) = source.Shown;
        badge.Set(count, hideAtZero: true);
        badge.SetActive(count > 0);
        badge.SetColor(color);
    }

    public void OnGiftsPressed() => Press(static () => Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup());
    public void OnSearchPressed() => Press(static () => FriendsManager.OpenSearchPopup(true));
    public void OnRequestsPressed() => Press(static () => Friends?.OpenPendingRequestsPopup());

    /// The tutorial treats these buttons like tabs.
    static void Press(Action open)
    {
        EventManager.Invoke(NUFEvent.SelectorTabTapped);
        open();
    }
}
