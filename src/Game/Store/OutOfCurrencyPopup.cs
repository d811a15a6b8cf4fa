using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// For somebody who can't pay: what is missing, and what would bring it. What was to be bought follows by itself.
public class OutOfCurrencyPopup : StoreDynamicPanel
{
    /// With the space beside it.
    const float PackWidth = 210;

    /// Until the details of a bundle are gone.
    const double LeavesAfter = 0.1;

    /// For tags, and for shadows.
    const float RoomAbove = 24, RoomBelow = 40;

    readonly ConversionGroup conversionGroup = null!;
    readonly SimpleConversionGroup simpleConversionGroup = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Sizing listSize = null!;
    readonly ScrollView scrollRect = null!;

    /// Says how to earn what can't be bought now.
    readonly SceneObject nothingHelps = null!;

    OOCStoreData? oocStoreData;

    /// Has what was wanted, among other things.
    StoreItemData? bundle;
    bool isDone;

    /// What couldn't be paid.
    public Transaction? OriginalTransaction => oocStoreData?.Transaction;

    /// What a purchase here leads to: an exchange first, where diamonds can stand in for what is missing.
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

    /// What brings the missing currency itself needs no exchange after it, and nothing is bought twice.
    public Transaction? GetRootFor(StoreItemData item) =>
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
            Container.PushSpace(RoomAbove);
            StoreUtils.FilterShortItems(store.Items, missing.c);
            foreach (var item in store.Items.Where(item => OriginalTransaction.IsForDiamonds() || !Helps(item, missing))) item.Enabled = false;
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
        // Packs alone lie still, unless the window is too low for them.
        scrollRect.Elastic = hasOffers;
        nothingHelps.ActiveSelf = !canConvert && Container.Count == 1;
        // Few stand in the middle.
        (listSize.PreferredWidth, listSize.PreferredHeight) =
            ((hasOffers ? 3 : Math.Min(3, Container.Count - 1)) * PackWidth + PackWidth / 10, Container.Size + RoomBelow);
        listSize.Object.ActiveSelf = !nothingHelps.ActiveSelf && !canConvert;
    }

    /// For a price that the player can pay. Whoever wants many things at once isn't looking for one of them.
    StoreItemData? FindBundle()
    {
        if (!GameConstants.Configs.EnableOOCBundles || OriginalTransaction is not { Rewards: [var wanted] }) return null;
        if (!wanted.IsItem() || GlobalData.GameData?.Items.Get(wanted.id) is not { } item) return null;
        if (!item.IsInBundle(out var found, includeDiamondBundles: !item.Costs.Exists(LineItemUtils.IsDiamonds))) return null;
        return StoreUtils.GetMissingAmount(found).IsDefault ? found : null;
    }

    /// When more has waited in it than it costs and is missing. A diamond stands in for a coin.
    StoreButtonSeasonPassData? FindSeasonPass(LineItem missing)
    {
        if (!NUFManager.IsOver || GlobalData.SeasonPassData is not { IsPaid: false, IsExpired: false } pass) return null;
        if (Engine.Get<StoreManager>()?.GetSeasonPassListing(pass) is not { } listing) return null;
        if (!StoreUtils.IsPurchaseable(listing) || !StoreUtils.GetMissingAmount(listing).IsDefault) return null;
        bool helps = missing.c + listing.Costs.Sum(static cost => cost.c) < StoreUtils.GetDiamondsInPass(pass);
        return helps ? new() { SeasonPassData = pass, Transaction = OriginalTransaction } : null;
    }

    /// Brings it, and can be had and paid.
    static bool Helps(StoreItemData item, LineItem missing) =>
        item.Rewards.Exists(reward => reward.IsSame(missing) || reward.IsDiamonds()) && !item.Costs.Exists(missing.IsSame)
            && StoreUtils.IsPurchaseable(item) && StoreUtils.GetMissingAmount(item).IsDefault;

    /// There is nothing more to be had here, whatever has come of it.
    public void Finish()
    {
        isDone = true;
        LeaveWhenDone();
    }

    /// Whoever has read what lies above, such as all that was in the bundle or why he can't have what he wanted, goes on where he was.
    public override void OnUpdate()
    {
        base.OnUpdate();
        LeaveWhenDone();
    }

    void LeaveWhenDone()
    {
        if (isDone && !IsAnimating && CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
    }

    System.Collections.IEnumerator Leave()
    {
        yield return Wait.Seconds(LeavesAfter);
        if (CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
    }

    public override bool IsWaiting => pendingBlocker.IsBlocking;

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnOutOfCurrencyPopupClosed);
    }
}
