using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Offers the paid track of a season pass, with a summary of its rewards and the price.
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

    /// Original price and remaining time of a sale.
    readonly StoreGroup storeGroup = null!;

    SeasonPassData? seasonPass;

    public override void OnCreate()
    {
        // A player who lacks diamonds completes the purchase from another popup.
        this.Listen(GameEvent.OnSeasonPassPurchased, OnClosePressed, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountSet, ShowPrice, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.SeasonPassInfoPopupOpened);

    /// Without data, shows the current monthly pass.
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

    /// Adds up the amounts of each currency, and counts all other rewards by type.
    static IEnumerable<LineItem> Summarize(IEnumerable<LineItem> rewards) => rewards
        .GroupBy(static reward => (reward.t, id: reward.IsCurrency() ? reward.id : 0))
        .OrderBy(static group => group.Key)
        .Select(static group => new LineItem(group.Key.t, group.Key.id, group.Key.id == 0 ? group.Count() : group.Sum(static reward => reward.c)));

    public async void OnPurchasePressed()
    {
        if (seasonPass is null || Engine.Get<SeasonPassManager>() is not { IsPurchasePending: false } passes) return;
        var bought = await pendingBlocker.While(passes.TryPurchase(seasonPass));
        // The popup also closes if the pass was bought on another device or the season has ended.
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
