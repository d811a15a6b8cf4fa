using System.Modules.BlobStore;
using System.Net;
using Kinloft.Common;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.Loot;
using Kinloft.Common.Objectives;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.PlayerXp.Actions;
using Kinloft.Common.Prerequisites;
using Kinloft.Common.PushOptIn;
using Kinloft.Common.ResourceGeneration;
using Kinloft.Common.ScheduledEvents;
using Kinloft.Common.TournamentSeasons;
using ProtoBuf;
using Verrow.Client.Serializers;
using Verrow.Common;
using Verrow.Common.Clubs;
using Verrow.Common.Dtos;
using Verrow.Common.EndlessOffer;
using Verrow.Common.Entry;
using Verrow.Common.Friends;
using Verrow.Common.GiftingWheel;
using Verrow.Common.LumbrelItem;
using Verrow.Common.LumbrelSpawner;
using Verrow.Common.Nurture;
using Verrow.Common.Store;
using Verrow.Common.UserFlag;
using HttpMethod = Kinloft.Common.HttpMethod;

namespace SharedModel.Tests.Wire;

/// Tests the exact bytes of messages, which servers and stored files rely on.
public class MessageBytesTests
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    static readonly CommodityOwnedPrerequisite fiveGems = new() { Id = "p1", CommodityKey = "gem", Quantity = 5 };
    static readonly CommodityLoot gems = new() { CommodityKey = "gem", Quantity = 5 };

    public static TheoryData<object, string> Examples => new()
    {
        // Envelopes
        { new Response<StringResponse>(new StringResponse { Value = "abc" }), "10 01 AA 06 05 0A 03 61 62 63" },
        { Response.Failure(new Error(-14, null, HttpStatusCode.BadRequest, null)), "0A 0E 08 F2 FF FF FF FF FF FF FF FF 01 10 90 03 10 00" },
        { new Error(), "08 00 10 00" },
        { new FacebookError { FacebookErrorCode = 7 }, "A2 06 02 08 07 08 00 10 00" },
        { new BatchedRequest { Content = [0x01, 0x80, 0xFF] }, "10 00 18 01 18 80 01 18 FF 01" },
        { new List<BatchedRequest> { new() { Headers = new() { ["a"] = "b" } } }, "0A 0A 10 00 22 06 0A 01 61 12 01 62" },
        { new BatchedResponse { Data = [[1, 2], []] }, "10 01 AA 06 02 01 02 AA 06 00" },
        { HttpMethod.Patch, "08 05" },

        // Points in time and durations
        { new HeartbeatResponse { Time = new(1970, 1, 1) }, "0A 00" },
        { new HeartbeatResponse { Time = new(1970, 1, 2) }, "0A 02 08 02" },
        { new HeartbeatResponse { Time = new(1969, 12, 31) }, "0A 02 08 01" },
        { new HeartbeatResponse { Time = new(1969, 12, 31, 23, 59, 59) }, "0A 04 08 01 10 03" },
        { new HeartbeatResponse { Time = new(2020, 1, 1) }, "0A 04 08 AC 9D 02" },
        { new HeartbeatResponse { Time = new(2020, 1, 1, 12, 30, 0, DateTimeKind.Local) }, "0A 07 08 DC 9A 8A 19 10 02" },
        { new HeartbeatResponse { Time = new(2024, 1, 2, 10, 30, 0, DateTimeKind.Utc) }, "0A 07 08 EC 97 8B 1B 10 02" },
        { new HeartbeatResponse { Time = DateTime.MinValue }, "0A 04 08 01 10 0F" },
        { new HeartbeatResponse { Time = DateTime.MaxValue }, "0A 04 08 02 10 0F" },
        { new ClientActionsResponse { RetryAfter = TimeSpan.FromSeconds(30) }, "22 04 08 3C 10 03" },
        { new ClientActionsResponse { RetryAfter = TimeSpan.FromMinutes(90) }, "22 05 08 B4 01 10 02" },
        { new ClientActionsResponse { RetryAfter = TimeSpan.FromHours(36) }, "22 04 08 48 10 01" },
        { new ClientActionsResponse { RetryAfter = TimeSpan.FromHours(-1) }, "22 04 08 01 10 01" },
        { new ClientActionsResponse { RetryAfter = TimeSpan.Zero }, "22 00" },

        // Inventory and commodities
        { new LineItemAdjustmentDto { CommodityKey = "coins", Quantity = 250, Tags = ["a"], Metadata = new() { ["k"] = "v" } },
            "0A 05 63 6F 69 6E 73 10 FA 01 1A 01 61 22 06 0A 01 6B 12 01 76" },
        { new LineItemAdjustmentDto { Quantity = -1 }, "10 FF FF FF FF FF FF FF FF FF 01" },
        { new GrantedLineItemAdjustmentDto { CommodityKey = "gem", Quantity = 1, CommodityInstanceIds = ["i1"] }, "0A 03 67 65 6D 10 01 AA 06 02 69 31" },
        { new InventoryAdjustmentDto { Adjustments = [new() { CommodityKey = "gem", Quantity = 1 }] }, "0A 07 0A 03 67 65 6D 10 01" },
        { new InventoryAdjustmentDto { CommodityInstanceIds = new() { ["gem"] = ["a", "b"] } }, "12 0B 0A 03 67 65 6D 12 01 61 12 01 62" },
        { new PartialAdjustmentDto { CommodityKey = "gem", OriginalQuantity = 10, ActualQuantity = 7 }, "0A 03 67 65 6D 10 0A 18 07" },
        { new InventoryResponse(), "10 00" },
        { new InventoryResponse { Version = 7, OwnedItems = { ["coins"] = new() { Count = 5, Modified = DateTime.UnixEpoch } } },
            "0A 0D 0A 05 63 6F 69 6E 73 12 04 08 05 12 00 10 07" },
        { new UserInventoryLineItemDto { Count = 5 }, "08 05 12 04 08 01 10 0F" },
        { new InventoryTransactionResponse { ExtraData = new() }, "1A 00" },
        { new InventoryExtraData { Data = new() { ["k"] = [1, 2] } }, "0A 07 0A 01 6B 12 02 01 02" },
        { new ClaimRewardResponse { RewardId = "r1", RewardsReceived = [new() { CommodityKey = "gem", Quantity = 3, CommodityInstanceIds = ["i1"] }] },
            "0A 02 72 31 12 0E 0A 03 67 65 6D 18 03 28 00 AA 06 02 69 31" },
        { new CommodityManifestResponse<CommodityDto> { Version = "v1", AllCommodities = new() { ["coins"] = new() { Key = "coins" } } },
            "0A 16 0A 05 63 6F 69 6E 73 12 0D 0A 05 63 6F 69 6E 73 40 00 58 00 60 00 12 02 76 31" },
        { new CommodityManifestV3Request { VersionsByCategoryKey = new() { ["currency"] = "3" }, ApplyTargetFiltering = true },
            "0A 0D 0A 08 63 75 72 72 65 6E 63 79 12 01 33 10 01" },

        // The store
        { new StoreListingSkuDto { Name = "pack", PurchaseLimitPerCustomer = 1 }, "0A 04 70 61 63 6B 28 01 68 00 70 00" },
        { new StoreListingSkuDto { PurchaseLimitReset = TimeSpan.FromDays(1) }, "62 02 08 02 68 00 70 00" },
        { new PurchaseCountsDto { UserStoreListingPurchaseCounts = new() { ["a"] = 3 }, AllTimeExternalPurchaseCounts = new() { ["a"] = 4 } },
            "0A 05 0A 01 61 10 03 12 05 0A 01 61 10 04" },
        { new StoreResponseDto { Store = new() { Version = "3" } }, "0A 03 12 01 33" },
        { new PurchaseRequest { StoreListingName = "pack" }, "0A 04 70 61 63 6B 12 01 5F 1A 01 5F 20 00" },
        { new PurchaseResponse { TransactionResponse = new(), PurchasedStoreListing = new() }, "0A 00 12 04 68 00 70 00" },
        { new RedemptionTokenRequest { RedemptionTokenCommodityKey = "gem" }, "0A 03 67 65 6D" },

        // Subtypes
        { fiveGems, "92 EA 30 0D 0A 02 70 31 AA 06 03 67 65 6D B0 06 05 0A 02 70 31" },
        { new UnknownPrerequisite(), "82 EA 30 00" },
        { new InClubPrerequisite(), "B2 EA 30 00" },
        { new AndPrerequisite { Prerequisites = [new CommodityOwnedPrerequisite { CommodityKey = "gem", Quantity = 5 }] },
            "E2 EA 30 10 AA 06 0D 92 EA 30 09 AA 06 03 67 65 6D B0 06 05" },
        { new ActiveCommodityObjective { Id = "a", RequiredValue = 3, CommodityKey = "g" }, "92 EA 30 09 08 03 12 01 61 AA 06 01 67 08 03 12 01 61" },

        {
            new ClientActionsRequest { ClientActions = [new PlayerXpMigrateAction { Id = "x1", Timestamp = 1000, SecondsSinceSessionStart = 2.5f }] },
            "0A 1C 9A EA 30 0C 0A 02 78 31 10 E8 07 1D 00 00 20 40 0A 02 78 31 10 E8 07 1D 00 00 20 40"
        },

        // Schedules, generators and loot
        { new ScheduledDatesDto { Schedule = [new FixedScheduledDate { EndDate = DateTime.UnixEpoch }] }, "0A 04 8A EA 30 00" },
        { new ScheduledDatesDto { Schedule = [new UnknownScheduledDate(), new PeriodicScheduledDate { Period = TimeSpan.FromDays(1) }] },
            "0A 04 82 EA 30 00 0A 04 92 EA 30 00" },
        { new PassiveResourceGenerator { Interval = TimeSpan.FromDays(1) }, "0A 02 08 02 12 00" },
        {
            new LinearCommodityResourceGenerator { Interval = TimeSpan.FromDays(1), CommodityKey = "gem", Rate = 1.5m },
            "8A EA 30 13 0A 02 08 02 12 00 AA 06 03 67 65 6D B2 06 04 08 0F 18 02 0A 02 08 02 12 00"
        },
        { new LootResult { Loot = [gems] }, "0A 0F 0A 0D 8A EA 30 09 CA 0C 03 67 65 6D D0 0C 05" },
        { new LootResult { Loot = [null!] }, "0A 00" },
        { new LootResult<CommodityLoot> { Loot = [gems] }, "0A 0D 8A EA 30 09 CA 0C 03 67 65 6D D0 0C 05" },
        { new LootGeneratorDto { Generator = new UnknownLootGenerator() }, "0A 06 0A 04 92 A9 31 00" },
        { new MultiItemLootTable { Entries = [new() { Chance = 0.25m }] }, "CA A8 31 09 CA 0C 06 12 04 08 19 18 04" },
        {
            new FixedRepeatedLootGenerator { Times = 3, Entry = new SingleItemLootTable { Entries = [new() { Item = gems, Weight = 1 }] } },
            "8A A9 31 1E CA 0C 18 C2 A8 31 14 CA 0C 11 0A 0D 8A EA 30 09 CA 0C 03 67 65 6D D0 0C 05 10 01 D0 0C 03"
        },

        // Entries of maps leave out what is null, and nothing else
        { new AchievementUpdateRequest { Progress = new() { [7] = 0 } }, "0A 04 08 07 10 00" },
        { new PurchaseCountsDto { UserStoreListingPurchaseCounts = new() { ["a"] = 3 }, AllTimeExternalPurchaseCounts = new() { ["a"] = 0 } },
            "0A 05 0A 01 61 10 03 12 05 0A 01 61 10 00" },
        { new GetSeedPackBoxRarityProbabilityResponse { RarityProbabilities = new() { [0] = 0 } }, "0A 0B 08 00 11 00 00 00 00 00 00 00 00" },
        {
            new PushOptInCacheModel
            {
                MazeRecordDictionary = new() { ["a"] = null!, ["b"] = new() },
                PopupShownDictionary = new() { [PushOptInPromptType.Rivalries] = 0 },
                FirstTimeTriggeredDictionary = new() { [PushOptInPromptType.Rivalries] = DateTime.UnixEpoch },
                DictionaryForPlayedTreeClimbSeasons = new() { ["c"] = false },
            },
            "0A 03 0A 01 61 0A 09 0A 01 62 12 04 08 00 10 00 12 04 08 00 10 00 1A 04 08 00 12 00 "
            + "20 00 28 00 30 00 38 00 4A 04 08 01 10 0F 5A 05 0A 01 63 10 00"
        },
        { new VerrowClubInventoryResponse { Inventories = new() { [12] = [5, 9], [13] = null } }, "0A 06 08 0C 10 05 10 09 0A 02 08 0D" },
        { new GetUserFlagResponse { UserFlags = new() { ["a"] = null!, ["b"] = new() { ["c"] = null! } } }, "0A 03 0A 01 61 0A 08 0A 01 62 12 03 0A 01 63" },

        // Competitions and matches
        { new LeaderboardUserInfoEntry(), "08 00 10 00 20 00 30 00" },
        { new TournamentInviteRequest { UserIds = [5, 7] }, "08 05 08 07" },
        { new TournamentSeasonPlayerDto(), "08 00 10 00 19 00 00 00 00 00 00 00 00 20 00" },
        { new CommunityEventRewardInfoModel(), "22 00" },
        { new CommunityTierModel { DonationAmount = 2.5 }, "08 00 21 00 00 00 00 00 00 04 40" },
        { new PushOptInMazeRecord(), "08 00 10 00" },
        { new PushOptInCacheModel { PopupShownDictionary = new() { [PushOptInPromptType.TreeClimb] = 3 } },
            "12 04 08 04 10 03 20 00 28 00 30 00 38 00 4A 04 08 01 10 0F" },
        { new EndGameRewardContext(), "08 32 10 00 18 01 22 0E 44 69 61 6D 6F 6E 64 51 75 61 62 62 6C 65 28 0A 30 00 40 00 58 00" },

        // Events, achievements, channels and features
        { ClientEffect.Shine, "08 01" },
        { new ServerEvent(), "08 00" },
        { new PlayerXpServerConfig(), "08 00 10 00 18 00" },
        { new PlayerXpLevelManifestResponse<PlayerXpLevelDto> { Levels = new() { [1] = new() { Level = 1 } } }, "0A 08 08 01 12 04 08 01 10 00" },
        { new LevelUpEvent { CurrentLevel = 3, UserId = 42 }, "08 03 10 2A" },
        { new XpChangedEvent { CurrentXP = 1500, UserId = 42 }, "08 DC 0B 10 2A" },
        { new Achievement(), "08 00 20 00 28 00 30 00 38 00 48 00 50 00 58 00 90 01 00" },
        { new AchievementCompleteRequest { Ids = [1, 2] }, "08 01 08 02" },
        { new AchievementUpdateRequest { Progress = new() { [7] = 3 } }, "0A 04 08 07 10 03" },
        { new UserAchievementsV4Dto(), "08 00 10 00 30 00 38 00 40 00 48 00" },
        { new AchievementGetResponse(), "20 00 40 00" },
        { new PusherMultiAuthRequest { ChannelNames = ["a", null!, "b"], SocketId = "1.2" }, "0A 01 61 0A 01 62 12 03 31 2E 32" },
        { new PusherMultiAuthResponse { Channels = [null!, new() { Channel = "c", IsSuccess = true }] }, "0A 05 12 01 63 20 01" },
        { new FeatureManifestResponse { Manifest = ["a", "b"] }, "0A 01 61 0A 01 62" },
        { new ClientVersion(1, 2, 3), "08 01 10 02 18 03" },
        { new BlobStoreResponse { Key = "k", Value = "v", Version = 3 }, "0A 01 6B 12 01 76 18 03" },
        { new BlobStorePutRequest { CurrentUtcDateTime = DateTime.UnixEpoch, Value = "x", Version = 0 }, "0A 00 AA 06 01 78 B0 06 00" },

        // Players
        { new LeaderboardEntry<UserInfo> { Rank = 3 }, "10 03" },
        { new LeaderboardEntry<UserInfo> { Rank = 3, DisplayRank = 0 }, "10 03 18 00" },
        { new BlockListIdsResponse { Ids = [5, 7] }, "08 05 08 07" },

        // The game's own
        { new SubmitVoteDto { EntryIdA = "a", EntryIdB = "b", Vote = 1 }, "0A 01 61 12 01 62 18 01" },
        { new GetUserFlagResponse { UserFlags = new() { ["nuf"] = new() { ["k"] = "v" } } }, "0A 0D 0A 03 6E 75 66 12 06 0A 01 6B 12 01 76" },
        { new GetSeedPackBoxRarityProbabilityResponse { RarityProbabilities = new() { [3] = 12.5 } }, "0A 0B 08 03 11 00 00 00 00 00 00 29 40" },
        { new GiftingWheelStatusResponse(), "18 00 20 00" },
        { new WheelSpinResult(), "08 00" },
        { new InviteRequest(), "08 00 10 00" },
        { new SubmitEntryRequest { EventId = "12", EventTable = "t", Items = ["2_7"], CreditUsedItems = true, BorrowingUserIds = [5] },
            "0A 02 31 32 12 01 74 1A 03 32 5F 37 20 00 28 01 40 05" },
        { new UnreadInvitesCountResponse(), "08 00 10 00" },
        { new EndlessOfferClaimRequest { EndlessOfferId = 3, TrackId = 1 }, "08 03 10 01 18 00" },
        { new LumbrelSpawnerDto(), "08 00 18 00" },
        { new LumbrelItemInventoryResponse { OwnedDecorations = new() { ["a"] = 5 } }, "0A 05 0A 01 61 10 05" },
        { new AnalyticsItemDto(), "20 00 28 00" },
        { new StoreBuyRequest { CommodityIds = ["a", null!, "b"] }, "0A 01 61 0A 01 62" },
        { new UserDecorationDto { Key = "2_7", Quantity = 3 }, "0A 03 32 5F 37 10 03" },
    };

    [Theory, MemberData(nameof(Examples))]
    public void A_message_has_these_bytes_and_reads_back(object message, string bytes)
    {
        Assert.Equal(bytes, Hex(serializer.Serialize(message)));
        Assert.Equal(bytes, Rewritten(bytes, message.GetType()));
    }

    /// Other writers may pack, split, repeat and reorder fields, or know more of them than this version.
    [Theory]
    [InlineData("0A 02 05 07", "08 05 08 07", typeof(BlockListIdsResponse))]
    [InlineData("08 05 10 63 08 07", "08 05 08 07", typeof(BlockListIdsResponse))]
    [InlineData("0A 02 08 07 0A 02 10 03", "0A 04 08 07 10 00 0A 04 08 00 10 03", typeof(AchievementUpdateRequest))]
    [InlineData("0A 06 08 0C 12 02 05 09", "0A 06 08 0C 10 05 10 09", typeof(VerrowClubInventoryResponse))]
    [InlineData("0A 01 61 0A 01 61", "0A 01 61", typeof(FeatureManifestResponse))]
    [InlineData("1A 03 01 80 01", "10 00 18 01 18 80 01", typeof(BatchedRequest))]
    [InlineData("10 02", "10 01", typeof(Response))]
    [InlineData("", "10 01", typeof(Response))]
    [InlineData("10 63", "10 63", typeof(BatchedRequest))]
    [InlineData("10 01 AA 06 05 0A 03 61 62 63 B2 06 01 76", "10 01", typeof(Response))]
    [InlineData("0A 02 08 05 0A 02 10 07", "0A 04 08 05 10 07 10 01", typeof(Response))]
    [InlineData("08 05 10 07 A2 06 02 08 09", "A2 06 02 08 09 08 05 10 07", typeof(Error))]
    [InlineData("08 05 59 01 02 03 04 05 06 07 08 65 01 02 03 04 6A 01 61 10 07", "08 05 10 07", typeof(Error))]
    [InlineData("82 EB 30 02 08 01 0A 02 70 31", "82 EA 30 04 0A 02 70 31 0A 02 70 31", typeof(Prerequisite))]
    [InlineData("0A 06 82 EB 30 02 08 01 0A 04 B2 EA 30 00 10 01", "0A 04 82 EA 30 00 0A 04 B2 EA 30 00 10 01", typeof(StoreListingSkuTriggerDto))]
    public void Foreign_forms_read_like_our_own(string foreign, string own, Type type) => Assert.Equal(own, Rewritten(foreign, type));

    [Fact]
    public void A_moment_keeps_its_clock_reading_and_takes_the_kind_it_comes_with()
    {
        var noon = new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Local);
        var read = serializer.Deserialize<HeartbeatResponse>(serializer.Serialize(new HeartbeatResponse { Time = noon })).Time;
        Assert.Equal((noon, DateTimeKind.Unspecified), (read, read.Kind));
        Assert.Equal(DateTimeKind.Utc, serializer.Deserialize<HeartbeatResponse>([0x0A, 0x02, 0x18, 0x01]).Time.Kind);
    }

    [Fact]
    public void A_class_that_the_wire_does_not_know_is_never_sent_as_its_base()
    {
        var error = Assert.Throws<InvalidOperationException>(() => serializer.Serialize(Response.Failure(new Undeclared())));
        Assert.Contains($"Unexpected sub-type: {typeof(Undeclared).FullName}", error.Message);
    }

    static string Rewritten(string bytes, Type type) =>
        Hex(serializer.Serialize(serializer.Deserialize(Convert.FromHexString(bytes.Replace(" ", "")), type)));

    static string Hex(byte[] bytes) => BitConverter.ToString(bytes).Replace('-', ' ');

    [ProtoContract]
    class Undeclared : Error;
}
