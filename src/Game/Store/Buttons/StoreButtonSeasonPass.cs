using Tollmere.Transactions;

namespace Hollyrest;

/// The season pass as an offer to a player who can't pay for another transaction.
public sealed class StoreButtonSeasonPassData : StoreItemData
{
    public required SeasonPassData SeasonPassData { get; init; }

    /// The transaction that couldn't be paid for. It is retried once the season pass has been bought.
    public Transaction? Transaction { get; init; }
}

/// Store button that offers the season pass together with the diamonds that can be claimed from it at once.
public class StoreButtonSeasonPass : Layout
{
    const int IconSize = 28;

    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly Label titleLabel = null!, infoLabel = null!, valueLabel = null!;
    readonly Pill claimPill = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly GTIAnalytics purchase = null!;

    StoreButtonSeasonPassData? data;

    public override void OnCreate() => pressHandler.OnPressed = OnPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var pass = this.data.SeasonPassData;
        seasonPassGroup.SetData(pass);
        purchase.ReferenceSubType = pass.PurchaseName;
        titleLabel.Text = StringConstants.RezozoReve.ToUpper(TextFormat.GetCurrentCulture());
        infoLabel.Text = StringConstants.ActivateRezozoReveToEarn;
        valueLabel.Text = SafeSet.Format(StringConstants.StoreRezozoReveDiamondsNow,
            "diamondValue", TextFormat.CurrencyFormat(StoreUtils.GetDiamondsInPass(pass)));
        string price = StoreUtils.GetPriceString(Engine.Get<StoreManager>()?.GetSeasonPassListing(pass), IconSize);
        claimPill.Set(SafeSet.Format(StringConstants.SeasonPass.PurchaseButtonString, "cost", price));
    }

    public void OnPressed()
    {
        if (data is null) return;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, purchase);
        StoreManager.StartSeasonPassPurchaseCoroutine(data.SeasonPassData, data.Transaction);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassGroup.Clear();
    }
}
