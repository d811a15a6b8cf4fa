using Hollyrest;
using Hollyrest.Backend;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Config;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Kinloft.Common.PlayerXp;
using Tollmere.Transactions;
using Verrow.Common.Achievements;
using Verrow.Common.Ads;
using Verrow.Common.Borrowing;
using Verrow.Common.Clubs;
using Verrow.Common.Constants;
using Verrow.Common.CoopEvent;
using Verrow.Common.Entry;
using Verrow.Common.Friends;
using Verrow.Common.Gifting;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;
using Verrow.Common.Notifications;
using Verrow.Common.Nurture;
using Verrow.Common.SeasonPass;
using Verrow.Common.SocialInvites;
using static Hollyrest.GameConstants;

/// Settings that both sides read: the game must show the value that the server applies.
public class SettingsContractTests : StageTest
{
    const string Coins = "1_2", Diamonds = "1_1", Water = "1_7", Tokens = "1_12";

    /// Co-op event that begins on a Wednesday morning.
    static readonly Fair fair = Fair.Of(new DateTime(2031, 5, 20, 0, 0, 0, DateTimeKind.Utc));
    static readonly DateTime start = fair.From.AddHours(1);

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LocalServer server;

    public SettingsContractTests() => server = LocalServer.Start(0, Path.Combine(folder, "server.sqlite"), static _ => { }, TestFolder.Content);

    sealed record Case(string Setting, string Value, long Meant, Func<long> Promised, Func<long> Kept);

