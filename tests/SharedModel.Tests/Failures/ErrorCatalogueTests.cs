using System.Net;
using System.Reflection;
using Kinloft.Common;
using Kinloft.Common.Enums;
using Verrow.Common.Infrastructure;

namespace SharedModel.Tests.Failures;

public class ErrorCatalogueTests
{
    [Fact]
    public void Framework_codes_are_unique_but_for_those_the_server_itself_shares() =>
        Assert.Equal([16000, 16001, 16002, 30010, 32013, 35016], SharedCodes(typeof(Errors)));

    [Fact]
    public void Game_codes_are_unique_but_for_those_the_server_itself_shares() =>
        Assert.Equal([-46006, -46005, -46004, -46003, -35012, -34014, -34013, -22005, -21000, -14003], SharedCodes(typeof(VerrowErrors)));

    [Fact]
    public void Every_error_has_a_code_a_message_and_no_trace()
    {
        Assert.All([.. Rows(typeof(Errors)), .. Rows(typeof(VerrowErrors))], row =>
        {
            Assert.NotEqual(0, row.ErrorCode);
            Assert.NotEmpty(row.Message!);
            Assert.Null(row.StackTrace);
        });
        Assert.All(Rows(typeof(VerrowErrors)), row => Assert.Equal(HttpStatusCode.BadRequest, row.StatusCode));
    }

    [Fact]
    public void A_name_that_says_it_all_is_the_message() =>
        Assert.Equal("-12021: Event not found", VerrowErrors.Entry.EventNotFound.ToString());

    [Fact]
    public void Entries_are_shared_except_those_made_for_each_reader()
    {
        Assert.Same(Errors.General.NetworkingError, Errors.General.NetworkingError);
        Assert.NotSame(Errors.ClubGiftPool.NoRewardsAvailable, Errors.ClubGiftPool.NoRewardsAvailable);
    }

    public static TheoryData<Error, int, int, string> Samples => new()
    {
        { Errors.General.NetworkingError, -15, 400, "Error connecting to the network" },
        { Errors.General.RateLimitExceeded(HttpStatusCode.TooManyRequests), -24, 429, "Slow down." },
        { Errors.Sessions.SsoTokenHasNoAccount, 4003, 404, "The access token supplied has no account." },
        { Errors.Autologin.Aborted, 19005, 200, "Autologin aborted because login or create started." },
        { Errors.Economy.MakeInvalidCommodityPriceError("gems"), 15050, 400, "Invalid commodity price gems" },
        { Errors.Store.CreatePricePointNotFound(null), 57002, 404, "The referenced PricePointName  does not exist" },
        { Errors.Clubs.InvalidPromotion(ClubMembershipRoles.Leader, ClubMembershipRoles.Member), 74016, 400,
            "Attempting to promote club user to Member, but request was for Leader" },
        { Errors.GoalClimb.PlayerMilestoneRewardTierNotFound("m", "e", "t", 7), 96004, 400,
            "Unable to find player reward tier key t for milestone id m for event id e and user id 7" },
        { Errors.DailyChests.DailyChestNotClaimable(2, "today", false, "claimed"), 97002, 400,
            "The requested standard daily chest with index 2 is not claimable for dateId today: claimed" },
        { VerrowErrors.Inbox.RewardsAlreadyClaimed, -11000, 400, "Rewards already claimed" },
        { VerrowErrors.SeedPackBox.InvalidType, -46009, 400, "Invalid type" },
        { VerrowErrors.GiftingWheel.WheelInProgress, -51011, 400, "No actions allowed when the user already has a wheel in progress." },
        { VerrowErrors.RVPlacements.PlacementMappingEmpty, -54005, 400, "Placement mapping empty" },
    };

    [Theory, MemberData(nameof(Samples), DisableDiscoveryEnumeration = true)]
    public void Errors_read_as_the_server_sends_them(Error error, int code, int status, string message) =>
        Assert.Equal((code, status, message), (error.ErrorCode, error.HttpCode, error.Message));

    [Theory]
    [InlineData(95000, false), InlineData(95001, true), InlineData(95999, true), InlineData(96000, false), InlineData(-1, false)]
    public void Rotating_shops_own_a_block_of_codes(int code, bool expected) =>
        Assert.Equal(expected, Errors.RotatingShops.IsRotatingShopsError(new Error { ErrorCode = code }));

    static IEnumerable<int> SharedCodes(Type catalogue) =>
        Rows(catalogue).CountBy(row => row.ErrorCode).Where(pair => pair.Value > 1).Select(pair => pair.Key).Order();

    static IEnumerable<Error> Rows(Type group) =>
        group.GetProperties(BindingFlags.Public | BindingFlags.Static).Select(row => (Error)row.GetValue(null)!)
            .Concat(group.GetNestedTypes().SelectMany(Rows));
}
