using System.Globalization;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Store;
using Kinloft.Common;
using HttpMethod = System.Net.Http.HttpMethod;

public class StoreTests : ServerTest
{
    const string Coins = "1_2", Diamonds = "1_1", Water = "1_7";

    static Response<PurchaseResponse> Buy(Device player, string? listing) =>
        player.Post<PurchaseResponse>("store/internal/purchase", new PurchaseRequest { StoreListingName = listing });

    [Fact]
    public void Everything_in_the_store_can_be_bought()
    {
        var guest = NewGuest();
        foreach (string money in (string[])[Coins, Diamonds]) Server.Controls.Give(guest.PlayerId, money, 100_000);
        Server.Controls.Give(guest.PlayerId, Water, -12);
        // Excluded are the newcomers' pass, which requires a finished tutorial, the daily gift and the later steps of an offer. The storefront for videos has
        // no listings.
        var listings = guest.Get<StoreResponseDto>("store", "&version=none").Data!.Store!.StoreFronts!.Values
            .SelectMany(static front => front.StoreFront!.Listings ?? [], static (_, offer) => offer.StoreListing!)
            .Where(static listing => listing.Name is not ("WelcomePassActivate" or "Daily_Reward") && !Assortment.IsStep(listing)).ToList();

        Assert.All(listings, listing =>
        {
            long before = guest.Balance(listing.Credit!.Adjustments![0].CommodityKey!);
            Assert.Null(Buy(guest, listing.Name).Error);
            Assert.Equal(before + listing.Credit.Adjustments[0].Quantity, guest.Balance(listing.Credit.Adjustments[0].CommodityKey!));
        });
    }