    Case[] Cases =>
    [
        new("decorations_per_buy", "3", 3, static () => ItemUtils.PiecesPerPurchase, CountPieces),
        new("initial_user_commidities", """{"1_2":50}""", 50, static () => Configs.InitialUserCommodities[Coins], () => NewGuest().Balance(Coins)),

        // ---- gardens ----
        new("votecap_max_rounds_per_period", "1", 1, static () => Configs.MaxRoundsPerPeriod,
            () => EarnByVoting(Coins, rounds: 2) / Prices.VotingReward.Quantity),
        new("vote_rewards", """{"1_1":7}""", 7, static () => LineItemUtils.ToLineItemList(JSONUtils.ProcessToDict<object>(Configs.VotingRewards))[0].c,
            () => EarnByVoting(Diamonds, rounds: 1)),
        new("vote_rewards_override_enabled", "true", 1, static () => Configs.VoteRewardsOverrideEnabled ? 1 : 0,
            () => Math.Sign(EarnByVoting(Diamonds, rounds: 1))),
        new("voting_time_period_hours", "5", 5, static () => Configs.VoteDuration / Tollmere.Time.Hour, () => CountHoursToResult(Open(ChallengeType.Daily))),
        new("time_to_send_nuf_challenge_results", """{"NUF1":4}""", 4,
            static () => JSONUtils.ProcessToDict<object>(Configs.TimeToSendNufResults)!.GetInt("NUF1"), () => CountHoursToResult(Challenge.OfTutorial[0])),
        new("nuf_challenges_ids", """{"NUFChallenges":{"NUF1":"1043"},"ItemCollections":{"Level1":[1005]}}""", 1043,
            static () => new NUFProgressionConfigData().Set(Configs.NufChallengesIds).Challenges["NUF1"], FindFreeGarden),
        new("nuf_series_reward_placement", "[1]", 1, static () => ChallengeUtils.GetNUFSeriesGoalList(null)[0], CountGardensToPrize),

        // ---- the nursery ----
        new("nurture_max_water_balance", """{"Value":20,"Enabled":true}""", 20, static () => Configs.Nurture.MaxWaterConfigData.Value, FillBarrel),
        new("first_nurture_water_threshold_override", """{"Enabled":true,"WaterCostThresholds":[1,4]}""", 4,
            static () => Configs.Nurture.FirstNurtureCostsConfigData.WaterCostThresholds[1], GrowFirstPlant),
        new("nursery_baby_sprout_share", """{"enabled":true,"waterReward":2}""", 2,
            static () => Configs.Nurture.NurseryBabySproutShareConfigData.WaterReward, ShareSprout),
        new("sending_seed_pack_settings", """{"Enabled":true,"LevelUnlock":3,"RarityMax":[1000]}""", 3,
            static () => Configs.Nurture.SendSeedPackConfig.LevelUnlock,
            () => FindLevel(static guest => guest.Post<AskForGiftStatusDto>("gifting/v1/request", new AskForGiftRequest { CommodityKey = "1001" }).IsSuccess)),

        // ---- friends ----
        new("friends_soft_cap", "1", 1, static () => Configs.Friends.FriendsSoftCap, CountFriends),
        new("borrowing_settings", """{"BorrowingAmountPerDay":2}""", 2, static () => Configs.Friends.Borrowing.BorrowingAmountPerDay, CountLent),
        new("borrowing_settings", """{"BorrowingAmountPerDay":1,"BorrowingReward":30}""", 30, static () => Configs.Friends.Borrowing.BorrowingReward,
            () => Borrow().Lender.Get<BorrowingStatusResponse>("borrowing/status").Data!.Borrowed),
        new("borrowing_settings", """{"BorrowingAmountPerDay":1,"BorrowingResetTimeHour":15}""", 15,
            static () => Configs.Friends.Borrowing.BorrowingResetTimeHour, FindHourOfBorrowing),
        new("friends_gifting_min_level", "3", 3, static () => Configs.Gifting.RequiredLevel,
            () => FindLevel(static guest => guest.Post<GiftingTransactionResponse>("gifting/v1/nuf/claim", new ClaimGiftsFromFriendRequest()).IsSuccess)),
        new("social_invite_reward_mappings", """{"friend":{"InviteeRewards":{"1_1":9}}}""", 9, static () => PromiseForInvited(), InviteSomebody),
        new("clubs_maximum_members", "15", 15, static () => Configs.Clubs.MaxMembers,
            () => NewGuest().Get<VerrowClubDto>($"verrow-clubs/status/{Club.All[0].Id}").Data!.MembersCapacity),
        new("coop_min_level", "3", 3, static () => CoopManager.MinLevel, () => FindLevel(BringsTokens)),
        new("coop_event_ended_grace_period_days", "1", 1, static () => Configs.Coop.EventEndedGracePeriodDays, CountDaysToTake),

        // ---- rewards and passes ----
        new("notif_opt_in_diamond_reward_amount", "250", 250, static () => Configs.NotifOptInDiamondRewardAmount, () => Achieve(1005)),
        // Without this setting, the game shows the achievement's own reward.
        new("notif_opt_in_diamond_reward_amount", "0", Prices.NotificationReward.Quantity,
            static () => Configs.NotifOptInDiamondRewardAmount > 0 ? 0 : Prices.NotificationReward.Quantity, () => Achieve(1005)),
        new("connect_reward", "[{'t':1,'id':1,'c':70}]", 70, static () => TransactionUtilities.ToLineItems(Configs.ConnectReward)[0].c, () => Achieve(1009)),
        new("sync_contacts_reward", """[{"t":1,"id":1,"c":80}]""", 80,
            static () => TransactionUtilities.ToLineItems(Configs.SyncContactsReward)[0].c, () => Achieve(1010)),
        new($"rv_{ConstAdsPlacements.StoreVideo}", """{"Enabled":true,"DailyCap":1,"MinLevel":1,"Rewards":[{"CommodityKey":"1_1","Quantity":5}]}""", 1,
            static () => Configs.Ads.GetPlacement(ConstAdsPlacements.StoreVideo).DailyCap, CountVideos),
        new("offerwall_sale_banner", """{"start_end_times":{"long":{"start":"2020-01-01 00:00:00","end":"2099-01-01 00:00:00"}}}""", 2,
            static () => Configs.Ads.OfferwallSaleBanner.IsActive(Tollmere.Time.Now) ? BonusWeekend.Times : 1, CompareWish),
        new("offerwall_sale_banner", """{"start_end_times":{"endless":{"start":"2020-01-01 00:00:00","end":null}}}""", 2,
            static () => Configs.Ads.OfferwallSaleBanner.IsActive(Tollmere.Time.Now) ? BonusWeekend.Times : 1, CompareWish),
        new("gifting_tree_reset_on_streak_break", "false", 0, static () => Configs.LoginRewards.ResetOnStreakBreak ? 1 : 0, MissDays),
        new("season_pass_min_level", "3", 3, static () => Configs.SeasonPass.UnlockLevel, () => FindLevel(GetsWhatIsLeft)),
        new("new_user_season_pass_duration", "3", 3, static () => Configs.SeasonPass.NewUserPass.PassDuration, CountDaysOfFirstPass),
    ];

