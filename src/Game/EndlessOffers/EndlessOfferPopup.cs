using System.Collections;
using System.Globalization;
using System.Numerics;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Popup of an endless offer. Its steps are stones in a pond, and a frog sits on the one that can be claimed.
public class EndlessOfferPopup : Panel
{
    const int MaxStonesInOneColumn = 5, MaxStonesInTwoColumns = 9, Columns = 2;

    /// Height of a stone with its price, and the distance by which arrows between columns are raised to the middle of the stones.
    const float StoneHeight = 344, ArrowOffsetY = 39;

    readonly Container container = null!;
    readonly Layout itemLayout = null!, finishedLayout = null!;
    readonly SceneObject arrowsOneColumn = null!, arrowsTwoColumn = null!;
    readonly ImageLoader imageLoader = null!;
    readonly Label title = null!, text = null!;
    readonly PendingBlocker pendingBlocker = null!;

    EndlessOfferRewardAnimation rewardAnimation = null!;
    EndlessOfferPopupAnim popupAnim = null!;
    EndlessOfferData? data;
    Routine? timer;
    bool claimingEndlessOffer;

    /// Index of the first visible step.
    int firstStone;

    bool OneColumn => data is not { ColumnCount: >= Columns };

    /// Time until which the stones stay in place after a failed claim. The player may retry by tapping the same spot, and must not hit the next step.
    double refillBlockedUntil;

    /// Whether a claim is pending or its animation is playing. The popup can't be closed meanwhile.
    bool IsBusy => claimingEndlessOffer || rewardAnimation.IsAnimating;

