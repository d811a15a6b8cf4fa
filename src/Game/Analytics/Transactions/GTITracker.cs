using System.Globalization;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Analytics;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Derives the context of the next purchase or reward from what the player opens and taps. Requests to the server carry it as a record for the server's ledger.
public sealed class GTITracker : Tracker
{
    const string InStore = "Store", InChallenge = "Challenge", MyNursery = "MyNursery", AllItems = "NurseryAllItems";

    // ---- context of the next transaction ----

    public string? ReferenceType { get; private set; } = "";
    public string? ReferenceSubType { get; private set; } = "";

    /// Only for store offers: the kind of offer, and whether it is a bundle.
    public string? ReferenceSubType2 { get; private set; } = "";
    public string? ReferenceSubType3 { get; private set; } = "";
    public string? ReferenceId { get; private set; } = "";
    public string? ReferenceName { get; private set; } = "";
    public string? ReferencePlayId { get; private set; } = "";
    public string? ItemId { get; private set; } = "";
    public string? ItemName { get; private set; } = "";
    public string? TransactionType { get; private set; } = "";
    public string? TransactionSubType { get; private set; } = "";
    public string? TransactionSubType2 { get; private set; } = "";

    // ---- where the player is ----

    /// Empty outside of a garden.
    public string ChallengeId => AnalyticsUtils.GetCurrentChallengeID() ?? "";
    public string Screen { get; private set; } = "";
    public string Popup { get; private set; } = "";
    public UIAnalyticsData? UIAnalyticsData { get; private set; }

    /// Overrides of the button that was tapped last. The next record uses them up.
    public GTIAnalytics? GTIAnalytics { get; private set; }