    [Fact]
    public void What_is_set_is_promised_and_kept()
    {
        List<string> broken = [];
        foreach (var one in Cases)
        {
            server.Clock.Now = start;
            server.Controls.SetSetting(one.Setting, one.Value);
            ConfigService.Config.Clear();
            foreach (var (name, value) in NewGuest().Get<SettingGetResponse>("config").Data!.Settings) ConfigService.Config[name] = value;
            var (promised, kept) = (one.Promised(), one.Kept());
            if (promised != one.Meant || kept != one.Meant) broken.Add($"{one.Setting} means {one.Meant}. Promised: {promised}, kept: {kept}");
            server.Controls.SetSetting(one.Setting, null);
        }
        Assert.Empty(broken);
    }

    // ---- what players do ----

    Device NewGuest()
    {
        var guest = new Device(() => server);
        guest.Create();
        return guest;
    }

    static void SetLevel(Device guest, int level) => guest.Post<PlayerXpDto>("player-xp/debug/set-level", null, $"&level={level}");

    int FindLevel(Func<Device, bool> works) => Enumerable.Range(1, 9).First(level =>
    {
        var guest = NewGuest();
        SetLevel(guest, level);
        return works(guest);
    });

    static long Gain(Device guest, string commodity, Action deed)
    {
        long before = guest.Balance(commodity);
        deed();
        return guest.Balance(commodity) - before;
    }

    long CountPieces()
    {
        var guest = NewGuest();
        var pot = Items.All.First(static item => item.Thing == "flower pot, clay");
        return Gain(guest, $"2_{pot.Id}", () => guest.Post<VerrowInventoryResponse>("verrow-inventory/buy", new VerrowInventoryBuyRequest { Ids = [pot.Id] }));
    }

    // ---- gardens ----

    Challenge Open(ChallengeType type) => Calendar.Between(server.Clock.Now, server.Clock.Now).First(one => one.Type == type);

    long EarnByVoting(string commodity, int rounds)
    {
        var guest = NewGuest();
        return Gain(guest, commodity, () => { for (int round = 0; round < rounds; round++) guest.Vote(); });
    }

    static bool HasLetter(Device guest, MessageTypes kind) => guest.Get<InboxResponse>("me/inbox").Data!.Inbox!.Exists(mail => mail.MessageType == (int)kind);

    /// Hours until the result arrives, counted from the end of the challenge, or from the submission if it has no end.
    long CountHoursToResult(Challenge challenge)
    {
        var guest = NewGuest();
        guest.HandIn(challenge);
        var from = challenge.Until ?? server.Clock.Now;
        return Enumerable.Range(0, 9).First(hours =>
        {
            server.Clock.Now = from.AddHours(hours).AddSeconds(1);
            return HasLetter(guest, MessageTypes.EntryRewardMessage);
        });
    }

