using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A stone on the way, with what lies on it and what that costs. Only the next one can be taken.
public class EndlessOfferItemLayout : Layout, IEndlessOfferItem
{
    /// A way that begins again may have the same step twice in sight.
    public new sealed record Data(int Index, EndlessOfferData EndlessOfferData, bool IsRepeated = false);

    const double RewardsApart = 0.2;

    /// Three things lie closer to each other. What is wider than the stone becomes smaller.
    const float Apart = 20, CloseTogether = 2, Room = 300;

    readonly ImageLoader imageLoader = null!;
    readonly SceneObject claimableGraphic = null!, lockedPrice = null!, lockContainer = null!, infoButton = null!;
    readonly Row rewardContainer = null!;
    readonly EndlessOfferRewardLayout rewardLayout = null!;
    readonly EndlessOfferLock lockTemplate = null!;
    readonly List<Label> costText = [];
    readonly List<Treasure> costKind = [];
    readonly LayoutPressHandler pressHandler = null!;

    Data? data;
    EndlessOfferLock? endlessOfferLock;

    /// It was the next one when the stones were laid. They may lie there for a while after that.
    bool isOpen;

    public bool CanClaim => data is { IsRepeated: false } step && step.EndlessOfferData.CanUnlock(step.Index);

    List<LineItem> Rewards => data?.EndlessOfferData.GetRewards(data.Index) ?? [];

    /// So many of them are amounts that are written beside each other.
    public int AmountCount => Rewards.Count(static reward => reward.IsCurrency());

    public override void OnCreate() => pressHandler.OnPressed = OnPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var offer = this.data.EndlessOfferData;
        isOpen = CanClaim;
        if (offer.BundleImageIds is { Count: > 0 } stones) imageLoader.SetData(Images.GetImage(stones[this.data.Index % stones.Count]));
        ShowRewards();
        infoButton.ActiveSelf = Rewards.Exists(static reward => reward.IsItem() || reward.IsTrees() || reward.IsSeedPackBox());
        ShowPrice(offer.GetStoreItemData(this.data.Index)?.Costs.FirstOrDefault() ?? default);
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

    void ShowRewards()
    {
        CreateUtils.Fill(rewardContainer, rewardLayout, Rewards);
        List<EndlessOfferRewardLayout> things = [.. rewardContainer.Object.AllBelow<EndlessOfferRewardLayout>()];
        things.ForEach(static thing => thing.Refresh());
        rewardContainer.Spacing = things.Count == 3 ? CloseTogether : Apart;
        float width = things.Sum(static thing => thing.Rectangle.Width) + (things.Count - 1) * rewardContainer.Spacing;
        rewardContainer.Object.LocalScale = new(Room / MathF.Max(Room, width));
        if (isOpen) things.Find(static thing => thing.IsExclusive)?.TellExclusive();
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
