using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Friends give each other something every day. What is in it fills the bar that turns the wheel.
public class GiftingFriendsPopup : Panel<GiftingData>
{
    const double DropSeconds = 0.45, DropApart = 0.12, ShakeEvery = 6, ShakeSeconds = 0.9;
    const float DropsFrom = 260;
    const int SecondsOfTip = 3, SecondsAtRow = 5;

    /// The large one, which shakes while something waits, and those beside it.
    readonly List<ImageLoader> presents = [];
    readonly Container container = null!;
    readonly Layout buttonTemplate = null!, addMoreTemplate = null!;
    readonly Label subtitleLabel = null!;
    readonly GiftingProgressBarLayout ticketProgressBar = null!;
    readonly GiftingFriendsPopupAnimation popupAnimation = null!;
    readonly UITarget header = null!;

    Sequence? shaking;
    Routine? waiting;

    /// Before the gifts that are being opened: the bar was still a ticket short.
    int lastTicketCount;

    /// The numbers of the last tooltips: about a row, and about what gifts and tickets are for.
    int tip = -1, explanation = -1;

    /// By the one about a row.
    string told = "";

    /// The last tooltip about each row. They stay with it for their time.
    readonly Dictionary<UITarget, int> said = [];

    static GiftingManager? Manager => Engine.Get<GiftingManager>();

    public override bool IsAnimating => base.IsAnimating || popupAnimation.IsAnimating;

    /// What has opened above it is read first.
    bool IsOnTop => CanvasManager.Instance?.TopPopup == Object;

    public override void OnCreate()
    {
        (ticketProgressBar.WheelPressed, ticketProgressBar.TicketsPressed) = (OnWheelPressed, ExplainTickets);
        this.Listen(GameEvent.OnGiftingStateUpdated, OnGiftingStateUpdated, whileEnabled: true);
        this.Listen(UIEvent.OnGiftingNoGiftCurrency, TellNoGifts, whileEnabled: true);
        this.Listen(UIEvent.OnGiftingSendGift, Thank, whileEnabled: true);
        this.Listen(UIEvent.OnNUFGiftShown, row => Tell(row, StringConstants.Gifting.YourFirstGift, flip: null), whileEnabled: true);
        this.Listen(UIEvent.OnSpinPendingOpenGift, row => Tell(row, StringConstants.Gifting.SpinPending), whileEnabled: true);
    }

    void TellNoGifts(object? row) =>
        Tell(row, string.Format(StringConstants.Gifting.NoGiftsTooltip, TextFormat.InText(LineItemUtils.FindCurrency(Currency.FriendGift)?.NamePlural)));

    /// Above the row: below it are those who come next. While the same can still be read, it doesn't come again.
    void Tell(object? row, string text, float? flip = 1)
    {
        if (row is not GiftingFriendButtonLayout { Target: var target } || IsThere(tip) && text == told) return;
        Engine.Get<TooltipManager>()?.HideTooltip(tip);
        (tip, told) = (Say(target, text, flip), text);
    }

    /// Whatever else is said.
    void Thank(object? row)
    {
        if (row is GiftingFriendButtonLayout { Target: var target }) Say(target, StringConstants.Gifting.ThanksTooltip, flip: 1);
    }

    int Say(UITarget row, string text, float? flip)
    {
        if (Engine.Get<TooltipManager>() is not { } tooltips) return -1;
        if (said.TryGetValue(row, out int before)) tooltips.HideTooltip(before);
        return said[row] = tooltips.ShowTooltip(new() { Text = text, UiTarget = row, Flip = flip, Follow = true }, SecondsAtRow, removeOnTouchAnywhere: false);
    }

    static bool IsThere(int tooltip) => Engine.Get<TooltipManager>()?.HasTooltip(tooltip) == true;

    static int ShowTooltip(UITarget target, string title, string text, float? flip) =>
        Engine.Get<TooltipManager>()?.ShowTooltip(new() { Title = title, Text = text, UiTarget = target, Flip = flip }, SecondsOfTip, removeOnTouchAnywhere: true) ?? -1;

    protected override void Take(GiftingData data)
    {
        Manager?.SetSeenClaimGifts(Manager.PendingClaimGiftsCount);
        string?[] pictures =
        [
            LineItemUtils.GetCurrencyImage(GiftingManager.CurrentGiftsLineItem),
            GameConstants.Images.GetImage(GameConstants.Images.OfferWallId),
            GameConstants.Images.GetImage(GameConstants.Images.VideoStoreId),
        ];
        foreach (var (present, picture) in presents.Zip(pictures)) present.SetData(picture);
    }

