using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Opens when the player can't pay: shows what is missing and offers that provide it, and then retries the original purchase.
public class OutOfCurrencyPopup : StoreDynamicPanel
{
    /// Width of a currency pack, including the spacing.
    const float PackWidth = 210;

    /// Delay in seconds, so that the popup with the bundle's details closes first.
    const double CloseDelay = 0.1;

    /// Space for tags above the list, and for shadows below it.
    const float TopPadding = 24, BottomPadding = 40;

    readonly ConversionGroup conversionGroup = null!;
    readonly SimpleConversionGroup simpleConversionGroup = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Sizing listSize = null!;
    readonly ScrollView scrollRect = null!;

    /// Text on how to earn currency, shown if there is nothing suitable to buy.
    readonly SceneObject noOffersHint = null!;

    OOCStoreData? oocStoreData;

    /// A bundle that contains the wanted item, if one is offered.
    StoreItemData? bundle;
    bool isDone;

    /// The transaction that couldn't be paid for.
    public Transaction? OriginalTransaction => oocStoreData?.Transaction;

    /// The transaction that follows a purchase here: the exchange of diamonds for the missing currency if that is possible, or else the original one.
    public Transaction? Transaction { get; private set; }

    public override void OnCreate()
    {
        base.OnCreate();
        this.Listen(UIEvent.OnCurrencyButtonPressed, OnClosePressed, whileEnabled: true);
        this.Listen(UIEvent.OnStoreTransactionPending, () => pendingBlocker.Block(true), whileEnabled: true);
        this.Listen(UIEvent.OnStoreTransactionFinished,
            transaction => pendingBlocker.BlockHidden(transaction is Transaction { Success: true }), whileEnabled: true);
        this.Listen(DesignEvent.OnCloseChallengeBundle, () => Run(Leave()), whileEnabled: true);
        this.Listen(StoreEvent.OnBundlePurchased, bought => isDone |= bundle is not null && (bought as StoreItemData)?.Id == bundle.Id, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override void SetData(object? data)
    {
        base.SetData(data);
        pendingBlocker.Clear();
        isDone = false;
        if (!CheckData(data, ref oocStoreData)) return;
        Transaction = ConversionGroup.GetConversionTransaction(OriginalTransaction!) ?? OriginalTransaction;
    }

    /// Returns the transaction that follows the purchase of an item: none after the bundle, which contains the wanted item, the original one after the missing
    /// currency itself, and otherwise the exchange.
    public Transaction? GetRootTransaction(StoreItemData item) =>
        item == bundle ? null : item.Rewards.Exists(StoreUtils.GetMissingAmount(OriginalTransaction).IsSame) ? OriginalTransaction : Transaction;

    public override void Refresh()
    {
        base.Refresh();
        if (oocStoreData is not { StoreData: var store }) return;
        var missing = StoreUtils.GetMissingAmount(OriginalTransaction);
        bool canConvert = !missing.IsDiamonds() && !OriginalTransaction.IsForDiamonds() && LineItemUtils.IsDiamondsEnough(missing);
        AnalyticsUtils.SetUIAnalyticsOOCScreenName(Object, !missing.IsDiamonds(), canConvert);
        AnalyticsUtils.SetUIAnalyticsOOCScreenIDAndContent(Object);
        var wanted = OriginalTransaction!.Rewards.FirstOrDefault();
        AnalyticsUtils.SetUIAnalyticsInteractionID(Object, wanted.IsItem() ? GlobalData.GameData?.Items.Find(wanted.id) : null);
        conversionGroup.SetActive(!canConvert);
        simpleConversionGroup.SetActive(canConvert);
        bundle = canConvert ? null : FindBundle();
        conversionGroup.IsPushingBundle = bundle is not null;
        if (canConvert) simpleConversionGroup.SetData(OriginalTransaction);
        else conversionGroup.SetData(OriginalTransaction);

        Container.Clear();
        bool hasOffers = false, hasPass = false;
        if (!canConvert)
        {
            Container.PushSpace(TopPadding);
            StoreUtils.FilterShortItems(store.Items, missing.c);
            foreach (var item in store.Items.Where(item => OriginalTransaction.IsForDiamonds() || !ProvidesCurrency(item, missing))) item.Enabled = false;
            var pass = FindSeasonPass(missing);
            foreach (var offer in new[] { bundle, pass }.OfType<StoreItemData>()) PushBundleButton(offer);
            (hasPass, hasOffers) = (pass is not null, bundle is not null || pass is not null);
            if (hasOffers && store.Items.Exists(StoreUtils.IsVisible)) PushTitle("Diamonds");
            SetLayout(store);
        }
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenSubcategory = (hasPass, bundle) switch
        {
            (true, not null) => "garden_pass_and_bundle_shown",
            (true, null) => "garden_pass_shown",
            (false, not null) => "bundle_shown",
            _ => "null",
        };
        Container.RefreshLayouts();
        // A list with only currency packs doesn't bounce, and scrolls only if the window is too low for it.
        scrollRect.Elastic = hasOffers;
        noOffersHint.ActiveSelf = !canConvert && Container.Count == 1;
        // The list is as wide as its contents, so that a few packs are centred.
        (listSize.PreferredWidth, listSize.PreferredHeight) =
            ((hasOffers ? 3 : Math.Min(3, Container.Count - 1)) * PackWidth + PackWidth / 10, Container.Size + BottomPadding);
        listSize.Object.ActiveSelf = !noOffersHint.ActiveSelf && !canConvert;
    }

    /// Finds an affordable bundle that contains the wanted item. Returns null if the player wanted several things at once.
    StoreItemData? FindBundle()
    {
        if (!GameConstants.Configs.EnableOOCBundles || OriginalTransaction is not { Rewards: [var wanted] }) return null;
        if (!wanted.IsItem() || GlobalData.GameData?.Items.Get(wanted.id) is not { } item) return null;
        if (!item.IsInBundle(out var found, includeDiamondBundles: !item.Costs.Exists(LineItemUtils.IsDiamonds))) return null;
        return StoreUtils.GetMissingAmount(found).IsDefault ? found : null;
    }

    /// Offers the season pass if the diamonds waiting in it exceed its price plus the missing amount. A diamond can replace a coin.
    StoreButtonSeasonPassData? FindSeasonPass(LineItem missing)
    {
        if (!NUFManager.IsOver || GlobalData.SeasonPassData is not { IsPaid: false, IsExpired: false } pass) return null;
        if (Engine.Get<StoreManager>()?.GetSeasonPassListing(pass) is not { } listing) return null;
        if (!StoreUtils.IsPurchaseable(listing) || !StoreUtils.GetMissingAmount(listing).IsDefault) return null;
        bool helps = missing.c + listing.Costs.Sum(static cost => cost.c) < StoreUtils.GetDiamondsInPass(pass);
        return helps ? new() { SeasonPassData = pass, Transaction = OriginalTransaction } : null;
    }

    /// Whether an item provides the missing currency, or diamonds to replace it, and the player can buy it.
    static bool ProvidesCurrency(StoreItemData item, LineItem missing) =>
        item.Rewards.Exists(reward => reward.IsSame(missing) || reward.IsDiamonds()) && !item.Costs.Exists(missing.IsSame)
            && StoreUtils.IsPurchaseable(item) && StoreUtils.GetMissingAmount(item).IsDefault;

    /// Closes the popup as soon as no other lies above it, whether or not the purchase succeeded.
    public void Finish()
    {
        isDone = true;
        CloseWhenDone();
    }

    /// Checks every frame, since the player may still be reading a popup above this one.
    public override void OnUpdate()
    {
        base.OnUpdate();
        CloseWhenDone();
    }

    void CloseWhenDone()
    {
        if (isDone && !IsAnimating && CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
    }

    System.Collections.IEnumerator Leave()
    {
        yield return Wait.Seconds(CloseDelay);
        if (CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
    }

    public override bool IsWaiting => pendingBlocker.IsBlocking;

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnOutOfCurrencyPopupClosed);
    }
}