    /// Id of the first tutorial garden that accepts items which the player doesn't own.
    long FindFreeGarden()
    {
        var guest = NewGuest();
        int[] Design(Challenge challenge) => Designer.Design(Neighbour.All[0] with { Care = 1, Level = 20 }, challenge);
        return Challenge.OfTutorial.First(one => guest.HandIn(one, Design(one), static request => request.CreditUsedItems = true).IsSuccess).Id;
    }

    long CountGardensToPrize()
    {
        var guest = NewGuest();
        return 1 + Challenge.OfTutorial.TakeWhile(challenge =>
        {
            guest.HandIn(challenge);
            return !HasLetter(guest, MessageTypes.SeriesCompletionInbox);
        }).Count();
    }

    // ---- the nursery ----

    long FillBarrel()
    {
        var guest = NewGuest();
        server.Controls.Give(guest.PlayerId, Water, 50);
        return guest.Balance(Water);
    }

    long GrowFirstPlant()
    {
        var guest = NewGuest();
        server.Controls.Give(guest.PlayerId, Seed.Find(1001)!.PackKey, 1);
        string? guid = guest.Post<GrowResponse>("nurture/v3/start", new GrowRequest { NurtureId = 1001 }).Data!.Progress!.Guid;
        return -Gain(guest, Water, () => guest.Post<GrowResponse>("nurture/v3/grow", new GrowRequest { Guid = guid }));
    }

    long ShareSprout()
    {
        Device giver = NewGuest(), friend = NewGuest();
        server.Controls.Give(giver.PlayerId, Water, -giver.Balance(Water));
        Follow(friend, giver, "1001");
        return Gain(giver, Water, () => giver.Post<SproutClaimResponse>("nurture/v3/sprout/claim", null));
    }

    // ---- friends ----

    /// Mutual invitations make two players friends.
    static bool Befriend(Device one, Device other) => Ask(one, other) && Ask(other, one);

    static bool Ask(Device one, Device other) =>
        one.Post<StringResponse>("friends/send-invite", new InviteRequest { InvitedUserId = other.PlayerId }).IsSuccess;

    long CountFriends()
    {
        var guest = NewGuest();
        return Enumerable.Range(0, 3).Count(_ => Befriend(guest, NewGuest()));
    }

    /// Whether the server accepts a garden with this number of borrowed items.
    bool HandIn(Device guest, Device lender, ChallengeType type, int borrowed = 1, bool isTried = false)
    {
        var challenge = Open(type);
        int[] items = Device.Design(server, guest.PlayerId, challenge), owners = new int[items.Length];
        foreach (int place in Enumerable.Range(0, items.Length).Where(place => items[place] != 0).Take(borrowed))
        {
            owners[place] = lender.PlayerId;
            server.Controls.Give(guest.PlayerId, $"2_{items[place]}", -1);
            server.Controls.Give(lender.PlayerId, $"2_{items[place]}", 1);
        }
        return guest.HandIn(challenge, items, request => (request.BorrowingUserIds, request.ValidateOnly) = ([.. owners], isTried)).IsSuccess;
    }

    (Device Guest, Device Lender) Borrow()
    {
        Device guest = NewGuest(), lender = NewGuest();
        Assert.True(Befriend(guest, lender));
        Assert.True(HandIn(guest, lender, ChallengeType.Daily));
        return (guest, lender);
    }

    long CountLent()
    {
        Device guest = NewGuest(), lender = NewGuest();
        Assert.True(Befriend(guest, lender));
        return Enumerable.Range(1, 4).TakeWhile(count => HandIn(guest, lender, ChallengeType.Daily, count, isTried: true)).Count();
    }

    long FindHourOfBorrowing()
    {
        var (guest, lender) = Borrow();
        return Enumerable.Range(1, 24).Select(static hours => start.AddHours(hours)).First(time =>
        {
            server.Clock.Now = time;
            return HandIn(guest, lender, ChallengeType.Classic, isTried: true);
        }).Hour;
    }

