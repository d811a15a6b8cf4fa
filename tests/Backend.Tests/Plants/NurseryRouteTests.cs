using System.Globalization;
using Hollyrest.Backend.Content;
using Kinloft.Common;
using Kinloft.Common.SocialInvites;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;
using Verrow.Common.Runtime.Nurture;
using Verrow.Common.SocialInvites;
using HttpMethod = System.Net.Http.HttpMethod;

public class NurseryRouteTests : ServerTest
{
    const string Route = "nurture/v3", Water = "1_7", Cans = "1_13", Diamonds = "1_1", Sprouts = "1_8", Daisy = "6_1001", Poppy = "6_1002";
    static readonly Seed daisy = Seed.Find(1001)!, orchid = Seed.Find(1024)!;

    static Response<GrowResponse> Start(Device player, Seed seed) => player.Post<GrowResponse>($"{Route}/start", new GrowRequest { NurtureId = seed.Id });
    static Response<GrowResponse> Grow(Device player, string? guid) => player.Post<GrowResponse>($"{Route}/grow", new GrowRequest { Guid = guid });
    static NurtureStatusResponse Status(Device player) => player.Get<NurtureStatusResponse>($"{Route}/status").Data!;

    /// Plants a seed, fills up the water, and returns the plant's guid.
    string Plant(Device player, Seed seed)
    {
        Server.Controls.Give(player.PlayerId, seed.PackKey, 1);
        Server.Controls.Give(player.PlayerId, Water, 12);
        return Start(player, seed).Data!.Progress!.Guid!;
    }

    void GrowWhole(Device player, Seed seed)
    {
        string guid = Plant(player, seed);
        for (int stage = 1; stage < 5; stage++)
        {
            Server.Controls.Give(player.PlayerId, Water, 12);
            Assert.Null(Grow(player, guid).Error);
        }
    }

    static void Refused(Error expected, Response answer) => Assert.Equal(expected.Code, answer.Error?.Code);

    [Fact]
    public void A_plant_grows_from_its_pack_to_a_thing_for_gardens()
    {
        var guest = NewGuest();
        Refused(Errors.Economy.InsufficientFunds, Start(guest, daisy));

        string guid = Plant(guest, daisy);
        Assert.Equal((0, 11), (guest.Balance(Daisy), guest.Balance(Water)));
        Assert.Equal(guid, Assert.Single(Status(guest).NurtureInProgress!).Guid);
        // A player's first plant needs less water than any other: 1, 1, 2 and 2.
        for (int stage = 1; stage < 5; stage++) Assert.Equal(stage, Grow(guest, guid).Data!.Progress!.StageIndex);

        Assert.Equal((5, 5), (guest.Balance(Water), guest.Balance($"2_{daisy.Item.Id}")));
        Refused(VerrowErrors.Nurture.NurtureIsComplete, Grow(guest, guid));
        var status = Status(guest);
        Assert.Empty(status.NurtureInProgress ?? []);
        Assert.True(Assert.Single(status.NurtureCompleted!).IsCompleted);
        Assert.Equal(1, status.NurtureCollectionProgress![0].Progress);
    }

    [Fact]
    public void Water_for_one_stage_grows_one_however_often_it_is_asked_for()
    {
        var guest = NewGuest();
        GrowWhole(guest, daisy);
        string guid = Plant(guest, orchid);
        Server.Controls.Give(guest.PlayerId, Water, 4 - guest.Balance(Water));

        var answers = Enumerable.Range(0, 8).AsParallel().WithDegreeOfParallelism(8).Select(_ => Grow(guest, guid)).ToList();

        Assert.Single(answers, static answer => answer.IsSuccess);
        Assert.Equal((0, 1), (guest.Balance(Water), Status(guest).NurtureInProgress![0].StageIndex));
    }

    [Fact]
    public void One_plant_grows_at_a_time()
    {
        var guest = NewGuest();
        Plant(guest, daisy);
        Server.Controls.Give(guest.PlayerId, Poppy, 1);
        Refused(VerrowErrors.Nurture.NurtureInProgress, Start(guest, Seed.Find(1002)!));
        Assert.Equal(1, guest.Balance(Poppy));
    }

    [Fact]
    public void A_plant_that_the_content_has_lost_is_in_nobodys_way()
    {
        var guest = NewGuest();
        string guid = Plant(guest, daisy);
        Server.Data.Run($"UPDATE Plantings SET Seed = 999 WHERE Guid = {guid}");

        Refused(VerrowErrors.Nurture.NurtureNotActive, Grow(guest, guid));
        Assert.NotEqual(guid, Plant(guest, orchid));
    }

