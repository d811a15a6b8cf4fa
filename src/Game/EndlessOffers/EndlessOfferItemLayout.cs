using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// One step of an endless offer: a stone with its rewards and its price. Only the next step can be claimed.
public class EndlessOfferItemLayout : Layout, IEndlessOfferItem
{
    /// IsRepeated marks a step of a looping offer that is already in the list.
    public new sealed record Data(int Index, EndlessOfferData EndlessOfferData, bool IsRepeated = false);

    const double DelayBetweenRewards = 0.2;

    /// Spacing between rewards, between three of them, and in a single column, where it is divided by their number. Edge is the margin of the stone: wider
    /// rewards are scaled down.
    const float Spacing = 20, TightSpacing = 2, SingleColumnSpacing = 170, Edge = 20;

    /// Width of a stone in two columns, and in one.
    const float NarrowStoneWidth = 340, WideStoneWidth = 574;

    const double UnlockSeconds = 0.3;
    const int IconSize = 18;

    readonly Rectangle containerRoot = null!;
    readonly ImageLoader imageLoader = null!;
    readonly SceneObject claimableGraphic = null!, lockedPrice = null!, lockContainer = null!, infoButton = null!;
    readonly Row rewardContainer = null!;
    readonly EndlessOfferRewardLayout rewardLayout = null!;
    readonly EndlessOfferLock lockTemplate = null!;
    readonly List<Label> costText = [];
    readonly List<RewardIcon> costIcons = [];
    readonly LayoutPressHandler pressHandler = null!;
    readonly FooterWarningLayout warningLayout = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;

    Data? data;
    EndlessOfferLock? endlessOfferLock;

    /// Whether this was the next step when the data was set. The offer may advance before the popup is filled again.
    bool isOpen;

    public bool CanClaim => data is { IsRepeated: false } step && step.EndlessOfferData.CanUnlock(step.Index);

    public float StoneWidth => containerRoot.Width;

    List<LineItem> Rewards => data?.EndlessOfferData.GetRewards(data.Index) ?? [];

    /// Number of rewards with an amount beside them.
    public int AmountCount => Rewards.Count(static reward => reward.IsCurrency());

    public override void OnCreate() => pressHandler.OnPressed = OnPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var offer = this.data.EndlessOfferData;
        isOpen = CanClaim;
        if (offer.BundleImageIds is { Count: > 0 } stones) imageLoader.SetData(Images.GetImage(stones[this.data.Index % stones.Count]));
        containerRoot.Width = offer.ColumnCount < 2 ? WideStoneWidth : NarrowStoneWidth;
        ShowRewards(isAlone: offer.ColumnCount < 2);
        infoButton.ActiveSelf = Rewards.Exists(static reward => reward.IsItem() || reward.IsTrees() || reward.IsSeedPackBox());
        ShowPrice(offer.GetStoreItemData(this.data.Index));
    }

    public override void Refresh()
    {
        base.Refresh();
        warningLayout.Clear();
        (claimableGraphic.ActiveSelf, lockedPrice.ActiveSelf) = (isOpen, !isOpen);
        (claimableGraphic.GetOrAdd<CanvasGroup>().Alpha, lockedPrice.GetOrAdd<CanvasGroup>().Alpha) = (1, 1);
        RemoveLock();
        if (isOpen) return;
        endlessOfferLock = CreateUtils.AddChild(lockContainer, lockTemplate.Object).Get<EndlessOfferLock>()!;
        endlessOfferLock.Clear();
    }

    void ShowRewards(bool isAlone)
    {
        CreateUtils.Fill(rewardContainer, rewardLayout, Rewards);
        List<EndlessOfferRewardLayout> things = [.. rewardContainer.Object.AllBelow<EndlessOfferRewardLayout>()];
        things.ForEach(static thing => thing.Refresh());
        rewardContainer.Spacing = isAlone ? SingleColumnSpacing / Math.Max(1, things.Count) : things.Count == 3 ? TightSpacing : Spacing;
        float width = things.Sum(static thing => thing.Rectangle.Width) + (things.Count - 1) * rewardContainer.Spacing;
        float room = StoneWidth - 2 * Edge;
        rewardContainer.Object.LocalScale = new(room / MathF.Max(room, width));
        if (isOpen) things.Find(static thing => thing.IsExclusive)?.PlayExclusiveTag();
    }

    /// Prices in coins or diamonds have an icon of their own; all others are formatted as text.
    void ShowPrice(StoreItemData? listing)
    {
        var price = listing?.Costs is [var only] && only.IsCoinsOrDiamonds() ? only : default;
        string text = price.IsDefault ? StoreUtils.GetPriceString(listing, IconSize) : TextFormat.CurrencyFormatLong(price.c);
        if (text.Length == 0) text = StringConstants.Free.ToUpper(TextFormat.GetCurrentCulture());
        foreach (var label in costText) label.Text = text;
        foreach (var icon in costIcons)
        {
            icon.SetActive(!price.IsDefault);
            icon.Kind = price.IsDiamonds() ? RewardIcon.Type.Gem : RewardIcon.Type.Coin;
        }
    }

    public void OnPressed()
    {
        if (!isOpen)
        {
            warningLayout.SetData(StringConstants.EndlessOffers.ClaimPreviousToUnlock);
            return;
        }
        if (Engine.Get<EndlessOfferManager>() is not { } offers) return;
        if (!CanClaim)
        {
            _ = offers.CompleteClaimedStep();
            return;
        }
        var offer = data!.EndlessOfferData;
        if (offer.IsStoreListing(offer.NextReward)) TrackPurchase(offer);
        _ = offers.Claim(offer);
    }

    void TrackPurchase(EndlessOfferData offer)
    {
        if (Get<GTIAnalytics>() is not { } purchase) return;
        (purchase.ReferenceSubType2, purchase.ReferenceSubType3) = ($"{offer.Id}", $"{offer.NextReward}");
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, purchase);
    }

    public void OnInfoPressed() =>
        CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(new RewardInfoPopup.Data(StringConstants.LoginRewards.ItemsInThisReward, "", Rewards));

    // ---- motion ----

    public void AnimateSheen() => lightSheen.PlayOnce();

    public Sequence GetItemRewardAnimationSequence()
    {
        var sequence = new Sequence().Insert(0, () => infoButton.ActiveSelf = false);
        foreach (var (i, reward) in rewardContainer.Object.AllBelow<EndlessOfferRewardLayout>().Index())
            sequence.Insert(i * DelayBetweenRewards, reward.AnimateClaimed());
        return sequence;
    }

    /// Opens the padlock, and replaces the small price with the claim button.
    public Sequence UnlockOffer()
    {
        var opened = endlessOfferLock;
        endlessOfferLock = null;
        CanvasGroup button = claimableGraphic.GetOrAdd<CanvasGroup>(), price = lockedPrice.GetOrAdd<CanvasGroup>();
        return new Sequence()
            .Insert(0, () => (claimableGraphic.ActiveSelf, button.Alpha) = (true, 0))
            .Insert(0, button.FadeTo(1, UnlockSeconds)).Insert(0, price.FadeTo(0, UnlockSeconds))
            .Insert(0, opened?.UnlockSequence()).Append(() => opened?.Object.Destroy());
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
