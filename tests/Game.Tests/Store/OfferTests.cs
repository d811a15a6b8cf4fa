using Hollyrest;
using Hollyrest.Backend.Calls;
using Kinloft.Common;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using Stage;
using Tollmere.Econ;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.Achievements;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;
using Response = Kinloft.Common.Response;

/// Tests offers that the store shows beside its listings. The test replaces some routes of the server to control what it offers.
public class OfferTests : PlayingTest
{
    const int Reward = 7, Pass = 8, PaidTrack = 9;

    bool isPaid, losesNews, hasAgreed, isClaimed, isGiftThere;
    int claims, refusals;
    DateTime nextGift;

    static StoreManager Store => Engine.Get<StoreManager>()!;

    protected override void AddRoutes(IEndpointRouteBuilder server)
    {
        First(server.Get("achievements/progress", _ => Response.Success(new AchievementsProgressResponse
        {
            ProgressStatus = hasAgreed || isClaimed
                ? new() { [$"{Reward}"] = new() { CurrentMetricAmountDouble = 1, IsClaimable = !isClaimed, IsFinished = isClaimed } }
                : null,
        })));
        First(server.Post<AchievementRewardsRequest>("achievements/claim", (_, request) =>
        {
            claims++;
            hasAgreed = true;
            if (refusals-- > 0) return Errors.General.ParameterValidationFailed;
            if (isClaimed || request.AchievementId != $"{Reward}") return Errors.General.EntityNotFound;
            isClaimed = true;
            return Response.Success(new AchievementRewardsResponse
            {
                InventoryStatus = new() { Adjustments = new() { Adjustments = [new() { CommodityKey = "1_1", Quantity = 50 }] } },
            });
        }));
        First(server.Get("login-rewards/status", _ => Response.Success(new UserLoginRewardsStatusDto
        {
            ProgressStatus = [new() { Claimable = isGiftThere, NextRewardTime = nextGift, Progress = new() { TrackId = PaidTrack } }],
        })));
        First(server.Get("season-pass/v2/status", _ => GetPass()));

        First(server.Get("store", static _ => Response.Success(new StoreResponseDto
        {
            Store = new()
            {
                Version = "with the pass",
                StoreFronts = new() { ["VizoraZeroVazu"] = Sell("DazevuDavuZizoduro", 100), ["DailyRewardContext"] = Sell("Daily_Reward", 0) },
            },
        })));
        First(server.Post<PurchaseRequest>("store/internal/purchase", (_, request) =>
        {
            isPaid = request.StoreListingName == "DazevuDavuZizoduro";
            return Response.Success(new PurchaseResponse());
        }));

        static void First(IEndpointConventionBuilder route) => route.Add(static one => ((RouteEndpointBuilder)one).Order = -1);
    }

    Response<List<SeasonPassProgressDto>> GetPass()
    {
        if (isPaid && losesNews) return Errors.General.InternalServerError;
        return new List<SeasonPassProgressDto>
        {
            new() { Id = Pass, IsPaid = isPaid, PassType = SeasonPassType.SeasonPass, Progress = [new(), new() { Progress = 3 }] },
        };
    }

    static StoreFrontMappingDto Sell(string name, int diamonds)
    {
        List<LineItemAdjustmentDto> price = diamonds > 0 ? [new() { CommodityKey = "1_1", Quantity = diamonds }] : [];
        var listing = new StoreListingSkuDto { Name = name, Debit = new() { Adjustments = price }, Credit = new() { Adjustments = [] } };
        return new() { StoreFront = new() { Listings = [new() { Name = name, StoreListing = listing }] } };
    }