    [Fact]
    public void Cans_give_what_a_stage_lacks_and_none_is_wasted()
    {
        var guest = NewGuest();
        GrowWhole(guest, daisy);
        string guid = Plant(guest, orchid);
        Server.Controls.Give(guest.PlayerId, Cans, 2);
        var request = new BuyWaterCanRequest { NurtureGuid = guid };

        Server.Controls.Give(guest.PlayerId, Water, 12);
        Refused(VerrowErrors.Nurture.UnableToConsumeWater, guest.Post<BuyWaterCanResponse>($"{Route}/watering-can/consume", request));
        Server.Controls.Give(guest.PlayerId, Water, -12);
        Assert.Null(guest.Post<BuyWaterCanResponse>($"{Route}/watering-can/consume", request).Error);
        Assert.Equal((6, 0, 2), (guest.Balance(Water), guest.Balance(Cans), Status(guest).NurtureInProgress![0].WateringCansUsed));
    }

    [Fact]
    public void Whoever_asks_for_a_cans_water_again_has_it_once_also_when_the_barrel_is_full_of_it()
    {
        var guest = NewGuest();
        GrowWhole(guest, daisy);
        string guid = Plant(guest, orchid);
        Server.Controls.Give(guest.PlayerId, Cans, 2);
        Server.Controls.Give(guest.PlayerId, Water, 9 - guest.Balance(Water));
        var request = new BuyWaterCanRequest { NurtureGuid = guid, TransactionId = "first" };
        for (int i = 0; i < 2; i++) Assert.Null(guest.Post<BuyWaterCanResponse>($"{Route}/watering-can/consume", request).Error);
        Assert.Equal((12, 1, 1), (guest.Balance(Water), guest.Balance(Cans), Status(guest).NurtureInProgress![0].WateringCansUsed));
    }