    static long PromiseForInvited()
    {
        var invitations = new InviteRewardConfigData();
        invitations.Set();
        return invitations.GetRewardContext("somewhere")!.InvitedUserRewards[0].c;
    }

    long InviteSomebody()
    {
        Device inviter = NewGuest(), friend = NewGuest();
        return Gain(friend, Diamonds, () => Follow(friend, inviter));
    }

    static void Follow(Device friend, Device inviter, string? about = null) => friend.Post<StringResponse>(
        "verrow-social-invites/start-invite-flow", new StartInviteFlowRequest { InviterUserId = inviter.PlayerId, RewardId = about });

    bool BringsTokens(Device guest)
    {
        guest.HandIn(Open(ChallengeType.Daily));
        return guest.Balance(Tokens) > 0;
    }

    long CountDaysToTake()
    {
        var guest = NewGuest();
        return Enumerable.Range(0, 9).Last(days =>
        {
            server.Clock.Now = fair.Until.AddDays(days).AddHours(1);
            return guest.Post<CoopTeamClaimResponse>("coop-event/claim", new CoopTeamClaimRequest()).Error?.Code != VerrowErrors.Coop.NoActiveEvent.Code;
        });
    }

    // ---- rewards and passes ----

    long Achieve(int achievement)
    {
        var guest = NewGuest();
        guest.Post<StringResponse>($"achievements/debug/{achievement}/progress/1", null);
        return Gain(guest, Diamonds, () =>
            guest.Post<AchievementRewardsResponse>("achievements/claim", new AchievementRewardsRequest { AchievementId = $"{achievement}" }));
    }

    long CountVideos()
    {
        var guest = NewGuest();
        return Enumerable.Range(0, 3).Count(video => guest.Post<RewardedAdsDirectClaimResponse>("rewarded-ads/claim", new ClaimVideoIncentiveRequest
        {
            Placement = ConstAdsPlacements.StoreVideo, AdClaimToken = $"{video}",
        }).IsSuccess);
    }

    /// Reward for a wish, as a multiple of the usual one.
    long CompareWish()
    {
        var guest = NewGuest();
        SetLevel(guest, 9);
        return guest.Get<NoticeboardResponse>("ads/offers").Data!.Wishes![0].Reward!.Quantity / Prices.DiamondsForWish(WishActivity.Judge);
    }

    /// 1 if the daily gifts restart after missed days, otherwise 0.
    long MissDays()
    {
        var guest = NewGuest();
        guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest { TrackId = RewardTrack.DailyGifts.Id });
        server.Clock.Offset += TimeSpan.FromDays(9);
        return guest.Get<UserLoginRewardsStatusDto>("login-rewards/status").Data!.ProgressStatus![0].Progress!.Progress == 0 ? 1 : 0;
    }

    /// Whether unclaimed rewards of the season arrive by letter once it is over.
    bool GetsWhatIsLeft(Device guest)
    {
        server.Clock.Now = start;
        guest.HandIn(Open(ChallengeType.Daily));
        server.Clock.Offset += TimeSpan.FromDays(31);
        return guest.Get<InboxResponse>("me/inbox").Data!.Inbox!.Exists(static mail => mail.TemplateId == Letter.SeasonOver.Id);
    }

    long CountDaysOfFirstPass()
    {
        var guest = NewGuest();
        foreach (var challenge in Challenge.OfTutorial.Take(4)) guest.HandIn(challenge);
        var pass = guest.Get<List<SeasonPassProgressDto>>("season-pass/v2/status").Data!.Find(static one => one.PassType == SeasonPassType.NewUserSeasonPass)!;
        return (long)Math.Round((pass.EndDate!.Value - server.Clock.Now).TotalDays);
    }

    public override void Dispose()
    {
        ConfigService.Config.Clear();
        server.Dispose();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
