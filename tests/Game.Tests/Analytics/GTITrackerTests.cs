using Hollyrest;
using Stage;
using Tollmere.Analytics;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Analytics context that goes with each request to spend or earn something, such as the offer and the screen.
public class GTITrackerTests : AnalyticsTest
{
    static readonly LineItem coins = new(Table.Currency, Currency.Coins, 500);
    static readonly LineItem diamonds = new(Table.Currency, Currency.Diamonds, 10);
    static readonly LineItem rose = new(Table.Item, 3, 5);

    public GTITrackerTests() : base(
        ("StorePopup", """
            <Panel size="400 400" UIAnalytics.screen="iap_store" UIAnalytics.category="iap_store">
              <Button name="offer" GTIAnalytics.referenceSubType="Special"/>
            </Panel>
            """),
        ("OfferPopup", """<Panel size="200 200" UIAnalytics.screen="item_info" UIAnalytics.category="iap_store"/>"""),
        ("NurseryScreen", "<Panel/>"))
    { }

    static GTITracker Tracker => AnalyticsManager.GTI!;

    static StoreItemData Listing(string id, List<LineItem> rewards, List<LineItem>? costs = null, string? bucket = null) =>
        new() { Id = id, Rewards = rewards, Costs = costs ?? [], AnalyticsBucket = bucket };

    public static TheoryData<StoreItemData, string, string, string, string> Listings => new()
    {
        { Listing("Purse", [diamonds]), "DiamondPack", "", "1", "Earn" },
        { Listing("Coins", [coins], [diamonds]), "DiamondToCoinConvert", "", "1", "Buy" },
        { Listing("Basket", [rose, coins], [diamonds]), "Bundle", "user_buys_bundle", "3", "Buy" },
        { Listing("Basket", [rose, coins], [diamonds], bucket: "spring"), "spring", "user_buys_bundle", "3", "Buy" },
        { Listing("Daily_Reward", [coins]), "DailyReward", "", "1", "Earn" },
    };

    [Theory, MemberData(nameof(Listings))]
    public void An_offer_is_told_by_what_is_in_it(StoreItemData listing, string kind, string bundle, string item, string type)
    {
        EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, listing);
        var told = Tracker.VerrowAnalyticsData;
        Assert.Equal((kind, bundle, item, type), (told.ReferenceSubType2, told.ReferenceSubType3, told.ItemId, told.TransactionType));
        Assert.Equal(("Listing ID", listing.Id, ""), (told.ReferenceName, told.ReferenceId, told.ReferencePlayId));
    }

    [Fact]
    public void The_place_is_that_of_the_popup_and_then_again_that_of_the_screen()
    {
        canvas.Transition("NurseryScreen");
        Assert.Equal("MyNursery", Tracker.VerrowAnalyticsData.ReferenceType);
        canvas.OpenPopup("StorePopup");
        Assert.Equal(("Store", "IAP_Store"), (Tracker.VerrowAnalyticsData.ReferenceType, Tracker.VerrowAnalyticsData.ReferenceSubType));
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal("MyNursery", Tracker.VerrowAnalyticsData.ReferenceType);
    }

    [Fact]
    public void Whoever_has_looked_into_an_offer_is_in_the_store_again()
    {
        canvas.Transition("NurseryScreen");
        canvas.OpenPopup("StorePopup");
        canvas.OpenPopup("OfferPopup");
        Assert.Equal(("Store", "ItemInfoPopup"), (Tracker.VerrowAnalyticsData.ReferenceType, Tracker.VerrowAnalyticsData.ReferenceSubType));
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal(("Store", "IAP_Store"), (Tracker.VerrowAnalyticsData.ReferenceType, Tracker.VerrowAnalyticsData.ReferenceSubType));
    }

    [Fact]
    public void What_a_button_says_goes_with_the_next_request_alone()
    {
        canvas.OpenPopup("StorePopup")!.Find("offer")!.Get<Button>()!.Press();
        Assert.Equal(("Special", "IAP_Store"), (Tracker.GameTransactionAnalyticsData.ReferenceSubType, Tracker.GameTransactionAnalyticsData.ReferenceSubType));
    }

    [Fact]
    public void A_short_account_has_what_is_paid_and_what_comes_for_it()
    {
        var memo = AnalyticsUtils.GTI.FormatReferenceMemo(Listing("Purse", [diamonds], [coins]));
        Assert.Equal(["coins_balance=0", "diamond_balance=0", "coins_spent=500", "diamonds_spent=", "coins_rewarded=", "diamonds_rewarded=10"],
            memo.Select(static one => $"{one.Key}={one.Value}"));
    }
}