    public override void Open()
    {
        lastTicketCount = GiftingManager.CurrentTickets;
        foreach (var (i, present) in presents.Index())
        {
            var place = present.Rectangle.AnchoredPosition;
            present.Rectangle.AnchoredPosition = place + new System.Numerics.Vector2(0, DropsFrom);
            _ = new Sequence().AppendWait((presents.Count - i) * DropApart).Append(present.SlideTo(place, DropSeconds).Ease(Ease.OutBounce)).With(this);
        }
        TweenUtils.SafeKill(shaking);
        // It may have been in the middle of a swing.
        presents[0].Object.LocalAngles = default;
        shaking = new Sequence().AppendWait(ShakeEvery).Append(presents[0].Wobble(new(0, 0, 5), ShakeSeconds, swings: 8)).Repeat().With(this);
        EventManager.Invoke(NUFEvent.OnGiftingFriendPopupOpen);
        Run(WaitForWheel());
    }

    /// The next day begins while the player looks on.
    IEnumerator WaitForWheel()
    {
        while (Manager is { InSpinCooldown: true }) yield return Wait.RealSeconds(1);
        while (!IsOnTop) yield return null;
        if (!IsAnimating) TryOpenWheel();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } data || Manager is not { } manager) return;
        ShowGifts();
        ticketProgressBar.SetDirty();
        if (manager.PendingClaimGiftsCount > 0) shaking?.Play();
        else shaking?.Pause();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 14), padding: new(8, 8));
        container.PushList(data.Friends, buttonTemplate);
        // The first gift stands alone, and still.
        container.Object.Above<ScrollView>().SetEnabled(manager.IsNUFFriendsComplete);
        if (data.Friends.TrueForAll(static friend => friend.ProfileData.UserId != 0)) container.Push(null, addMoreTemplate);
        container.RefreshLayouts();
    }

    void ShowGifts()
    {
        var gifts = GiftingManager.CurrentGiftsLineItem;
        subtitleLabel.Text = string.Format(StringConstants.Gifting.GiftsPopupSubtitle,
            TextFormat.ToCurrencyLabelWithSizedIcon(gifts, 28, LineItemUtils.GetCurrencyItemIsMaxOut(gifts)), TextFormat.ToCurrencyName(gifts));
    }

    /// Once the tickets have landed.
    void OnGiftingStateUpdated(object? state)
    {
        if (state is not GiftingData arrived) return;
        Shown = arrived;
        if (waiting is not { IsRunning: true }) waiting = Run(ShowOnceStill());
    }

    IEnumerator ShowOnceStill()
    {
        while (IsAnimating || !IsOnTop || Manager is { OpenGiftTaskCount: > 0 }) yield return null;
        TryOpenWheel();
        // The bar is heard as it fills.
        if (Manager is { IsMaxTickets: true } manager && lastTicketCount >= manager.MaxFriendTickets) EventManager.Invoke(AudioEvent.OnTicketThresholdReached);
        lastTicketCount = GiftingManager.CurrentTickets;
        SetDirty();
    }

    /// As soon as the bar is full; on a day that has had its wheel, the player is told when the next one turns.
    void TryOpenWheel()
    {
        if (Manager is not { } manager) return;
        if (manager.CanOpenWheelScreen) manager.TryOpenGiftingWheelScreen();
        else if (manager.InSpinCooldown && manager.MaxFriendTickets - lastTicketCount == 1) manager.OpenGiftingWheelSpunPopup();
    }

    public void OnHeaderPressed() => Explain(header, GiftingManager.CurrentGiftsLineItem, StringConstants.Gifting.GiftHeaderBodyTooltip);

    void OnWheelPressed()
    {
        if (Manager is { CanOpenWheelScreen: true }) TryOpenWheel();
        else if (Manager is { InSpinCooldown: true } manager)
            Explain(ticketProgressBar.Target, "", $"{StringConstants.Gifting.SpinInCooldown}\n{GameConstants.Icons.clock} {TextFormat.ToRemainingTime(manager.RefreshWheelSpinTime)}");
        else ExplainTickets();
    }

    void ExplainTickets() => Explain(ticketProgressBar.Target, GiftingManager.CurrentTicketsLineItem, StringConstants.Gifting.GiftFooterBodyTooltip);

    void Explain(UITarget target, LineItem currency, string text) =>
        Explain(target, $"{TextFormat.GetCurrencyIcon(currency.id)} {LineItemUtils.FindCurrency(currency.id)?.NamePlural}", string.Format(text, WheelArt.Current.Name));

    void Explain(UITarget target, string title, string text)
    {
        if (!IsThere(explanation)) explanation = ShowTooltip(target, title, text, flip: null);
    }

    public override void HandleLink(string link) => Log.LogChannel("Opened from Link");

    public override void OnClosePressed()
    {
        if (!IsAnimating) base.OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        popupAnimation.Clear();
        ticketProgressBar.Clear();
        foreach (int id in said.Values) Engine.Get<TooltipManager>()?.DestroyTooltip(id);
        said.Clear();
        container.Clear();
    }
}
