using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A stone on the way, with what lies on it and what that costs. Only the next one can be taken.
public class EndlessOfferItemLayout : Layout, IEndlessOfferItem
{
    /// A way that begins again may have the same step twice in sight.
    public new sealed record Data(int Index, EndlessOfferData EndlessOfferData, bool IsRepeated = false);

    const double RewardsApart = 0.2, SinkSeconds = 0.35;

    readonly ImageLoader imageLoader = null!;
    readonly CanvasGroup group = null!;
    readonly SceneObject claimableGraphic = null!, lockedPrice = null!, lockContainer = null!, infoButton = null!;
    readonly Row rewardContainer = null!;
    readonly EndlessOfferRewardLayout rewardLayout = null!;
    readonly EndlessOfferLock lockTemplate = null!;
    readonly Label rewardText = null!;
    readonly List<Label> costText = [];
    readonly List<Treasure> costKind = [];
    readonly LayoutPressHandler pressHandler = null!;

    Data? data;
    EndlessOfferLock? endlessOfferLock;

    /// It was the next one when the stones were laid. They may lie there for a while after that.
    bool isOpen;

    public bool CanClaim => data is { IsRepeated: false } step && step.EndlessOfferData.CanUnlock(step.Index);

    List<LineItem> Rewards => data?.EndlessOfferData.GetRewards(data.Index) ?? [];

    public override void OnCreate() => pressHandler.OnPressed = OnPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var offer = this.data.EndlessOfferData;
        isOpen = CanClaim;
        if (offer.BundleImageIds is { Count: > 0 } stones) imageLoader.SetData(Images.GetImage(stones[this.data.Index % stones.Count]));
        CreateUtils.Fill(rewardContainer, rewardLayout, Rewards);
        if (isOpen)
            rewardContainer.Object.AllBelow<EndlessOfferRewardLayout>().FirstOrDefault(static reward => reward.IsExclusive)?.TellExclusive();
        // Beside something else, an item's picture has to do.
        var named = Rewards.Exists(static reward => !reward.IsItem()) ? Rewards.Where(static reward => !reward.IsItem()) : Rewards;
        int amounts = Rewards.Count(static reward => reward.IsCurrency());
        rewardText.Text = string.Join(" + ", named.Select(reward => EndlessOfferRewardLayout.GetText(reward, Rewards.Count, amounts)));
        infoButton.ActiveSelf = Rewards.Exists(static reward => reward.IsItem() || reward.IsTrees() || reward.IsSeedPackBox());
        ShowPrice(offer.GetStoreItemData(this.data.Index)?.Costs.FirstOrDefault() ?? default);
        (group.Alpha, group.Rectangle.AnchoredPosition) = (1, default);
    }

    public override void Refresh()
    {
        base.Refresh();
        (claimableGraphic.ActiveSelf, lockedPrice.ActiveSelf) = (isOpen, !isOpen);
        RemoveLock();
        if (isOpen) return;
        endlessOfferLock = CreateUtils.AddChild(lockContainer, lockTemplate.Object).Get<EndlessOfferLock>()!;
        endlessOfferLock.Clear();
    }

    void ShowPrice(LineItem price)
    {
        string text = price.IsDefault ? StringConstants.Free.ToUpper(TextFormat.GetCurrentCulture()) : TextFormat.CurrencyFormatLong(price.c);
        foreach (var label in costText) label.Text = text;
        foreach (var treasure in costKind)
        {
            treasure.SetActive(!price.IsDefault);
            treasure.Kind = price.IsDiamonds() ? Treasure.Type.Gem : Treasure.Type.Coin;
        }
    }

    public void OnPressed()
    {
        if (!isOpen)
        {
            EventManager.Invoke(UIEvent.PopupWarningMessage, StringConstants.EndlessOffers.ClaimPreviousToUnlock);
            return;
        }
        if (Engine.Get<EndlessOfferManager>() is not { } offers) return;
        if (!CanClaim)
        {
            _ = offers.LeaveStep();
            return;
        }
        var offer = data!.EndlessOfferData;
        if (offer.IsStoreListing(offer.NextReward)) TellPurchase(offer);
        _ = offers.Claim(offer);
    }

    void TellPurchase(EndlessOfferData offer)
    {
        if (Get<GTIAnalytics>() is not { } purchase) return;
        (purchase.ReferenceSubType2, purchase.ReferenceSubType3) = ($"{offer.Id}", $"{offer.NextReward}");
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, purchase);
    }

    public void OnInfoPressed() =>
        CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(new RewardInfoPopup.Data(StringConstants.LoginRewards.ItemsInThisReward, "", Rewards));

    // ---- motion ----

    public void AnimateSheen() => claimableGraphic.Below<RepeatingLightSheenAnimation>()?.PlayOnce();

    /// What lies on it pops, one after the other.
    public Sequence GetItemRewardAnimationSequence()
    {
        var sequence = new Sequence().Insert(0, () => infoButton.ActiveSelf = false);
        foreach (var (i, reward) in rewardContainer.Object.AllBelow<EndlessOfferRewardLayout>().Index())
            sequence.Insert(i * RewardsApart, reward.AnimateClaimed());
        return sequence;
    }

    public Sequence SinkSequence() =>
        new Sequence()
            .Insert(0, () => claimableGraphic.ActiveSelf = false)
            .Insert(0, group.FadeTo(0, SinkSeconds))
            .Insert(0, group.SlideToY(-70, SinkSeconds).Ease(Ease.InBack));

    public Sequence UnlockOffer()
    {
        var opened = endlessOfferLock;
        endlessOfferLock = null;
        return new Sequence().Insert(0, opened?.UnlockSequence()).Append(() => opened?.Object.Destroy());
    }

    void RemoveLock()
    {
        endlessOfferLock?.Object.Destroy();
        endlessOfferLock = null;
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
        RemoveLock();
        RectTransformUtilities.DestroyChildren(rewardContainer.Rectangle);
    }
}