    public override void Init()
    {
        ListenTo(AnalyticsEvent.TrackUI, shown => { if (shown is UIAnalyticsData { ScreenCategory.Length: > 0 } record) UIAnalyticsData = record; });
        ListenTo(AnalyticsEvent.OnGTIButtonPressed, pressed =>
        {
            if (SafeSet.CheckType(pressed, out GTIAnalytics? said, allowNull: true)) GTIAnalytics = said;
        });
        ListenTo(EngineEvent.OnScreenChanged, OnScreenChanged);
        ListenTo(EngineEvent.OnPopupOpened, OnPopupOpened);
        ListenTo(EngineEvent.OnPopupClosed, OnPopupClosed);
        ListenTo(AnalyticsEvent.TrackGTIIAP, bought =>
        {
            if (bought is StoreItemData listing) Describe(listing);
            else if (bought is ItemData item) Describe(item);
        });
        ListenTo(AnalyticsEvent.OnExchangeTransaction, _ => TransactionSubType = "DiamondToCoinConvert");
        ListenTo(AnalyticsEvent.OnOTPConsume, _ => TransactionType = "Consume");
        ListenTo(AnalyticsEvent.OnGTITransactionSubtype, (string subtype) =>
        {
            SetReference("challenge_id", ChallengeId);
            (ReferenceSubType2, ReferenceSubType3, ItemId, ItemName) = ("", "", "", "");
            (TransactionType, TransactionSubType) = ("Consume", subtype);
        });
        ListenTo(AnalyticsEvent.TrackGTIAchievements, claimed => { if (claimed is AchievementCMSData achievement) Describe(achievement); });
        ListenTo(AnalyticsEvent.OnNurseryTapItem, ((string Tab, int Item) tapped) =>
            ReferenceType = tapped.Tab == StringConstants.MyNursery ? MyNursery : AllItems);
        ListenTo(AnalyticsEvent.OnNurseryShowAllItems, _ => ReferenceType = AllItems);
        ListenTo(AnalyticsEvent.OnNurseryShowMyNursery, _ => ReferenceType = MyNursery);
    }

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);

    // ---- the records ----

    /// Creates the record for a request. Side effect: uses up the overrides of the last button.
    public VerrowGameTransactionAnalyticsData VerrowAnalyticsData
    {
        get
        {
            var said = TakeOverride();
            return new()
            {
                ReferenceType = said?.ReferenceType ?? ReferenceType,
                ReferenceSubType = said?.ReferenceSubType ?? ReferenceSubType,
                ReferenceSubType2 = said?.ReferenceSubType2 ?? ReferenceSubType2,
                ReferenceSubType3 = said?.ReferenceSubType3 ?? ReferenceSubType3,
                ReferenceId = ReferenceId, ReferenceName = ReferenceName, ReferencePlayId = ReferencePlayId, ItemId = ItemId, ItemName = ItemName,
                TransactionType = said?.TransactionType ?? TransactionType,
                TransactionSubtype = said?.TransactionSubType ?? TransactionSubType,
                TransactionSubtype2 = said?.TransactionSubType2 ?? TransactionSubType2,
            };
        }
    }

    /// Shorter record for purchases in the store. Side effect: uses up the overrides of the last button.
    public GameTransactionAnalyticsData GameTransactionAnalyticsData
    {
        get
        {
            var said = TakeOverride();
            return new()
            {
                ReferenceGlobalId = ReferenceType,
                ReferenceSubType = said?.ReferenceSubType ?? ReferenceSubType,
                ReferenceSubType2 = said?.ReferenceSubType2 ?? ReferenceSubType2,
                ReferenceSubType3 = said?.ReferenceSubType3 ?? ReferenceSubType3,
                ReferencePlayId = ReferenceId,
            };
        }
    }

    GTIAnalytics? TakeOverride()
    {
        var said = GTIAnalytics.OrNull();
        GTIAnalytics = null;
        return said;
    }

    public static AnalyticsEventDto DescribeVotes(List<EntryResultData> entries) => new()
    {
        reference_type = "Voting", reference_subtype = "End", reference_subtype_3 = "voting_round_completed",
        transaction_id = $"{GlobalData.UserId}{string.Concat(entries.Select(static entry => entry.EntryId))}",
        transaction_type = "Earn", transaction_subtype = "VoteEnded", item_name = "",
    };

    // ---- screens and popups ----

    void OnScreenChanged(object? opened)
    {
        if (opened is not SceneObject { Name: var name }) return;
        if (GTIValues.ReferenceTypes.TryGetValue(name, out string? type)) (Screen, ReferenceType) = (type, ModifyReferenceType(type));
        SetChallengeReferenceSubtype();
    }

    void OnPopupOpened(object? opened)
    {
        if (opened is not SceneObject { Name: var name }) return;
        Popup = name;
        if (GTIValues.ReferenceTypes.TryGetValue(name, out string? type)) ReferenceType = ModifyReferenceType(type);
        SetReferenceSubType();
    }

    /// Restores the context of the popup or screen below the one that has closed.
    void OnPopupClosed(object? closed)
    {
        if (closed is not SceneObject || CanvasManager.Instance is not { } canvas) return;
        Popup = canvas.TopPopup?.Name ?? "";
        string? place = canvas.OpenPopups.LastOrDefault(GTIValues.ReferenceTypes.ContainsKey);
        ReferenceType = ModifyReferenceType(place is null ? Screen : GTIValues.ReferenceTypes[place]);
        if (AnalyticsUtils.GetUIAnalyticsData(canvas.TopPopup) is { ScreenCategory.Length: > 0 } shown) UIAnalyticsData = shown;
        SetReferenceSubType();
    }

    void SetReferenceSubType()
    {
        if (Popup.Length > 0 && FindSubType(UIAnalyticsData?.ScreenName) is { } subType) ReferenceSubType = subType;
        SetChallengeReferenceSubtype();
    }

    /// Purchases that are made while designing a garden count for its challenge, not for the store.
    static string ModifyReferenceType(string type) => type == InStore && GlobalData.DesignData is not null ? InChallenge : type;

    void SetChallengeReferenceSubtype()
    {
        if (GlobalData.DesignData is not { } design) return;
        if (Popup == nameof(OutOfCurrencyPopup) && FindSubType(UIAnalyticsData?.ScreenName) is { } subType) ReferenceSubType = subType;
        else ReferenceSubType = ChallengeUtils.GetChallengeType(design.ChallengeData)?.Name;
    }

    static string? FindSubType(string? screen) => GTIValues.ReferenceSubTypes.GetValueOrDefault(screen ?? "");

    // ---- what is bought and earned ----

    void Describe(StoreItemData listing)
    {
        SetReference("Listing ID", listing.StoreListing?.Name ?? listing.Id);
        ReferenceSubType2 = GetSubtype2IAP(listing);
        ReferenceSubType3 = listing.Rewards.Count > 1 ? "user_buys_bundle" : "";
        ItemId = GetItemId(listing.Rewards.FirstOrDefault());
        (TransactionType, TransactionSubType) = (GetTransactionType(listing.Costs), "PurchaseDebit");
    }

    void Describe(ItemData item)
    {
        SetReference("Listing ID", Text(item.Id));
        (ReferenceSubType2, ReferenceSubType3, ItemId) = ("", "", Text(item.Id));
        (TransactionType, TransactionSubType) = (GetTransactionType(item.Costs), "ItemPurchase");
    }

    void SetReference(string name, string id) => (ReferenceName, ReferenceId, ReferencePlayId) =
        ChallengeId is { Length: > 0 } challenge ? ("challenge_id", challenge, challenge) : (name, id, "");

    void Describe(AchievementCMSData achievement)
    {
        var reward = achievement.Rewards.FirstOrDefault();
        (ReferenceType, ReferenceSubType) = ("AchievementsScreen", achievement.IsOneAndDone ? "OneAndDone" : "Continuous");
        (ReferenceSubType2, ReferenceSubType3) = ("", "");
        (ReferenceId, ReferenceName) = (Text(achievement.Id), "achievement_id");
        (ItemId, ItemName) = (GetItemId(reward), GetItemName(reward));
        (TransactionType, TransactionSubType) = ("Earn", "AchievementClaim");
    }

    static string GetSubtype2IAP(StoreItemData listing) => listing switch
    {
        { AnalyticsBucket: { Length: > 0 } bucket } => bucket,
        { Id: "Daily_Reward" } => "DailyReward",
        { Rewards: [var only] } => only.IsDiamonds() ? "DiamondPack" : only.IsCoins() ? "DiamondToCoinConvert" : "",
        { Rewards.Count: > 1 } => CanvasManager.Instance?.TopPopup?.Get<OutOfCurrencyPopup>() is null ? "Bundle" : "Bundle_in_OOC",
        _ => "",
    };

    static string GetItemId(LineItem item) => item.IsCoinsOrDiamonds() ? "1" : item.IsItem() ? Text(item.id) : "";
    static string GetItemName(LineItem item) => item.IsItem() ? "LumbrelItem" : item.IsDiamonds() ? "Diamond" : item.IsCoins() ? "Coin" : "";
    static string GetTransactionType(List<LineItem> costs) => costs.Count == 0 ? "Earn" : "Buy";
}
