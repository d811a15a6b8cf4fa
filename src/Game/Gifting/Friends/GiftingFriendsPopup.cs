using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// The popup in which friends give each other a gift every day. The tickets in the gifts fill a progress bar that starts the prize wheel.
public class GiftingFriendsPopup : Panel<GiftingData>
{
    const double DropSeconds = 0.45, DropDelay = 0.12, ShakeDelay = 6, ShakeSeconds = 0.9;
    const float DropStartAboveTarget = 260;
    const int TooltipSeconds = 3, RowTooltipSeconds = 5;

    /// The large present, which shakes while a gift can be opened, and the small ones beside it.
    readonly List<ImageLoader> presents = [];
    readonly Container container = null!;
    readonly Layout buttonTemplate = null!, addMoreTemplate = null!;
    readonly Label subtitleLabel = null!;
    readonly GiftingProgressBarLayout ticketProgressBar = null!;
    readonly GiftingFriendsPopupAnimation popupAnimation = null!;
    readonly UITarget header = null!;

    Sequence? shaking;
    Routine? waiting;

    /// Number of tickets before the gifts that are being opened. It tells whether these have just filled the bar.
    int lastTicketCount;

    /// Ids of the last tooltips: about a row, and about the header or the progress bar.
    int tip = -1, explanation = -1;

    /// Text of the last tooltip about a row.
    string lastRowTooltipText = "";

    /// Id of the last tooltip at each row.
    readonly Dictionary<UITarget, int> tooltipsByRow = [];

    static GiftingManager? Manager => Engine.Get<GiftingManager>();

    public override bool IsAnimating => base.IsAnimating || popupAnimation.IsAnimating;

    /// Whether no other popup lies above this one, which the player would read first.
    bool IsOnTop => CanvasManager.Instance?.TopPopup == Object;

    public override void OnCreate()
    {
        (ticketProgressBar.WheelPressed, ticketProgressBar.TicketsPressed) = (OnWheelPressed, ExplainTickets);
        this.Listen(GameEvent.OnGiftingStateUpdated, OnGiftingStateUpdated, whileEnabled: true);
        this.Listen(UIEvent.OnGiftingNoGiftCurrency, ShowNoGiftsTooltip, whileEnabled: true);
        this.Listen(UIEvent.OnGiftingSendGift, Thank, whileEnabled: true);
        this.Listen(UIEvent.OnNUFGiftShown, row => Tell(row, StringConstants.Gifting.YourFirstGift, flip: null), whileEnabled: true);
        this.Listen(UIEvent.OnSpinPendingOpenGift, row => Tell(row, StringConstants.Gifting.SpinPending), whileEnabled: true);
    }

    void ShowNoGiftsTooltip(object? row) =>
        Tell(row, string.Format(
            StringConstants.Gifting.NoGiftsTooltip, TextFormat.ToMidSentenceCase(LineItemUtils.FindCurrency(Currency.FriendGift)?.NamePlural)));

    /// Shows a tooltip above the row, where it doesn't cover the rows that follow. Does nothing while the same text is still visible.
    void Tell(object? row, string text, float? flip = 1)
    {
        if (row is not GiftingFriendButtonLayout { Target: var target } || IsTooltipVisible(tip) && text == lastRowTooltipText) return;
        Engine.Get<TooltipManager>()?.HideTooltip(tip);
        (tip, lastRowTooltipText) = (ShowRowTooltip(target, text, flip), text);
    }

    /// Shows a tooltip at the row without hiding those at other rows.
    void Thank(object? row)
    {
        if (row is GiftingFriendButtonLayout { Target: var target }) ShowRowTooltip(target, StringConstants.Gifting.ThanksTooltip, flip: 1);
    }

    int ShowRowTooltip(UITarget row, string text, float? flip)
    {
        if (Engine.Get<TooltipManager>() is not { } tooltips) return -1;
        if (tooltipsByRow.TryGetValue(row, out int before)) tooltips.HideTooltip(before);
        return tooltipsByRow[row] = tooltips.ShowTooltip(
            new() { Text = text, UiTarget = row, Flip = flip, Follow = true }, RowTooltipSeconds, removeOnTouchAnywhere: false);
    }

    static bool IsTooltipVisible(int tooltip) => Engine.Get<TooltipManager>()?.HasTooltip(tooltip) == true;

    static int ShowTooltip(UITarget target, string title, string text, float? flip) =>
        Engine.Get<TooltipManager>()?.ShowTooltip(
            new() { Title = title, Text = text, UiTarget = target, Flip = flip }, TooltipSeconds, removeOnTouchAnywhere: true) ?? -1;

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
            present.Rectangle.AnchoredPosition = place + new System.Numerics.Vector2(0, DropStartAboveTarget);
            _ = new Sequence().AppendWait((presents.Count - i) * DropDelay).Append(present.SlideTo(place, DropSeconds).Ease(Ease.OutBounce)).With(this);
        }
        TweenUtils.SafeKill(shaking);
        // The animation may have been killed in the middle of a swing.
        presents[0].Object.LocalAngles = default;
        shaking = new Sequence().AppendWait(ShakeDelay).Append(presents[0].Wobble(new(0, 0, 5), ShakeSeconds, swings: 8)).Repeat().With(this);
        EventManager.Invoke(NUFEvent.OnGiftingFriendPopupOpen);
        Run(WaitForWheel());
    }

    /// Opens the wheel if its cooldown ends while the popup is open.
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
        // The tutorial's first gift is the only row, so the list doesn't scroll.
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

    /// Shows the new state once the tickets have landed in the bar.
    void OnGiftingStateUpdated(object? state)
    {
        if (state is not GiftingData arrived) return;
        Shown = arrived;
        if (waiting is not { IsRunning: true }) waiting = Run(RefreshAfterAnimations());
    }

    IEnumerator RefreshAfterAnimations()
    {
        while (IsAnimating || !IsOnTop || Manager is { OpenGiftTaskCount: > 0 }) yield return null;
        TryOpenWheel();
        // The progress bar plays this sound itself when it fills, so it is played here only if the bar was full before.
        if (Manager is { IsMaxTickets: true } manager && lastTicketCount >= manager.MaxFriendTickets) EventManager.Invoke(AudioEvent.OnTicketThresholdReached);
        lastTicketCount = GiftingManager.CurrentTickets;
        SetDirty();
    }

    /// Opens the wheel if the bar is full or a wheel is in progress. During the cooldown, a popup tells when the next wheel can start, if only one ticket was
    /// missing before.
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
            Explain(ticketProgressBar.Target, "",
                $"{StringConstants.Gifting.SpinInCooldown}\n{GameConstants.Icons.clock} {TextFormat.ToRemainingTime(manager.RefreshWheelSpinTime)}");
        else ExplainTickets();
    }

    void ExplainTickets() => Explain(ticketProgressBar.Target, GiftingManager.CurrentTicketsLineItem, StringConstants.Gifting.GiftFooterBodyTooltip);

    void Explain(UITarget target, LineItem currency, string text) =>
        Explain(target, $"{TextFormat.GetCurrencyIcon(currency.id)} {LineItemUtils.FindCurrency(currency.id)?.NamePlural}",
            string.Format(text, WheelArt.Current.Name));

    void Explain(UITarget target, string title, string text)
    {
        if (!IsTooltipVisible(explanation)) explanation = ShowTooltip(target, title, text, flip: null);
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
        foreach (int id in tooltipsByRow.Values) Engine.Get<TooltipManager>()?.DestroyTooltip(id);
        tooltipsByRow.Clear();
        container.Clear();
    }
}
