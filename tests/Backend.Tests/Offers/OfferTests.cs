using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Kinloft.Common;
using Verrow.Common.EndlessOffer;
using Verrow.Common.Infrastructure;

public class OfferTests : ServerTest
{
    const string Coins = "1_2", Diamonds = "1_1";

    readonly Device guest;

    public OfferTests() => guest = NewGuest();

    EndlessOfferDto Status => guest.Get<EndlessOfferStatusResponse>("endless-offer/status").Data!.Progress!.Single();

    /// Moves the clock to an offer that restarts after its last step, or to one that doesn't.
    PondOffer GoTo(bool beginsAgain)
    {
        var offer = PondOffer.Of(new DateTime(2031, 6, 1, 0, 0, 0, DateTimeKind.Utc));
        while (offer.IsLoop != beginsAgain) offer = PondOffer.Of(offer.Until);
        Server.Clock.Now = offer.From.AddHours(5);
        return offer;
    }

    Response<EndlessOfferClaimResponse> Claim(int step) =>
        guest.Post<EndlessOfferClaimResponse>("endless-offer/claim", new EndlessOfferClaimRequest
        {
            EndlessOfferId = Status.EndlessOfferId,
            TrackId = Status.Progress!.TrackId,
            RewardIndex = step,
        });

    Response<PurchaseResponse> Buy(string listing, string? transaction = null) =>
        guest.Post<PurchaseResponse>("store/internal/purchase", new PurchaseRequest { StoreListingName = listing, TransactionId = transaction });

    [Fact]
    public void Steps_are_taken_in_their_order_and_those_with_a_price_are_bought()
    {
        var offer = GoTo(beginsAgain: false);
        foreach (var (i, step) in offer.Steps.Index())
        {
            Assert.Equal(i, Status.Progress!.NextReward);
            Assert.NotNull(Claim(i + 1).Error);
            string? sold = offer.SoldSteps.FirstOrDefault(one => one.Step == step)?.Listing;
            foreach (var other in offer.SoldSteps.Where(one => one.Listing != sold))
                Assert.Equal(VerrowErrors.EndlessOffer.InvalidStoreListingForCurrentProgress.Code, Buy(other.Listing).Error?.Code);
            if (sold is null)
            {
                Assert.True(Claim(i).IsSuccess);
                Assert.Equal(VerrowErrors.RewardsTrack.InvalidRewardIndex.Code, Claim(i).Error?.Code);
                continue;
            }
            Assert.NotNull(Claim(i).Error);
            long before = guest.Balance(step.Price!.CommodityKey!);
            // Retry after a lost response: the step is paid for once.
            for (int attempt = 0; attempt < 2; attempt++) Assert.True(Buy(sold, $"step {i}").IsSuccess);
            Assert.Equal(before - step.Price.Quantity, guest.Balance(step.Price.CommodityKey!));
        }
        Assert.Equal(offer.Steps.Length, Status.Progress!.NextReward);
        Assert.NotNull(Claim(0).Error);

        Server.Clock.Now = offer.Until.AddSeconds(1);
        Assert.NotEqual(offer.Id, Status.EndlessOfferId);
        Assert.Equal(0, Status.Progress!.NextReward);
    }

    /// An offer that restarts must cost more than it gives in every round, or players could repeat it for profit.
    [Fact]
    public void Who_goes_round_a_hundred_times_gets_poorer_each_time()
    {
        var offer = GoTo(beginsAgain: true);
        foreach (string money in (string[])[Coins, Diamonds]) Server.Controls.Give(guest.PlayerId, money, 1_000_000);
        for (int round = 0; round < 100; round++)
        {
            var (coins, diamonds) = (guest.Balance(Coins), guest.Balance(Diamonds));
            foreach (var (i, step) in offer.Steps.Index())
                Assert.True(step.Price is null ? Claim(i).IsSuccess : Buy(offer.SoldSteps.Single(one => one.Step == step).Listing).IsSuccess);
            Assert.True(guest.Balance(Coins) < coins && guest.Balance(Diamonds) < diamonds);
        }
        Assert.Equal((400, 0), (Status.Progress!.Progress, Status.Progress.NextReward));
    }

    [Fact]
    public void The_games_tables_have_every_offer_around_a_month()
    {
        var month = new DateTime(2031, 6, 1, 0, 0, 0, DateTimeKind.Utc);
        var all = PondOffer.Around(month).ToList();
        Assert.True(all[0].From <= month.AddDays(-1) && all[^1].Until >= month.AddMonths(1).AddDays(4));
        Assert.All(all.Zip(all.Skip(1)), static pair => Assert.Equal(pair.First.Until, pair.Second.From));
        Assert.All(all.SelectMany(static one => one.Steps).SelectMany(static step => step.Rewards),
            static reward => Assert.NotNull(Commodities.Find(reward.CommodityKey)));
    }
}
