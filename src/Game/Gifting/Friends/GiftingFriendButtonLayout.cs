using System.Collections;
using Tollmere.Econ;
using Verrow.Common.Gifting;

namespace Hollyrest;

/// Row of a friend in the gifting popup, with buttons to open the friend's gift and to send one.
public class GiftingFriendButtonLayout : Layout<GiftingFriendData>
{
    const double HintDelay = 0.7;

    readonly UserProfileGroup profileGroup = null!;
    readonly Pill lastLoginPill = null!;

    /// Picture of the game itself, which sends the first gift.
    readonly ImageLoader hollyrest = null!;
    readonly Label descriptionLabel = null!;
    readonly Icon sign = null!;
    readonly Button claimButton = null!;

    /// Sends a gift. Where the friend can't get one, its label says why.
    readonly Button sendButton = null!;
    readonly Label claimLabel = null!, sendLabel = null!;
    readonly CountdownLayout countdownLayout = null!;

    Task? task;

    /// Target of the tooltips about this row.
    public readonly UITarget Target = null!;

    /// Start of the animation in which the gift's tickets fly to the progress bar.
    public SceneObject TicketSource => claimButton.Object;
    public int ClaimableTickets => Shown?.ClaimableTickets ?? 0;

    /// Whether the animation of the opening gift is playing.
    public bool Opens { get; set; }

    public override void OnCreate() => this.Listen(GameEvent.OnGiftingStateUpdated, _ => SetDirty(), whileEnabled: true);

    protected override void Take(GiftingFriendData friend)
    {
        (Opens, task) = (false, null);
        bool isFirst = friend.ProfileData.UserId == 0;
        profileGroup.SetData(friend.ProfileData);
        profileGroup.Refresh();
        FriendsUtils.SetLastLoginTime(lastLoginPill, friend.LastLoginTime);
        hollyrest.SetActive(isFirst);
        hollyrest.SetData(isFirst ? GiftingManager.HollyrestImage : null);
        countdownLayout.Clear();
        countdownLayout.OnCountdownEnded += OnCountdownEnded;
        StopRoutines();
        if (isFirst) Run(Hint());
        Refresh();
    }

    IEnumerator Hint()
    {
        yield return Wait.Seconds(HintDelay);
        EventManager.Invoke(UIEvent.OnNUFGiftShown, this);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } friend) return;
        bool rests = friend is { IsSent: true, CoolDownEndTime: not null };
        descriptionLabel.Text = friend.CanClaim ? StringConstants.Gifting.SentYouAGift
            : string.Format(StringConstants.Gifting.GiftStreak, friend.GiftStreak);
        descriptionLabel.Color = Styles.Get<Color>(friend.CanClaim ? "bloomDark" : "quiet");
        (sign.Kind, string color) = friend switch
        {
            { CanClaim: true } => ("Gift", "bloom"),
            { GiftStreak: > 0 } => ("Fire", "sun"),
            _ => ("Heart", "bloomLight"),
        };
        sign.Color = Styles.Get<Color>(color);
        Get<Box>()!.Gradient = Gradient.Parse(friend.CanClaim ? "#FDE6EA #FFF4F2" : "#FFFFFF #FFFFFF");
        claimButton.SetActive(friend.CanClaim);
        claimLabel.Text = $"{TextFormat.GetCurrencyIcon(Currency.FriendGift)} {StringConstants.Gifting.ClaimGift}";
        sendButton.SetActive(!rests && (friend.CanSend || friend.IsSent || friend.IsFull));
        sendButton.Interactable = friend.CanSend;
        (sendLabel.Text, string ground, string ink) = friend switch
        {
            { IsFull: true } => (StringConstants.Gifting.FullOfGifts, "sunMist", "sunDark"),
            { IsSent: true } => (StringConstants.Gifting.SentGift, "track", "quiet"),
            _ => (StringConstants.Gifting.SendGift, "mist", "leafDark"),
        };
        sendButton.Object.Get<Box>()!.Color = Styles.Get<Color>(ground);
        sendLabel.Color = Styles.Get<Color>(ink);
        countdownLayout.SetActive(rests);
        if (rests && !countdownLayout.IsInitialized) countdownLayout.SetData((friend.NextGiftTime, StringConstants.Gifting.SendAgainIn + " {0}"));
    }

    void OnCountdownEnded()
    {
        SetDirty();
        EventManager.Invoke(UIEvent.OnGiftCountdownEnded);
    }

    bool IsBusy => Opens || task is { IsCompleted: false };

    /// Handles a tap anywhere on the row.
    public void OnPressed()
    {
        if (Shown is { CanClaim: true }) OnClaimPressed();
        else if (Shown is { CanSend: true }) OnSendPressed();
    }

    public void OnClaimPressed()
    {
        if (IsBusy || Engine.Get<GiftingManager>() is not { } manager) return;
        if (manager.HasTicketRemaining)
            task = Busy.While(claimButton, manager.OpenGift(Shown, () => EventManager.Invoke(UIEvent.GiftingFriendButtonLayoutOpenGift, this)));
        else EventManager.Invoke(UIEvent.OnSpinPendingOpenGift, this);
    }

    public void OnSendPressed()
    {
        if (IsBusy || Engine.Get<GiftingManager>() is not { } manager) return;
        if (manager.HasGiftRemaining) task = Send(manager, Shown!);
        else EventManager.Invoke(UIEvent.OnGiftingNoGiftCurrency, this);
    }

    /// Optimistic update: the gift shows as sent at once, and the row is reverted if the request fails.
    async Task Send(GiftingManager manager, GiftingFriendData friend)
    {
        var before = (friend.Status, friend.CoolDownEndTime, friend.GiftStreak);
        (friend.Status, friend.CoolDownEndTime, friend.GiftStreak) = (GiftStatus.Sent, Time.ToUtcTime(Time.Now + Time.Day), friend.GiftStreak + 1);
        SetDirty();
        EventManager.Invoke(UIEvent.OnGiftingSendGift, this);
        if (await manager.SendGift(friend)) return;
        (friend.Status, friend.CoolDownEndTime, friend.GiftStreak) = before;
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        profileGroup.Clear();
        hollyrest.Clear();
        countdownLayout.Clear();
    }
}