    public override void OnCreate()
    {
        (rewardAnimation, popupAnim) = (Get<EndlessOfferRewardAnimation>()!, Get<EndlessOfferPopupAnim>()!);
        // Z-order: a stone that scrolls back into view has to be drawn below the frog.
        container.OrderLayouts = true;
        // A popup that is closing ignores the event.
        this.Listen(GameEvent.OnClaimEndlessOffer, rewards =>
        {
            if (CanvasManager.Instance?.GetOpenPopupOfType<EndlessOfferPopup>() == this && rewards is List<LineItem> given) Celebrate(given);
        });
        this.Listen(UIEvent.OnEndlessOfferTransactionPending, () => SetPending(true), whileEnabled: true);
        this.Listen(UIEvent.OnEndlessOfferTransactionFinished, isClaimed =>
        {
            if (isClaimed is true) return;
            SetPending(false);
            PostponeRefill();
        }, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override void SetData(object? data)
    {
        base.SetData(data);
        // The popup may be opened again while a claim is still pending.
        SetPending(Engine.Get<EndlessOfferManager>() is { IsPending: true });
        if (!CheckData(data, ref this.data)) return;
        title.Text = this.data.Name;
        imageLoader.SetData(Images.GetImage(this.data.PopupImageId));
        this.data.SetWasViewed();
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenContent = this.data.Id.ToString(CultureInfo.InvariantCulture);
        Fill();
        timer?.Stop();
        timer = Run(WatchTime());
    }

    void SetPending(bool isPending)
    {
        claimingEndlessOffer = isPending;
        pendingBlocker.Block(isPending);
        // Scrolls up to show the animation of the first stone, of which only the price may be visible.
        if (isPending) container.Object.Above<ScrollView>()?.SetToTop();
    }

    void PostponeRefill() => refillBlockedUntil = Loop.UnscaledNow + PurchaseIds.RetrySeconds;

    /// Lost response: the offer may have advanced without an event, so the stones are checked on every frame.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (CanvasManager.Instance is { ErrorPopupCount: > 0 }) PostponeRefill();
        if (data is not null && data.NextReward != firstStone && !IsBusy && Loop.UnscaledNow > refillBlockedUntil) Fill();
    }

    // ---- the stones ----

    void Fill()
    {
        if (data is null) return;
        container.Clear();
        container.ChildLayout = OneColumn ? new ListLayout() : new GridLayout(Columns)
        {
            CellSize = new(container.ContentSize.X / Columns, StoneHeight),
            GetColumnOverride = static i => i / Columns % 2 == 0 ? i % Columns : 1 - i % Columns,
        };
        int start = firstStone = data.NextReward;
        int most = OneColumn ? MaxStonesInOneColumn : MaxStonesInTwoColumns;
        for (int i = 0; i < most && start < data.Count; i++)
        {
            container.Push(new EndlessOfferItemLayout.Data(start, data, IsRepeated: i >= data.Count), itemLayout);
            start = data.IsLoop ? (start + 1) % data.Count : start + 1;
        }
        if (start >= data.Count)
        {
            container.ChildLayout = new ListLayout();
            container.Push(new EndlessOfferFinishedLayout.Data(start, data), finishedLayout);
        }
        container.PushSpace(StoneHeight / 4);
        container.RefreshLayouts();
        popupAnim.Set(hasData: true, OneColumn);
        ShowArrows();
        rewardAnimation.PlaceFrog(!data.IsCompleted);
    }

    void ShowArrows()
    {
        (arrowsOneColumn.ActiveSelf, arrowsTwoColumn.ActiveSelf) = (OneColumn, !OneColumn);
        foreach (var (i, arrow) in (OneColumn ? arrowsOneColumn : arrowsTwoColumn).AllBelow<EndlessOfferArrow>(inactive: true).Index())
        {
            bool isNeeded = i + 1 < container.Count && container[i + 1] is EndlessOfferItemLayout.Data;
            arrow.SetActive(isNeeded);
            if (!isNeeded) continue;
            Vector2 from = container.GetRect(i).Center, to = container.GetRect(i + 1).Center, place = (from + to) / 2;
            arrow.Rectangle.AnchoredPosition = new(place.X, -place.Y + (OneColumn || from.X == to.X ? 0 : ArrowOffsetY));
            arrow.Object.LocalAngles = new(0, 0, MathF.Abs(to.X - from.X) < 1 ? -90 : to.X > from.X ? 0 : 180);
            arrow.AnimTransform.Object.LocalScale = Vector3.One;
        }
    }

    async void Celebrate(List<LineItem> rewards)
    {
        pendingBlocker.DisableScrim();
        popupAnim.FinishOpening();
        // A shimmer would scale the hidden arrows up again before the stones have moved.
        popupAnim.StopRepeatingShineAnim();
        await rewardAnimation.ClaimEndlessOffer(rewards, data is { IsLoop: false } ? data.Count - data.NextReward : int.MaxValue);
        if (!this.Exists()) return;
        Fill();
        if (IsActiveAndEnabled) popupAnim.StartRepeatingShineAnim();
        await EndlessOfferRewardAnimation.OpenRewardPopups(rewards);
        if (!this.Exists()) return;
        claimingEndlessOffer = false;
        if (data is { IsCompleted: true }) EventManager.Invoke(GameEvent.OnEndlessOfferEnded);
    }

    // ---- time ----

    IEnumerator WatchTime()
    {
        while (data is { IsWithinPeriod: true } offer)
        {
            text.Text = string.Format(StringConstants.Left, TextFormat.GetTimeRemaining(offer.End));
            yield return Wait.Seconds(1);
        }
        // Only the top popup can be closed.
        while (IsBusy || CanvasManager.Instance?.TopPopup != Object) yield return null;
        OnClosePressed();
        EventManager.Invoke(GameEvent.OnEndlessOfferEnded);
    }

    // ---- leaving ----

    public override bool OnBackPressed() => IsBusy;

    public override void OnClosePressed()
    {
        if (!IsBusy) base.OnClosePressed();
    }

    /// Switches to the offer whose id is in the link, as in "target=4711".
    public override void HandleLink(string link)
    {
        string? target = WebUtils.ParseQueryString(link).GetValueOrDefault("target");
        if (int.TryParse(target, CultureInfo.InvariantCulture, out int id) && Engine.Get<EndlessOfferManager>()?.GetEndlessOfferData(id) is { } offer)
        {
            if (offer == data) return;
            popupAnim.FinishOpening();
            SetData(offer);
            Popups.SetTween(this, popupAnim.GetOpenTween());
            Get<UIAnalytics>()?.Send();
        }
        else if (target is null) Log.LogError($"Failed to find target in link {link}");
        else Log.LogError($"Failed to parse target in link {link} | target: {target}");
    }

    public override void Clear()
    {
        base.Clear();
        timer?.Stop();
        popupAnim.StopRepeatingShineAnim();
        pendingBlocker.Clear();
        container.Clear();
        imageLoader.Clear();
        data = null;
    }
}