    /// Grace period: a purchase shortly after the end of the sale still costs what the button showed.
    [Theory]
    [InlineData("2027-01-19T23:59:00Z", false, 1500)]
    [InlineData("2027-01-20T00:01:00Z", true, 1125)]
    [InlineData("2027-01-23T00:01:00Z", false, 1125)]
    [InlineData("2027-01-23T00:10:00Z", false, 1500)]
    public void For_three_days_cans_cost_what_the_game_says(string time, bool isAnnounced, int price)
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, Diamonds, 2000);
        Server.Clock.Now = DateTime.Parse(time, CultureInfo.InvariantCulture);
        var settings = guest.Get<SettingGetResponse>("config").Data!.Settings!;
        long now = new DateTimeOffset(Server.Clock.Now).ToUnixTimeSeconds();
        Assert.Equal(isAnnounced, long.Parse(settings["watering_can_sale_start"]) < now && now < long.Parse(settings["watering_can_sale_end"]));

        long diamonds = guest.Balance(Diamonds);
        Assert.Null(guest.Post<BuyWaterCanResponse>($"{Route}/watering-can/buy", new BuyWaterCanRequest()).Error);
        Assert.Equal((1, price), (guest.Balance(Cans), diamonds - guest.Balance(Diamonds)));
    }

    [Fact]
    public void A_box_whose_answer_was_lost_is_opened_once_and_holds_the_same_packs()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, "7_1007", 2);
        var open = guest.Sign(HttpMethod.Post, $"{Route}/seedpackbox/open", new OpenSeedPackBoxRequest { SeedPackBoxId = 1007 });

        var packs = Enumerable.Range(0, 6).AsParallel().WithDegreeOfParallelism(6)
            .Select(_ => string.Join(' ', Device.Read<Response<OpenSeedPackBoxResponse>>(guest.Send(open)).Data!.Nurtures!.Select(static plant => plant.Id)))
            .ToHashSet();

        Assert.Equal(5, Assert.Single(packs).Split(' ').Length);
        Assert.Equal((1, 5), (guest.Balance("7_1007"), Seed.All.Sum(seed => guest.Balance(seed.PackKey))));
    }

    [Fact]
    public void Whoever_asks_for_a_box_again_hears_what_was_in_it_and_keeps_the_next_one()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, "7_1007", 2);

        Assert.Equal(Open("first"), Open("first"));
        Assert.Equal((1, 5), (guest.Balance("7_1007"), Seed.All.Sum(seed => guest.Balance(seed.PackKey))));
        Open("second");
        Assert.Equal(10, Seed.All.Sum(seed => guest.Balance(seed.PackKey)));

        int[] Open(string transaction) =>
        [
            .. guest.Post<OpenSeedPackBoxResponse>(
                $"{Route}/seedpackbox/open", new OpenSeedPackBoxRequest { SeedPackBoxId = 1007, TransactionId = transaction })
                .Data!.Nurtures!.Select(static plant => plant.Id).Order(),
        ];
    }

    [Fact]
    public void Packs_of_a_grown_plant_are_traded_for_a_box_as_long_as_they_are_there()
    {
        var guest = NewGuest();
        var trade = new NurtureExchangeRequest { NurtureId = daisy.Id, SeedPackBoxId = SeedBox.Gardener.Id };
        Server.Controls.Give(guest.PlayerId, Daisy, 6);
        Refused(VerrowErrors.NurtureCommodity.UnableToConsumeNurture, guest.Post<OpenSeedPackBoxResponse>($"{Route}/exchange", trade));
        GrowWhole(guest, daisy);

        Assert.Equal(3, guest.Post<OpenSeedPackBoxResponse>($"{Route}/exchange", trade).Data!.Nurtures!.Count);
        // Too few packs are left for a second exchange, as when they were used on another device.
        Refused(Errors.Economy.InsufficientFunds, guest.Post<OpenSeedPackBoxResponse>($"{Route}/exchange", trade));
        Assert.Equal(3, guest.Get<GetAvailableSeedPackBoxesForExchangeResponse>($"{Route}/seedpackbox/available").Data!.SeedPackBoxes!.Count);
    }

    /// The game shows prices from the settings, so the server must charge the same.
    [Fact]
    public void Planting_cans_and_trades_cost_what_is_set()
    {
        var guest = NewGuest();
        GrowWhole(guest, daisy);
        foreach (var (setting, value) in ((string, string)[])
            [("watering_can_water", "4"), ("diamond_to_water_ratio", "100"), ("nurture_initial_stage_cost", "2"), ("trade_in_min_seeds", "3")])
            Server.Controls.SetSetting(setting, value);
        Server.Controls.SetSetting("watering_can_sale_enabled", "False");
        Server.Controls.Give(guest.PlayerId, Diamonds, 400);
        Server.Controls.Give(guest.PlayerId, Water, 12);
        string guid = Plant(guest, orchid);
        Assert.Equal(10, guest.Balance(Water));

        Server.Controls.Give(guest.PlayerId, Water, -10);
        long diamonds = guest.Balance(Diamonds);
        var can = new BuyWaterCanRequest { NurtureGuid = guid };
        foreach (string step in (string[])["buy", "consume"]) Assert.Null(guest.Post<BuyWaterCanResponse>($"{Route}/watering-can/{step}", can).Error);
        Assert.Equal((400, 4), (diamonds - guest.Balance(Diamonds), guest.Balance(Water)));

        Server.Controls.Give(guest.PlayerId, Daisy, 3 - guest.Balance(Daisy));
        var trade = new NurtureExchangeRequest { NurtureId = daisy.Id, SeedPackBoxId = SeedBox.Gardener.Id };
        Assert.Null(guest.Post<OpenSeedPackBoxResponse>($"{Route}/exchange", trade).Error);
    }

    [Fact]
    public void A_regions_prize_is_given_once()
    {
        var guest = NewGuest();
        var claim = new NurtureClaimCollectionRequest { CollectionId = 1 };
        foreach (var seed in Region.Meadow.Seeds)
        {
            Refused(
                VerrowErrors.NurtureCollection.NurtureCollectionNotReadyToClaim,
                guest.Post<NurtureClaimCollectionResponse>($"{Route}/collection/claim", claim));
            GrowWhole(guest, seed);
        }
        long before = guest.Balance(Diamonds);

        Assert.True(guest.Post<NurtureClaimCollectionResponse>($"{Route}/collection/claim", claim).Data!.NurtureCollectionProgress!.PrizeCollected);
        Refused(
            VerrowErrors.NurtureCollection.NurtureCollectionNotReadyToClaim, guest.Post<NurtureClaimCollectionResponse>($"{Route}/collection/claim", claim));
        Assert.Equal(before + 500, guest.Balance(Diamonds));
    }

    [Fact]
    public void A_boost_lets_a_plant_begin_as_a_sprout()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, Daisy, 1);
        var answer = guest.Post<GrowResponse>($"{Route}/collection/open", new OpenSeedFromCollectionRequest { NurtureCollectionId = 1, UseSproutBoost = true });
        Assert.Equal((2, 0), (answer.Data!.Progress!.StageIndex, guest.Balance("1_9")));
        Refused(VerrowErrors.NurtureCommodity.UserCantAfford,
            guest.Post<GrowResponse>($"{Route}/collection/open", new OpenSeedFromCollectionRequest { NurtureCollectionId = 2 }));
    }

    [Fact]
    public void A_boost_turns_a_pack_to_spare_into_a_plant_that_the_player_lacks()
    {
        const string Boost = "1_10";
        var guest = NewGuest();
        GrowWhole(guest, daisy);
        Server.Controls.Give(guest.PlayerId, Boost, 2);
        Server.Controls.Give(guest.PlayerId, Poppy, 1);
        Refused(VerrowErrors.NurtureCommodity.UserCantAfford, Open());
        Server.Controls.Give(guest.PlayerId, Daisy, 1);

        var planted = Open().Data!.Progress!;
        Assert.True(planted.GuaranteeNewBoostEnabled);
        Assert.Equal((Region.Meadow, false), (Seed.Find(planted.Id)!.Region, planted.Id is 1001 or 1002));
        Assert.Equal((0, 1, 1), (guest.Balance(Daisy), guest.Balance(Poppy), guest.Balance(Boost)));

        while (Grow(guest, planted.Guid).Error is null) Server.Controls.Give(guest.PlayerId, Water, 12);
        foreach (var seed in Region.Meadow.Seeds) Server.Controls.Give(guest.PlayerId, seed.PackKey, 2);
        Refused(VerrowErrors.SeedPackBox.NoAvailableNurtureIdForGuaranteeNewSeedPack, Open());
        Assert.Equal((2, 1), (guest.Balance(Daisy), guest.Balance(Boost)));

        Response<GrowResponse> Open() => guest.Post<GrowResponse>(
            $"{Route}/collection/open", new OpenSeedFromCollectionRequest { NurtureCollectionId = 1, UseGuaranteeNewBoost = true });
    }

    [Fact]
    public void Whoever_has_found_every_plant_is_promised_no_new_one_for_his_packs()
    {
        var guest = NewGuest();
        Assert.Contains(Boxes(), static box => box.HasNewPlant);
        foreach (var seed in Seed.All) Server.Controls.Give(guest.PlayerId, seed.PackKey, 1);
        Assert.Equal(3, Boxes().Count(static box => !box.HasNewPlant));

        IEnumerable<SeedBox> Boxes() => guest.Get<GetAvailableSeedPackBoxesForExchangeResponse>($"{Route}/seedpackbox/available").Data!.SeedPackBoxes!
            .Select(static box => SeedBox.Find(box.Id)!);
    }

    [Fact]
    public void A_friends_sprout_goes_on_growing_and_brings_the_friend_water()
    {
        Device giver = NewGuest(), friend = NewGuest();
        string guid = Plant(giver, daisy);
        Grow(giver, guid);
        Assert.Equal($"{daisy.Id}", Grow(giver, guid).Data!.Sprout!.Id);
        giver.Post<SocialInviteResponse>("verrow-social-invites/v2/link", new VerrowSocialInviteLinkRequest
        {
            RewardContext = SocialInviteRewardContexts.Sprout, RewardId = $"{daisy.Id}",
        });
        // A sprout that was given away can't be offered a second time.
        Assert.Null(Status(giver).Sprout);
        Server.Controls.Give(giver.PlayerId, Water, -giver.Balance(Water));

        friend.Post<StringResponse>("verrow-social-invites/start-invite-flow", new Verrow.Common.SocialInvites.StartInviteFlowRequest
        {
            InviterUserId = giver.PlayerId,
            RewardId = $"{daisy.Id}",
        });

        var gift = Assert.Single(Status(friend).NurtureInProgress!);
        Assert.Equal((daisy.Id, 2, true), (gift.Id, gift.StageIndex, gift.GiftedBySproutShare));
        Assert.Equal(1, giver.Balance(Sprouts));
        Assert.Equal(friend.PlayerId, giver.Post<SproutClaimResponse>($"{Route}/sprout/claim", null).Data!.Profile!.Id);
        Assert.Equal((0, 12), (giver.Balance(Sprouts), giver.Balance(Water)));
        Assert.NotNull(giver.Post<SproutClaimResponse>($"{Route}/sprout/claim", null).Error);
    }

    /// One neighbour a day follows the invitations. The sprout must reach that neighbour although an ordinary link was sent before it.
    [Fact]
    public void A_sprout_given_away_finds_a_home_with_the_neighbour_who_comes()
    {
        var giver = NewGuest();
        foreach (string context in (string[])[SocialInviteRewardContexts.DefaultNoOtp, SocialInviteRewardContexts.Sprout])
            giver.Post<SocialInviteResponse>("verrow-social-invites/v2/link", new VerrowSocialInviteLinkRequest
            {
                RewardContext = context, RewardId = $"{daisy.Id}",
            });
        Server.Clock.Offset += TimeSpan.FromHours(25);
        while (Server.NeighbourScheduler.RunNextAction(giver.PlayerId)) { }
        Assert.Equal(1, giver.Balance(Sprouts));
        Server.Controls.Give(giver.PlayerId, Water, -giver.Balance(Water));
        Assert.InRange(giver.Post<SproutClaimResponse>($"{Route}/sprout/claim", null).Data!.Profile!.Id, 1_000_000, int.MaxValue);
        Assert.Equal(12, giver.Balance(Water));
    }
}
