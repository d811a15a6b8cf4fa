using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Offers the second track of a pass: what it brings altogether, and what it costs.
public class SeasonPassInfoPopupV2 : Panel
{
    const int PriceIconSize = 44;

    readonly SeasonPassGroup seasonPassGroup = null!, blurredImageGroup = null!;
    readonly SeasonPassShinyButton seasonPassShinyButton = null!;
    readonly Label prizeLabel = null!;
    readonly Pill purchasePill = null!;
    readonly Rectangle prizes = null!;
    readonly SeasonPassPrize prize = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly GTIAnalytics? purchase;

    /// What it cost before, and until when it costs less.
    readonly StoreGroup storeGroup = null!;

    SeasonPassData? seasonPass;

    public override void OnCreate()
    {
        // Also for somebody who first had to get the money.
        this.Listen(GameEvent.OnSeasonPassPurchased, OnClosePressed, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountSet, ShowPrice, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.SeasonPassInfoPopupOpened);

    /// Without data, it is the month's pass.
    public override void SetData(object? data)
    {
        data ??= GlobalData.SeasonPassData;
        base.SetData(data);
        if (!CheckData(data, ref seasonPass)) return;
        prizeLabel.Text = GetPrizeInfo(seasonPass);
        seasonPassGroup.SetData(seasonPass);
        blurredImageGroup.SetData(seasonPass);
        purchase?.ReferenceSubType = seasonPass.PurchaseName;
        seasonPassShinyButton.SetData(seasonPass);
        ShowPrice();
        CreateUtils.Fill(prizes, prize, Summarize(seasonPass[SeasonPassData.PaidTrack].CMSData?.Rewards.SelectMany(static step => step) ?? []));
        pendingBlocker.Block(false);
    }

    protected virtual string GetPrizeInfo(SeasonPassData pass) =>
        pass.IsNewUserPass ? StringConstants.SeasonPass.PopupPrizeInfoNewUser : StringConstants.SeasonPass.PopupPrizeInfo;

    void ShowPrice()
    {
        if (seasonPass is null) return;
        var listing = Engine.Get<StoreManager>()?.GetSeasonPassListing(seasonPass);
        storeGroup.SetActive(listing is not null);
        storeGroup.SetData(listing);
        string price = StoreUtils.GetPriceString(listing, PriceIconSize);
        purchasePill.Set(SafeSet.Format(StringConstants.SeasonPass.PurchaseButtonString, "cost", price));
    }

    /// Of currencies how much, of everything else how many times.
    static IEnumerable<LineItem> Summarize(IEnumerable<LineItem> rewards) => rewards
        .GroupBy(static reward => (reward.t, id: reward.IsCurrency() ? reward.id : 0))
        .OrderBy(static group => group.Key)
        .Select(static group => new LineItem(group.Key.t, group.Key.id, group.Key.id == 0 ? group.Count() : group.Sum(static reward => reward.c)));

    public async void OnPurchasePressed()
    {
        if (seasonPass is null || Engine.Get<SeasonPassManager>() is not { IsPurchasePending: false } passes) return;
        var bought = await pendingBlocker.While(passes.TryPurchase(seasonPass));
        // It may have been bought elsewhere, or its season is over.
        if (this.Exists() && (bought is { Success: true } || passes.Find(seasonPass) is not { IsPaid: false })) OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassGroup.Clear();
        blurredImageGroup.Clear();
        storeGroup.Clear();
    }
}