    /// Publishes the remote settings and the content rows that the offers need.
    void Publish(string mainShop, params string[] features)
    {
        foreach (string feature in features) Server.Controls.SetSetting(feature, "true");
        Server.Controls.SetSetting("store_mapping_context_order",
            $$"""{ "MainShop": [{ "layout": "columns", "count": 1 }{{mainShop}}], "OOCShop": [{ "layout": "columns", "count": 1 }] }""");
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));
        var content = GlobalData.GameData!;
        content.Achievements = Rows<AchievementCMSData>("achievements",
            "subText, sortingOrder, playerDescription, achievementType, target, interval, rewards, promoRewards, repeats, repeatsDuration, "
            + "promoStartDate, promoEndDate",
            $"{Reward}, 'Say yes', 1, 0, 0, 15, '', 1, 'Turn them on', {(int)AchievementEnums.AchievementTypes.NotificationOptIn}, "
            + "'[\"1\"]', 1, '[]', '[]', '[]', 0, 0, 0");
        content.SeasonPasses = Rows<SeasonPassCMSData>("season_pass",
            "free, paid, image, backgroundImage, midgroundImage, foregroundImage, flowerImage",
            $"{Pass}, 'Autumn', 1, 0, {long.MaxValue}, 15, 0, {PaidTrack}, '', '', '', '', ''");
        const string Rewards = """[[{"t":1,"id":1,"c":400}], [{"t":1,"id":1,"c":500}], [{"t":1,"id":1,"c":9000}]]""";
        content.RewardTracks = Rows<RewardTrackCMSData>("rewards_track",
            "targets, rewards, isLoop", $"{PaidTrack}, 'Seconds', 1, 0, 0, 15, '[1, 2, 9]', '{Rewards}', 0");
    }

    static SqlTable<T> Rows<T>(string table, string columns, string row) where T : class, IFromSql, new()
    {
        string file = $"more {table}.sqlite";
        using (var connection = new SqliteConnection($"Data Source={Path.Combine(Folders.Data, file)};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            string all = $"id, name, enabled, start, end, env, {columns}";
            command.CommandText = $"CREATE TABLE {table} ({all}); INSERT INTO {table} ({all}) VALUES ({row})";
            command.ExecuteNonQuery();
        }
        return new(file, table);
    }

    static T Open<T>() where T : Layout
    {
        Store.ShowStorePopup();
        T? found = null;
        Until(() => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false } popup && (found = popup.Object.Below<T>()) is not null);
        return found!;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_lets_the_game_call_has_something_for_it_once(int taps)
    {
        refusals = taps;
        Engine.Get<PushNotificationManager>()!.IsSupported = true;
        Publish(""", { "pushLayout": "StoreButtonNotifications" }""", "achievements_enabled", "notif_opt_in_diamond_reward_enable");
        var button = Open<StoreButtonNotifications>();
        // After a refused claim the next tap claims again, also when the store was closed in between.
        for (; taps > 0; taps--)
        {
            Tap(button.Object.Below<PillClaimAnimation>()!);
            Until(static () => Canvas.ErrorPopupCount > 0);
            Tap(StringConstants.Ok);
            Assert.False(PushNotificationManager.HasReward);
            Canvas.CloseCurrentPopup();
            button = Open<StoreButtonNotifications>();
        }
        Tap(button.Object.Below<PillClaimAnimation>()!);
        Until(() => button.Object.AllBelow<Label>().Any(static label => label.Text == StringConstants.Notifications.NotificationRewardDimmed));
        Assert.True(isClaimed);
        Assert.False(PushNotificationManager.HasReward);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_earned_once_is_claimed_in_its_popup(bool wasClaimed)
    {
        Publish("", "achievements_enabled");
        isClaimed = wasClaimed;
        Canvas.OpenPopup<IncentiveRewardsPopup>(IncentiveRewardsUtils.Create("Yes", "", [new(1, 1, 50)], AchievementEnums.AchievementTypes.NotificationOptIn));
        Until(static () => Canvas.TopPopup?.Get<IncentiveRewardsPopup>() is { IsAnimating: false });
        var popup = Canvas.TopPopup!;
        Tap(StringConstants.Claim);
        Tap(StringConstants.Claim);
        if (wasClaimed)
        {
            Until(() => Canvas.TopPopup != popup);
            Frames(60);
            Assert.True(popup.IsActive);
            Tap(StringConstants.Ok);
        }
        Until(static () => Canvas.PopupCount == 0);
        Assert.Equal(1, claims);
        TakeErrors();
    }

    [Fact]
    public void The_next_gift_for_coming_back_is_there_as_soon_as_its_time_has_come()
    {
        nextGift = Loop.UtcNow.AddHours(2);
        Publish(""", { "context": "DailyRewardContext" }""", "use_gifting_tree_for_daily_reward");
        Complete(Engine.Get<LoginRewardManager>()!.FetchProgress());
        var button = Open<StoreButtonLoginRewards>();
        Until(() => Shows(button, "1 h 59 m"));
        Assert.False(Shows(button, StringConstants.Claim));
        Assert.NotNull(Canvas.FindUITarget("storeButtonDaily_Reward"));
        float height = button.Rectangle.Height;

        isGiftThere = true;
        Loop.UtcNow = nextGift.AddSeconds(1);
        Until(() => Shows(button, StringConstants.Claim));
        Assert.True(button.Rectangle.Height > height);

        // The gift is claimed on another device.
        Frames(120);
        (isGiftThere, nextGift) = (false, nextGift.AddHours(2));
        Complete(Engine.Get<LoginRewardManager>()!.FetchProgress());
        Until(() => !Shows(button, StringConstants.Claim));
        TakeErrors();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Diamonds_that_wait_in_the_season_pass_pay_for_what_was_wanted(bool hearsLate, bool readsNotice)
    {
        Templates.Source = new TemplateTexts(("SeasonPassPopup", "<SeasonPassInTests size='400 400'/>")) { Behind = Templates.Source };
        Publish("", "season_pass_feature_enabled");
        Complete(Engine.Get<SeasonPassManager>()!.FetchProgress());
        Until(static () => Store.GetSeasonPassListing(Engine.Get<SeasonPassManager>()!.RegularSeasonPassData!) is not null);
        Server.Controls.Give(AuthServices.UserId, "1_1", 300 - Diamonds);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        int coins = Coins;

        var wanted = TransactionCreator.CreateExchangeTransaction(new(Table.Currency, Currency.Coins, 700));
        Store.ShowOutOfCurrencyPopup(new(wanted));
        StoreButtonSeasonPass? offer = null;
        Until(() => Canvas.TopPopup?.Get<OutOfCurrencyPopup>() is { IsAnimating: false } popup
            && (offer = popup.Object.Below<StoreButtonSeasonPass>()) is not null);
        losesNews = hearsLate;
        Finger.Tap(offer!.Object.Below<Pill>()!.Object);
        SeasonPassInTests.Claim = missing =>
        {
            Assert.Equal(400, missing);
            Server.Controls.Give(AuthServices.UserId, "1_1", 900);
            return Engine.Get<UserManager>()!.ReconcileWallet();
        };
        // A message about a poor connection may open above the popup in the meantime.
        if (readsNotice) Canvas.ErrorMessage(ErrorMessages.PoorConnection);
        Until(() => isPaid);
        Frames(120);
        losesNews = false;
        Until(() => (Coins, Diamonds) == (coins + 700, 500));
        if (readsNotice) Tap(StringConstants.Ok);
        Until(static () => Canvas.TopPopup is null);
        TakeErrors();
    }

    static bool Shows(Layout view, string text) => view.Object.AllBelow<Label>().Any(label => ContentTest.Plain(label.PlainText) == text);
}

/// Replaces the season pass popup.
public sealed class SeasonPassInTests : Panel, ISeasonPassPopup
{
    public static Func<long, Task> Claim { get; set; } = static _ => Task.CompletedTask;

    public Task ClaimAllClaimableRewards(long missingAmount) => Claim(missingAmount);
}
