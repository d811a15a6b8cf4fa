using Hollyrest.Backend.Ads;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Kinloft.Common.PlayerXp;
using Verrow.Common.Ads;

public class VideoTests : ServerTest
{
    const string Store = ConstAdsPlacements.StoreVideo, Garden = ConstAdsPlacements.ChallengeBonus, Diamonds = "1_1";

    readonly Device guest;

    public VideoTests()
    {
        Server.Clock.Now = new(2031, 3, 3, 15, 0, 0, DateTimeKind.Utc);
        guest = NewGuest();
    }

    VerrowRewardedAdsResponse Places => guest.Get<VerrowRewardedAdsResponse>("rewarded-ads/verrow-config").Data!;

    Response<RewardedAdsDirectClaimResponse> Claim(string place, string? token = null, Device? by = null) =>
        (by ?? guest).Post<RewardedAdsDirectClaimResponse>("rewarded-ads/claim", new ClaimVideoIncentiveRequest
        {
            Placement = place,
            AdClaimToken = token ?? Guid.NewGuid().ToString(),
        });

    long Paid(string place) => Claim(place).Data?.InventoryTransactionResponse?.Adjustments?.Adjustments?.Single().Quantity ?? 0;

    [Fact]
    public void Each_day_pays_three_videos_in_the_store_and_the_first_one_more()
    {
        Assert.True(Places.WatchedFirstDaily);
        Assert.Equal([150, 75, 75, 0], [Paid(Store), Paid(Store), Paid(Store), Paid(Store)]);
        Assert.Equal(Errors.Offerwall.ReachedAllowedLimit.Code, Claim(Store).Error?.Code);
        Assert.Equal((3, false), (Places.WatchCountsByPlacement![Store], Places.WatchedFirstDaily));
        // Daylight saving time begins in the Pacific time zone during these days.
        for (int day = 0; day < 8; day++)
        {
            Assert.Equal(Server.Clock.Now.Date.AddDays(1), Places.WatchCountReset.PstToUtc());
            Server.Clock.Now = Server.Clock.Now.AddDays(1);
        }
        Assert.Equal(150, Paid(Store));
    }

    /// Idempotency: a retry after a lost response pays nothing more, even after a restart of the server or on another day.
    [Fact]
    public void A_video_is_paid_once()
    {
        long before = guest.Balance(Diamonds);
        var first = Claim(Store, "watched");
        Restart();
        Server.Clock.Now = Server.Clock.Now.AddDays(1);
        var again = Claim(Store, "watched");
        Assert.Equal(
            first.Data!.InventoryTransactionResponse!.Adjustments!.Adjustments!.Single().Quantity,
            again.Data!.InventoryTransactionResponse!.Adjustments!.Adjustments!.Single().Quantity);
        Assert.Equal(before + 150, guest.Balance(Diamonds));
        Assert.Empty(Places.WatchCountsByPlacement ?? []);
        Assert.Equal(150, Claim(Store, "watched", by: NewGuest()).Data!.InventoryTransactionResponse!.Adjustments!.Adjustments!.Single().Quantity);
    }

    [Fact]
    public void Nobody_is_paid_where_there_are_no_videos_for_him()
    {
        Assert.Equal(Errors.Store.PrerequisitesNotMet.Code, Claim(Garden).Error?.Code);
        guest.Post<PlayerXpDto>("player-xp/debug/set-level", null, $"&level={VideoPlacement.DefaultMinLevel}");
        Assert.Equal(200, Paid(Garden));
        Assert.Equal(Errors.General.EntityNotFound.Code, Claim("nowhere").Error?.Code);
        Assert.Equal(Errors.General.ParameterValidationFailed.Code, Claim(Store, "").Error?.Code);
    }
}