    [Fact]
    public void With_money_for_one_only_one_of_many_purchases_at_once_succeeds()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, Coins, -31_000);

        var answers = Enumerable.Range(0, 16).AsParallel().WithDegreeOfParallelism(16).Select(_ => Buy(guest, "Terrace")).ToList();

        Assert.Single(answers, static answer => answer.IsSuccess);
        Assert.All(answers.Where(static answer => !answer.IsSuccess),
            static answer => Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, answer.Error!.ErrorCode));
        Assert.Equal((500, 5), (guest.Balance(Coins), guest.Balance("2_2006")));
    }

    [Fact]
    public void A_purchase_whose_answer_was_lost_is_made_once()
    {
        var guest = NewGuest();
        var buy = guest.Sign(HttpMethod.Post, "store/internal/purchase", new PurchaseRequest { StoreListingName = "Watering_Cans" });

        var versions = Enumerable.Range(0, 8).AsParallel().WithDegreeOfParallelism(8)
            .Select(_ => Device.Read<Response<PurchaseResponse>>(guest.Send(buy)).Data!.TransactionResponse!.Inventory!.Version).ToHashSet();

        Assert.Single(versions);
        Assert.Equal(31_000, guest.Balance(Coins));
    }

    [Fact]
    public void A_purchase_asked_for_again_in_a_new_call_is_made_once()
    {
        var guest = NewGuest();
        var answers = Enumerable.Range(0, 2).Select(_ =>
            guest.Post<PurchaseResponse>("store/internal/purchase", new PurchaseRequest
            {
                StoreListingName = "Coins_First_Purchase",
                TransactionId = "first",
            })).ToList();

        Assert.All(answers, static answer => Assert.Equal(2, answer.Data!.TransactionResponse!.Adjustments!.Adjustments!.Count));
        Assert.Equal((36_100, 12_000), (guest.Balance(Coins), guest.Balance(Diamonds)));
        Assert.Equal(1, Counts(guest).UserStoreListingPurchaseCounts!["Coins_First_Purchase"]);
    }

    [Fact]
    public void A_daily_offer_comes_back_at_midnight()
    {
        var guest = NewGuest();
        Server.Clock.Now = new(2030, 4, 1, 23, 30, 0, DateTimeKind.Utc);

        Assert.Equal(TimeSpan.Zero, Buy(guest, "Diamonds_Few").Data!.PurchasedStoreListing!.PurchaseLimitReset);
        Assert.Equal(Errors.Store.PurchaseLimitExceeded.ErrorCode, Buy(guest, "Diamonds_Few").Error!.ErrorCode);
        var count = Counts(guest).LimitedPurchaseCountsWithResetTime!["Diamonds_Few"];
        Assert.Equal((1, new DateTime(2030, 4, 2)), (count.Count, count.ResetTime!.Value));

        Server.Clock.Now = new(2030, 4, 2, 0, 0, 1, DateTimeKind.Utc);
        Assert.Equal(0, Counts(guest).LimitedPurchaseCountsWithResetTime!["Diamonds_Few"].Count);
        Assert.True(Buy(guest, "Diamonds_Few").IsSuccess);
    }

    [Fact]
    public void A_clock_that_was_ahead_once_keeps_no_daily_offer_back()
    {
        var guest = NewGuest();
        var now = Server.Clock.Now;
        Server.Clock.Now = now.AddYears(1);
        Assert.True(Buy(guest, "Diamonds_Few").IsSuccess);

        Server.Clock.Now = now;
        Assert.True(Buy(guest, "Diamonds_Few").IsSuccess);
        Assert.False(Buy(guest, "Diamonds_Few").IsSuccess);
    }

    static PurchaseCountsDto Counts(Device player) => player.Get<StoreResponseDto>("store").Data!.PurchaseCounts!;

    [Fact]
    public void What_has_no_room_isnt_paid_for()
    {
        var guest = NewGuest();

        Assert.Equal(Errors.Economy.CannotCreditQuantity.ErrorCode, Buy(guest, "Water_4").Error!.ErrorCode);
        Assert.Equal((35_000, 12), (guest.Balance(Coins), guest.Balance(Water)));
    }

    [Fact]
    public void A_first_offer_gives_way_to_the_usual_one()
    {
        var guest = NewGuest();
        Assert.True(Buy(guest, "Coins_First_Purchase").IsSuccess);

        var store = guest.Get<StoreResponseDto>("store", "&version=none").Data!;
        var first = store.Store!.StoreFronts!["CoinsContext"].StoreFront!.Listings![0].StoreListing!;

        Assert.Equal((1, 1), (first.PurchaseLimitPerCustomer, store.PurchaseCounts!.LimitedPurchaseCountsWithResetTime![first.Name!].Count));
        Assert.True(Buy(guest, first.FallbackListing!.Name).IsSuccess);
        Assert.Null(guest.Get<StoreResponseDto>("store", $"&version={store.Store.Version}").Data!.Store!.StoreFronts);
    }

    [Fact]
    public void No_offer_is_worse_than_what_it_competes_with()
    {
        var fronts = NewGuest().Get<StoreResponseDto>("store", "&version=none").Data!.Store!.StoreFronts!;
        // Exchange rates: a missing coin costs one diamond, which is little worse than in a pack. A diamond costs at least two coins, so buying diamonds to
        // sell them brings no profit.
        Assert.All(Offers("CoinsContext"), static offer => Assert.InRange((double)Gain(offer) / Price(offer), 1, 1.25));
        Assert.All(Offers("DiamondsContext"), static offer => Assert.InRange((double)Price(offer) / Gain(offer), 2, 2.5));
        Assert.All(Offers("BundlesContext"),
            static offer => Assert.InRange(InCoins(offer.Debit!.Adjustments![0]), 1, offer.Credit!.Adjustments!.Sum(InCoins) * 0.95));

        IEnumerable<StoreListingSkuDto> Offers(string front) =>
            fronts[front].StoreFront!.Listings!.Select(static entry => entry.StoreListing!.FallbackListing ?? entry.StoreListing);
        static long Price(StoreListingSkuDto offer) => offer.Debit!.Adjustments![0].Quantity;
        static long Gain(StoreListingSkuDto offer) => offer.Credit!.Adjustments![0].Quantity;
        static double InCoins(LineItemAdjustmentDto some) => some.CommodityKey switch
        {
            Coins => some.Quantity,
            Diamonds => some.Quantity * 2,
            var key => InCoins(Items.All.First(item => key == $"2_{item.Id}").Price) * some.Quantity / 5,
        };
    }

    [Fact]
    public void What_isnt_sold_cant_be_bought() => Assert.Equal(Errors.Store.StoreListingNotFound.ErrorCode, Buy(NewGuest(), null).Error!.ErrorCode);

    [Theory]
    [InlineData("2030-04-04T23:59:59Z", false)]
    [InlineData("2030-04-05T00:00:00Z", true)]
    [InlineData("2030-04-30T23:59:59Z", true)]
    [InlineData("2030-05-01T00:00:00Z", false)]
    public void What_a_letter_praises_is_sold_from_its_day_to_the_end_of_the_month(string time, bool isSold)
    {
        var guest = NewGuest();
        Server.Clock.Now = DateTime.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
        Assert.Equal(isSold ? null : Errors.Store.StoreListingNotFound.ErrorCode, Buy(guest, Letter.CherryWalk.Product).Error?.ErrorCode);
    }

    [Fact]
    public void The_bundle_for_the_days_garden_ends_with_the_day_but_what_was_bought_in_time_is_kept()
    {
        var guest = NewGuest();
        Server.Clock.Now = new(2030, 4, 1, 23, 59, 0, DateTimeKind.Utc);
        var bundle = guest.Get<StoreResponseDto>("store", "&version=none").Data!.Store!.StoreFronts!["BundlesContext"].StoreFront!.Listings!
            .Select(static offer => offer.StoreListing!).Single(static listing => listing.Name!.StartsWith("Garden_"));
        Assert.True(
            bundle is { Credit.Adjustments.Count: 5 } && bundle.Debit!.Adjustments![0].Quantity < bundle.OriginalListing!.Debit!.Adjustments![0].Quantity);

        var request = new PurchaseRequest { StoreListingName = bundle.Name, TransactionId = "late" };
        Assert.True(guest.Post<PurchaseResponse>("store/internal/purchase", request).IsSuccess);
        Server.Clock.Now = new(2030, 4, 2, 0, 0, 1, DateTimeKind.Utc);
        Assert.True(guest.Post<PurchaseResponse>("store/internal/purchase", request).IsSuccess);
        Assert.Equal(Errors.Store.StoreListingNotFound.ErrorCode, Buy(NewGuest(), bundle.Name).Error!.ErrorCode);
    }
}
