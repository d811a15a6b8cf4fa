using Aldervane.Torvane;
using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;
using Verrow.Common.Constants;
using Region = Hollyrest.Backend.Content.Region;

public partial class NurseryPlayTests : PlayingTest
{
    const int Daisy = 1001, DaisyItem = 1006, Rarest = 1024;

    static NurtureManager Nursery => Engine.Get<NurtureManager>()!;
    static int Water => Inventory.GetCount(Table.Currency, Currency.Water);

    static string Plant()
    {
        Complete(Nursery.TryStartNurture(Daisy));
        return Assert.Single(Nursery.GetInProgressGuids());
    }

    static string PlantAndGrowAllButTheLastStage()
    {
        string guid = Plant();
        while (!Nursery.GetNurtureData(guid)!.NextStageIsLastStage)
        {
            int stage = Nursery.GetNurtureData(guid)!.StageIndex;
            EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(guid));
            Until(() => Nursery.GetNurtureData(guid)!.StageIndex > stage);
            Frames(30);
        }
        return guid;
    }

    [Fact]
    public void A_plant_comes_out_of_its_box_and_grows_until_it_is_a_thing_for_gardens()
    {
        Own("7_1001", 1);
        Assert.True(Complete(Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes()));
        Assert.Equal((0, 1L), (Inventory.GetCount(Table.SeedPackBox, 1001), NurtureUtils.GetNurturesInInventoryCount()));
        // Tutorials about planting wait for this flag.
        Assert.True(NUFManager.GetFlag("hasOpenedMyNursery", false));
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());

        Own("6_1001", 1);
        string guid = Plant();
        Assert.Equal("NurtureProgressPopup", Canvas.TopPopup!.Name);
        for (int stage = 1; stage < 5; stage++)
        {
            int water = Water, cost = NurtureUtils.GetGrowCost(Nursery.GetNurtureData(guid)!);
            // The second tap comes before the response, and must not grow the plant twice.
            for (int tap = 0; tap < 2; tap++) EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(guid));
            Until(() => Nursery.GetNurtureData(guid)!.StageIndex == stage);
            Frames(30);
            Assert.Equal((stage, water - cost), (Nursery.GetNurtureData(guid)!.StageIndex, Water));
        }

        Assert.True(NurtureUtils.IsItemUnlockWithNurture(DaisyItem));
        Assert.Equal((0, 1, 5), (Nursery.InProgressCount, Nursery.CompletedCount, Inventory.GetCount(Table.Item, DaisyItem)));
        Assert.Equal(1, Nursery.GetCollectionData(1).Progress);
    }

    /// A neighbour accepts the shared sprout within a day.
    [Fact]
    public void Whose_sprout_has_found_a_home_hears_of_it_on_the_way_back_to_the_gardens()
    {
        Answer(InviteServices.GetInviteLink(SocialInviteRewardContexts.Sprout, $"{Daisy}", null));
        Server.Clock.Offset += TimeSpan.FromHours(25);
        while (Server.NeighbourScheduler.RunNextAction(AuthServices.UserId)) { }
        Canvas.ClearPopupStack();
        Show<NurseryScreen>();
        // The reward is water, so the game doesn't claim it while the supply is full.
        Complete(Nursery.TryClaimSproutToken());
        Own($"1_{Currency.Water}", -5);
        Canvas.Transition<ChallengeFeedScreen>();
        Until(static () => Canvas.IsTopPopup<SuccessSproutInvitePopup>());
        Tap("Claim");
        Until(static () => Water == 12);
    }

    [Fact]
    public void Water_for_a_sprout_is_in_the_purse_also_when_the_answer_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "sprout/claim", once: true);
        Own($"1_{Currency.Water}", -Water);
        Own($"1_{Currency.SproutToken}", 1);
        Complete(Nursery.TryClaimSproutToken());
        Until(static () => (Water, Inventory.GetCount(Table.Currency, Currency.SproutToken)) == (12, 0));
        TakeErrors();
    }

    [Fact]
    public void Water_that_comes_back_shows_while_the_player_waits_for_it()
    {
        Own($"1_{Currency.Water}", 2 - Water);
        Show<NurseryScreen>();
        Frames(60);
        Assert.Equal(2, Water);
        Loop.UtcNow += TimeSpan.FromMinutes(31);
        Until(static () => Water == 3);
    }

    [Fact]
    public void The_nursery_calls_once_there_is_a_seed_for_the_water()
    {
        ReachLevel(4);
        End();
        Begin();
        foreach (var seeds in ((int[])[Table.Nurture, Table.SeedPackBox]).SelectMany(Inventory.GetOwnedLineItems).ToList()) Own(seeds.Key, -seeds.c);
        Frames(10);
        Assert.Equal((true, false), (NurtureUtils.CanGrowOrStartNurture(), IsCalling()));
        Own("6_1001", 1);
        Until(IsCalling);

        static bool IsCalling() => Scene.All<NurseryBadge>().Single().Get<SelectorTab>() is { Badge.Object.IsActive: true };
    }

    [Fact]
    public void Whoever_has_water_but_no_seed_comes_back_to_the_tab_that_he_left()
    {
        ReachLevel(4);
        End();
        Begin();
        foreach (var seeds in ((int[])[Table.Nurture, Table.SeedPackBox]).SelectMany(Inventory.GetOwnedLineItems).ToList()) Own(seeds.Key, -seeds.c);
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Tap(StringConstants.AllItems);
        Assert.False(IsLedToPlants());
        Own("6_1001", 1);
        Assert.True(IsLedToPlants());
        Assert.True(Canvas.TopScreen!.Below<Selector>()!.Tabs[NurseryScreen.MyNurseryTabIndex] is { Badge: { Count: 1, Object.IsActive: true } });

        static bool IsLedToPlants()
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ChallengeFeedScreen));
            EventManager.Invoke(InputEvent.OnFooterPressed, nameof(NurseryScreen));
            return Canvas.TopScreen!.Get<NurseryScreen>()!.IsMyNurseryShown;
        }
    }

    [Fact]
    public void Whoever_follows_a_link_to_his_plants_comes_to_them_also_when_he_was_in_the_shop_before()
    {
        foreach (var seeds in ((int[])[Table.Nurture, Table.SeedPackBox]).SelectMany(Inventory.GetOwnedLineItems).ToList()) Own(seeds.Key, -seeds.c);
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Tap(StringConstants.AllItems);
        EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ChallengeFeedScreen));
        Until(static () => !Canvas.HasOpenOrQueuedPopup);
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + nameof(NurseryScreen));
        Until(static () => Canvas.TopScreen?.Get<NurseryScreen>() is { IsMyNurseryShown: true } nursery
            && nursery.Object.Below<Selector>()!.SelectedIndex == NurseryScreen.MyNurseryTabIndex);
    }

    [Fact]
    public void A_box_whose_answer_is_lost_on_the_way_is_opened_once_and_what_was_in_it_is_there()
    {
        Own("7_1007", 1);
        // The game opens new boxes by itself when it starts.
        using var line = BeginOnBadLine(dropsResponsesOf: "seedpackbox/open", once: true);
        Until(() => PacksOnServer().Count > 0);
        var packs = PacksOnServer();

        Until(() => packs.TrueForAll(static pack => Inventory.GetCount(Table.Nurture, int.Parse(pack[2..])) > 0));
        Assert.Equal(0, Inventory.GetCount(Table.SeedPackBox, 1007));
        Assert.Equal(packs, PacksOnServer());
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_plant_is_seen_to_grow_and_to_stand_there_although_a_film_was_spoiled_on_the_disk(bool isGrowth)
    {
        Own("6_1001", 1);
        var stage = GlobalData.GameData!.NurtureStages[Nursery.GetNurtureData(Daisy)!.GetStageId(0)]!;
        int film = isGrowth ? stage.TransitionVideoId : stage.StageVideoId;
        string file = Path.Combine(Folders.Data, PackageCreator.ConvertAssetToPath(AssetManager.GetPath(film)!));
        AtomicFile.Write(file, "spoiled");
        Engine.Get<AssetManager>()!.ClearCache();

        Plant();

        Until(static () => EffectsLayerController.Controller!.NurtureVideoController!.IsPlayingGrowVideo);
        Assert.NotEqual("spoiled", File.ReadAllText(file));
        Until(static () => !EffectsLayerController.Controller!.NurtureVideoController!.IsPlayingGrowVideo);
        Assert.Contains(Scene.Roots, static root => root.Name == "nursery" && root.AllBelow<MeshRenderer>().Any());
        TakeErrors();
    }

    [Fact]
    public void A_plant_whose_answer_is_lost_on_the_way_is_there_all_the_same()
    {
        Own("6_1001", 1);
        using var line = BeginOnBadLine(dropsResponsesOf: "/start", once: true);
        int told = 0;
        Canvas.Listen(NUFEvent.OnStartNurture, () => told++);
        Complete(Nursery.TryStartNurture(Daisy));

        Assert.Equal((1, 0, 1), (Nursery.InProgressCount, Inventory.GetCount(Table.Nurture, Daisy), told));
        Assert.True(Canvas.HasOpenPopupOfType<NurtureProgressPopup>());
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void What_waits_for_its_turn_while_a_seed_is_planted_is_seen_after_the_plant()
    {
        using var line = BeginOnBadLine();
        Own("6_1001", 1);
        UntilCaughtUp();
        OpenCollection();
        Canvas.QueuePopup<ClubsInfoPopup>();
        line.DelaysResponseOnce = "/start";
        Canvas.ClearPopupStack();
        _ = Nursery.TryStartNurture(Daisy);
        Until(() => line.DelaysResponseOnce is null);
        Frames(60);
        line.LetGo();
        Until(static () => Canvas.TopPopup?.Get<NurtureProgressPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        Until(static () => Canvas.IsTopPopup<ClubsInfoPopup>());
    }

    [Fact]
    public void A_seed_is_planted_once_while_the_game_asks_for_something_itself()
    {
        Own("6_1001", 2);
        var news = Nursery.FetchProgress();
        var planting = Nursery.TryStartNurture(Daisy);
        Complete(Nursery.TryStartNurture(Daisy));
        Complete(planting);
        Complete(news);

        Assert.Equal((1, 1), (Nursery.InProgressCount, Inventory.GetCount(Table.Nurture, Daisy)));
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void The_first_box_comes_back_until_it_could_be_opened()
    {
        Own("7_1001", 1);
        using var line = BeginOnBadLine();
        Canvas.OpenPopup(nameof(WelcomeSeedPackBoxPopup));
        line.IsDown = true;
        Tap("Open the box");
        Until(static () => Canvas.ErrorPopupCount > 0);
        line.IsDown = false;
        Canvas.CloseErrorPopup();
        Tap("Open the box");
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData(0), InlineData(8)]
    public void The_lesson_plants_one_seed_and_keeps_those_of_further_boxes(double secondsUntilAnswer)
    {
        using var line = BeginOnBadLine();
        Own("7_1001", 2);
        var lesson = new NUFFlow();
        lesson.LoadData(LocalStorage.ParseJsonDictionary("""{"name": "NUFNurturePrimary", "steps": [{"completion": "ItemSelected"}]}"""));
        NUFManager.SetDisableNUF(false);
        Engine.Get<NUFManager>()!.StartFlow(lesson, force: true);
        _ = Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes(force: true);
        (line.DelaysResponseOnce, line.ResponseDelaySeconds) = ("/start", secondsUntilAnswer);
        Tap("Grow");
        // The second box opens above the plant.
        Tap("Claim");
        Until(static () => Canvas.IsTopPopup<NurtureProgressPopup>());
        Assert.Equal((1, 1), (Nursery.InProgressCount, PacksOnServer().Count));
    }

    [Fact]
    public void The_plant_of_the_lesson_leads_to_its_collection_also_when_there_were_further_boxes()
    {
        Own("7_1001", 2);
        Own($"1_{Currency.Water}", 12);
        var lesson = new NUFFlow();
        lesson.LoadData(LocalStorage.ParseJsonDictionary("""{"name": "NUFNurturePrimary", "steps": [{"completion": "ItemSelected"}]}"""));
        NUFManager.SetDisableNUF(false);
        Engine.Get<NUFManager>()!.StartFlow(lesson, force: true);
        _ = Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes(force: true);
        Tap("Grow");
        Tap("Claim");
        for (int stage = 1; stage < 5; stage++)
        {
            Until(static () => Canvas.TopPopup?.Get<NurtureProgressPopup>() is { } plant && plant.CanGrow());
            Tap("Grow");
            Frames(600);
        }
        Until(static () => Canvas.IsTopPopup<NurtureCardUnlockPopup>());
        Tap("Continue");
        Until(static () => Canvas.IsTopPopup<NurtureCollectionPopup>());
    }

    [Fact]
    public void The_lesson_on_the_next_plant_goes_on_only_where_there_are_seeds()
    {
        Own($"6_{Daisy}", 1);
        Complete(Nursery.FetchAvailableNurtureCollections());
        Show<NurseryScreen>();
        NUFManager.SetDisableNUF(false);
        var tutorial = Engine.Get<NUFManager>()!;
        tutorial.StartFlow("NUFNurtureSecondary", force: true);
        int right = Nursery.GetFirstCollectionWithSeedPacks();
        OpenCollection(Nursery.NurtureCollections!.First(one => one.Id != right).Id);
        Assert.Equal("where its seeds are", Step());
        OpenCollection(right);
        Assert.Equal("which one", Step());

        string? Step() => tutorial.FindFlow("NUFNurtureSecondary")?.ActiveStep?.Name;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_in_a_box_is_seen_as_soon_as_there_is_a_line_again(bool isOpened)
    {
        using var line = BeginOnBadLine();
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Own("7_1001", 2);
        if (isOpened) line.DropsResponsesOf = "seedpackbox/open";
        else line.IsDown = true;
        Assert.False(Complete(Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes()));
        Assert.Equal(isOpened ? 1 : 2, Inventory.GetCount(Table.SeedPackBox, 1001));
        (line.DropsResponsesOf, line.IsDown) = (null, false);
        for (int box = 0; box < 2; box++)
        {
            Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
            Tap(StringConstants.Claim);
            Until(static () => !Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        }
        Assert.Equal((0, 2), (Inventory.GetCount(Table.SeedPackBox, 1001), PacksOnServer().Count));
        TakeErrors();
    }

    [Fact]
    public void A_box_that_the_server_fails_to_open_holds_up_no_other()
    {
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        var boxes = Engine.Get<NurtureSeedPackBoxManager>()!;
        Own("7_1001", 1);
        InDatabase(static data =>
            data.Run($"CREATE TRIGGER Jam BEFORE UPDATE ON Balances WHEN NEW.Commodity = '7_1001' BEGIN SELECT RAISE(ABORT, 'jammed'); END"));
        Assert.False(Complete(boxes.TryOpenSeedPackBoxes()));
        Own("7_1002", 1);
        Assert.True(Complete(boxes.TryOpenSeedPackBoxes()));
        Assert.Equal((1, 0), (Inventory.GetCount(Table.SeedPackBox, 1001), Inventory.GetCount(Table.SeedPackBox, 1002)));
        InDatabase(static data => data.Run($"DROP TRIGGER Jam"));
        Until(static () => Inventory.GetCount(Table.SeedPackBox, 1001) == 0);
        TakeErrors();
    }

    List<string> PacksOnServer()
    {
        var packs = InDatabase(static data => data.All(
            $"SELECT Commodity, Quantity FROM Balances WHERE Player = {GlobalData.UserId} AND Commodity LIKE '6_%'",
            static row => (Key: row.GetString(0), Count: row.GetInt32(1))));
        return [.. packs.SelectMany(static pack => Enumerable.Repeat(pack.Key, pack.Count)).Order()];
    }

    [Fact]
    public void A_box_that_is_closed_before_it_has_opened_stays_closed()
    {
        Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([1002, Daisy], 1007, friendId: 0, shouldQueue: false);
        Frames(1);
        Canvas.CloseCurrentPopup();
        double later = Loop.Now + 10;
        Until(() => Loop.Now > later);

        Assert.Equal(0, Canvas.PopupCount);
    }

    void HaveGrown(int plant)
    {
        InDatabase(data => data.Run($"INSERT INTO Plantings (Guid, Player, Seed, Stage) VALUES ({"grown"}, {GlobalData.UserId}, {plant}, {4})"));
        Complete(Nursery.FetchProgress());
        Complete(Nursery.FetchAvailableNurtureCollections());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_first_seed_pack_that_comes_twice_is_explained_before_the_box_goes_on(bool isGrown)
    {
        if (isGrown) HaveGrown(Daisy);
        Own("6_1001", 2);
        Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([1002, Daisy], 1007, friendId: 0, shouldQueue: false);
        Until(static () => Canvas.TopPopup?.AllBelow<SimpleTooltip>().Any(static tooltip => tooltip.IsFullyVisible) == true);
        Assert.Contains(string.Format(StringConstants.Nurture.CanNotExchangeTooltipTitle, 5), PopupText);
        Frames(120);
        Tap(StringConstants.Ok);
        Until(static () => Canvas.TopPopup?.AllBelow<Button>().Any(static button =>
            button.Object.Above<CanvasGroup>() is { Alpha: > 0.99f } && button.Object.Below<Label>()?.Text == StringConstants.Claim) == true);
        Tap(StringConstants.Claim);
        Until(static () => Canvas.TopPopup is null);
    }

    [Fact]
    public void A_boost_is_chosen_on_a_collections_page_and_the_plant_starts_as_a_sprout()
    {
        Own("6_1001", 1);
        Complete(Nursery.Load());
        OpenCollection();
        Tap(Canvas.TopPopup!.Below<NurtureStartGrowFromCollectionLayout>()!.Object.Below<Button>()!);
        Tap(StringConstants.Continue);
        Until(static () => Canvas.IsTopPopup<NurtureGrowPopup>());
        Tap(StringConstants.Nurture.Skip3Steps);
        Tap(StringConstants.Continue);

        Until(static () => Nursery.InProgressCount == 1);
        Assert.Equal((2, 0), (Nursery.GetNurtureData(Nursery.GetInProgressGuids()[0])!.StageIndex, Inventory.GetCount(Table.Currency, Currency.BoostSprout)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boost_turns_a_pack_to_spare_into_a_plant_that_is_missing(bool isAnswerLost)
    {
        using var line = BeginOnBadLine(dropsResponsesOf: isAnswerLost ? "collection/open" : null, once: true);
        HaveGrown(Daisy);
        NUFManager.SaveFlag(Tollmere.SaveKeys.NUFFlags.HasUsedNurtureBoost, true);
        Own("6_1001", 1);
        Own($"1_{Currency.GuaranteeNew}", 1);
        OpenCollection();
        Tap(Canvas.TopPopup!.Below<NurtureStartGrowFromCollectionLayout>()!.Object.Below<Button>()!);
        Until(static () => Canvas.IsTopPopup<NurtureGrowPopup>());
        Tap(StringConstants.Nurture.AlwaysDiscover);
        Tap(StringConstants.Continue);

        Until(static () => Canvas.IsTopPopup<NurtureProgressPopup>());
        var plant = Nursery.GetNurtureData(Assert.Single(Nursery.GetInProgressGuids()))!;
        Assert.NotEqual(Daisy, plant.Id);
        Until(static () => Inventory.GetCount(Table.Currency, Currency.GuaranteeNew) + Inventory.GetCount(Table.Nurture, Daisy) == 0);
        TakeErrors();
    }

    [Fact]
    public void A_boost_is_offered_where_it_can_be_used()
    {
        HaveGrown(Daisy);
        Own($"1_{Currency.BoostSprout}", -Inventory.GetCount(Table.Currency, Currency.BoostSprout));
        Own($"1_{Currency.GuaranteeNew}", 1);
        // The only seeds are of a plant that hasn't been grown yet, so the boost is of no use.
        Own("6_1002", 1);
        OpenCollection();
        string invitation = Loc.Get("Nurture_SurpriseSeed")!;
        Assert.DoesNotContain(invitation, PopupText);
        Own("6_1001", 1);
        Until(() => PopupText.Contains(invitation));
    }

    [Fact]
    public void Whoever_has_seeds_of_all_plants_reads_so_before_any_is_grown()
    {
        foreach (int plant in GlobalData.GameData!.NurtureCollections[1]!.NurtureIds) Server.Controls.Give(GlobalData.UserId, $"6_{plant}", 1);
        Own($"1_{Currency.GuaranteeNew}", 1);
        Canvas.OpenPopup<NurtureGrowPopup>(Nursery.GetCollectionData(1));
        Until(static () => PopupText.Contains(Loc.Get("Nurture_AllPlantsDiscovered")!));
    }

    [Fact]
    public void Whoever_is_missing_only_what_is_too_rare_to_ask_for_is_told_where_to_look_for_it()
    {
        foreach (var plant in GlobalData.GameData!.Nurtures.GetAll().Where(static plant => plant.Id != Rarest))
            Server.Controls.Give(GlobalData.UserId, $"6_{plant.Id}", 1);
        Complete(Engine.Get<UserManager>()!.SyncUser());
        Canvas.PushPopup<NurtureRequestExplanationPopup>();
        Until(static () => PopupText.Contains(Loc.Get("NurtureRequest_TooRare")!));
    }

    [Fact]
    public void A_wish_that_a_boost_fulfils_is_over()
    {
        const int Wished = 1002;
        ReachLevel(4);
        DismissLevelUps();
        HaveGrown(Daisy);
        foreach (int plant in GlobalData.GameData!.NurtureCollections[1]!.NurtureIds)
            if (plant != Wished) Server.Controls.Give(GlobalData.UserId, $"6_{plant}", 1);
        Own($"1_{Currency.GuaranteeNew}", 1);
        var requests = Engine.Get<NurtureGiftingManager>()!;
        Assert.True(Answer(requests.AskForSeedPack(Wished)));
        Nursery.TryOpenCollection(1, useSproutBoost: false, useUniqueBoost: true);
        Until(static () => Nursery.InProgressCount == 1);
        Assert.Equal(Wished, Nursery.GetNurtureData(Assert.Single(Nursery.GetInProgressGuids()))!.Id);
        Until(() => !requests.AskForGiftStatus.IsRequesting);
    }

    [Fact]
    public void Whoever_has_found_every_plant_is_promised_no_new_one()
    {
        const int Discovery = 1008;
        UntilConnected();
        Until(() => Engine.Get<StoreManager>()!.GetStoreFront("SeedPackBoxContext") is not null);
        Assert.Equal((true, true), (IsOffered(), IsPromised()));
        foreach (var plant in GlobalData.GameData!.Nurtures.GetAll()) Server.Controls.Give(GlobalData.UserId, $"6_{plant.Id}", 1);
        Complete(Engine.Get<UserManager>()!.SyncUser());
        Assert.Equal((false, false), (IsOffered(), IsPromised()));

        static bool IsOffered() => Engine.Get<StoreManager>()!.GetStoreFront("SeedPackBoxContext")!.Items.FindAll(StoreUtils.IsVisible)
            .Exists(static offer => offer.Rewards[0].id == Discovery);
        static bool IsPromised() => SeedPackBoxInformationPopup.GetBodyText(GlobalData.GameData!.SeedPackBoxes[Discovery]!)
            .Contains(StringConstants.Nurture.CollectionBoxGuaranteeSeedPackNew, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_plant_is_no_longer_sold_once_a_box_has_brought_the_last(bool isInStore)
    {
        const int Discovery = 1008;
        UntilConnected();
        Until(static () => Engine.Get<StoreManager>()!.GetStoreFront("SeedPackBoxContext") is not null);
        foreach (var plant in GlobalData.GameData!.Nurtures.GetAll().Where(static plant => plant.Id != Daisy))
            Server.Controls.Give(GlobalData.UserId, $"6_{plant.Id}", 1);
        Complete(Engine.Get<UserManager>()!.SyncUser());
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        if (isInStore) Canvas.OpenPopup<StorePopup>();
        Until(IsOffered);
        Own($"7_{Discovery}", 1);
        _ = Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes();
        Tap(StringConstants.Claim);
        Until(() => !IsOffered());

        bool IsOffered() => isInStore
            ? Canvas.GetOpenPopupOfType<StorePopup>()!.Object.Below<Container>()!
                .FindIndex<StoreItemData>(static item => item.Rewards is [{ id: Discovery }]) >= 0
            : Canvas.TopScreen!.AllBelow<StoreButtonSeedPackBox>().Any(static box => box.SeedPackBoxId == Discovery);
    }

    [Theory]
    [InlineData(Daisy)]
    [InlineData(Rarest)]
    public void A_box_that_is_offered_for_a_missing_plant_can_hold_it(int plant)
    {
        UntilConnected();
        Until(static () => Engine.Get<StoreManager>()!.GetStoreFront("SeedPackBoxContext") is not null);
        Canvas.OpenPopup<SeedPackRequestPopup>(plant);
        Until(static () => Canvas.TopPopup?.Below<StoreButtonSeedPackBox>() is not null);
        Assert.Contains(plant, GlobalData.GameData!.SeedPackBoxes[Canvas.TopPopup!.Below<StoreButtonSeedPackBox>()!.SeedPackBoxId]!.NurtureIds);
    }

    [Fact]
    public void A_plant_that_is_grown_again_begins_on_its_tile_as_cheaply_as_the_first_time()
    {
        Own("6_1001", 2);
        string first = PlantAndGrowAllButTheLastStage();
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(first));
        Until(static () => Nursery.CompletedCount == 1);
        Own($"1_{Currency.Water}", 5);
        string again = Plant();
        Own($"1_{Currency.Water}", NurtureUtils.GetGrowCost(Nursery.GetNurtureData(again)!) - Water);
        while (Canvas.HasOpenOrQueuedPopup)
        {
            Canvas.ClearPopupStack();
            Frames(1);
        }

        Canvas.OpenPopup<NurtureCollectionPopup>(Nursery.GetCollectionData(1));
        Frames(60);
        Canvas.TopPopup!.AllBelow<NurtureThumbnailLayout>().First(static tile => tile.CanGrow()).OnGrowTapped();
        Until(() => Nursery.GetNurtureData(again)!.StageIndex == 1);
        Assert.Equal(0, Water);
    }

    static void OpenCollection(int id = 1)
    {
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<NurtureCollectionPopup>(Nursery.GetCollectionData(id));
        Until(static () => Canvas.TopPopup?.Get<NurtureCollectionPopup>() is { IsAnimating: false });
    }

    static NurtureThumbnailLayout TileOf(int plant) =>
        Canvas.FindUITarget(NurtureThumbnailLayout.TargetName(plant))!.Object.Above<NurtureThumbnailLayout>()!;

    [Fact]
    public void Seeds_are_announced_until_they_were_seen_however_often_their_collection_was()
    {
        Own("6_1001", 1);
        OpenCollection();
        Until(static () => IsAnnounced(Daisy));
        EventManager.Invoke(InputEvent.OnBackPressed);
        // New seeds arrive while the popup is still closing.
        Own("6_1002", 1);
        Frames(60);
        OpenCollection();
        Until(static () => IsAnnounced(1002));
        Assert.False(IsAnnounced(Daisy));

        // Planting a seed from the collection marks the others as seen, too.
        TileOf(Daisy).OnGrowTapped();
        Tap(StringConstants.Yes);
        Until(static () => Nursery.InProgressCount == 1 && !Canvas.HasOpenPopupOfType<NurtureCollectionPopup>());
        Frames(60);
        OpenCollection();
        Frames(60);
        Assert.False(IsAnnounced(1002));
    }

    static bool IsAnnounced(int plant) => TileOf(plant).Object.Below<NurtureCardCountBadge>()?.Object.Below<Mask>() is { Rectangle.Width: > 90 };

    [Fact]
    public void Seeds_that_come_while_their_page_is_closed_are_announced_on_every_tile()
    {
        OpenCollection();
        Canvas.ClearPopupStack();
        Frames(60);
        Own("6_1003", 1);
        Own("6_1004", 1);
        EventManager.Invoke(GameEvent.SeedPackBoxClosed, new List<int> { 1003, 1004 });
        Frames(400);
        OpenCollection();
        Until(static () => IsAnnounced(1003) && IsAnnounced(1004));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_cant_plant_rare_seeds_reads_that_nobody_can_be_asked_for_them(bool isGrowing)
    {
        ReachLevel(4);
        DismissLevelUps();
        Own($"6_{Rarest}", 1);
        Own("6_1001", 1);
        Complete(Nursery.Load());
        if (isGrowing) Plant();
        else Own($"1_{Currency.Water}", -Water);
        OpenCollection(Nursery.GetNurtureData(Rarest).CMSData!.CollectionId);
        Tap(TileOf(Rarest).Object.Below<Button>()!);
        Until(static () => Canvas.TopPopup!.AllBelow<SimpleTooltip>().Any(static tooltip =>
            tooltip.IsFullyVisible && tooltip.Object.AllBelow<Label>().Any(static label => label.Text == StringConstants.Nurture.SeedPackTooRareToRequest)));
    }

    [Fact]
    public void A_page_that_waits_for_water_invites_to_plant_as_soon_as_there_is_some()
    {
        Own("6_1001", 1);
        Own($"1_{Currency.Water}", -Water);
        OpenCollection();
        string invitation = Loc.Get("Nurture_SurpriseSeed")!;
        Assert.DoesNotContain(invitation, PopupText);
        Own($"1_{Currency.Water}", 1);
        Until(() => PopupText.Contains(invitation));
    }

    [Fact]
    public void The_ways_to_missing_seeds_stay_open_below_a_box_that_has_brought_some()
    {
        ReachLevel(4);
        DismissLevelUps();
        Canvas.OpenPopup<SeedPackRequestPopup>(Daisy);
        Own("6_1001", 1);
        Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([Daisy], 1007, friendId: 0, shouldQueue: false);
        Tap(StringConstants.Claim);
        Until(static () => Canvas.IsTopPopup<SeedPackRequestPopup>());
        Tap(StringConstants.Close);
        Until(static () => Canvas.TopPopup is null);
    }

    [Fact]
    public void A_wish_for_seeds_stays_when_an_answer_from_before_it_comes_late()
    {
        using var line = BeginOnBadLine();
        ReachLevel(4);
        DismissLevelUps();
        var requests = Engine.Get<NurtureGiftingManager>()!;
        Complete(requests.FetchAskForSeedPackStatus());
        line.DelaysResponseOnce = "request-status";
        var late = requests.FetchAskForSeedPackStatus();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(requests.AskForSeedPack(Daisy)));
        line.LetGo();
        Complete(late);
        Assert.True(requests.AskForGiftStatus.IsRequesting);
    }

    [Fact]
    public void The_time_in_which_friends_can_send_seeds_runs_on_while_one_looks()
    {
        ReachLevel(4);
        DismissLevelUps();
        var requests = Engine.Get<NurtureGiftingManager>()!;
        Assert.True(Answer(requests.AskForSeedPack(Daisy)));
        foreach (var open in (Action[])
        [
            static () => OpenCollection(),
            static () => Canvas.OpenPopup<SeedPackRequestPopup>(1002),
            () => Canvas.OpenPopup<NurtureCurrentlyRequestingPopup>(requests.AskForGiftStatus),
        ])
        {
            open();
            Frames(60);
            Assert.Contains(TimeLeft(), PopupText);
            Loop.UtcNow += TimeSpan.FromMinutes(10);
            Frames(2);
            Assert.Contains(TimeLeft(), PopupText);
        }

        string TimeLeft() => requests.AskForGiftStatus.TimeLeftString(includeClockIcon: false);
    }

    [Fact]
    public void The_card_of_a_plant_follows_at_once_also_when_it_was_opened_by_its_picture()
    {
        Own("6_1001", 1);
        PlantAndGrowAllButTheLastStage();
        Own($"1_{Currency.Water}", 10);
        OpenCollection();
        Tap(Canvas.TopPopup!.AllBelow<NurtureThumbnailLayout>().First(static tile => tile.CanGrow()).Object.Below<Button>()!);
        Until(static () => Canvas.IsTopPopup<NurtureProgressPopup>());
        Tap(StringConstants.Nurture.Grow);
        Until(static () => Canvas.IsTopPopup<NurtureCardUnlockPopup>());
        FliesIntoItsWindow(Canvas.TopPopup!);
    }

    /// Checks that the grown plant flies from its card to its place in the collection. Until it lands, it belongs to the sky of the card.
    static void FliesIntoItsWindow(SceneObject card)
    {
        Tap("Continue");
        Frames(75);
        Assert.True(card.IsActive);
        var (sky, tile) = (card.Find("sky")!, NurtureThumbnailLayout.Of(Nursery.GetNurtureData(Daisy))!);
        Assert.Equal(1, sky.Get<CanvasGroup>()!.Alpha);
        Assert.True(tile.Rectangle.WorldArea.Contains(sky.Children[^1].Rectangle!.WorldArea.Center));
        int parts = sky.Children.Count;
        Until(() => !card.IsActive);
        Assert.Equal(parts - 1, sky.Children.Count);
    }

    [Fact]
    public void What_a_box_has_brought_is_announced_on_its_collection_and_no_other_news_ends_that()
    {
        Own("6_1001", 1);
        Complete(Nursery.FetchAvailableNurtureCollections());
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Until(IsAnnounced);
        Until(static () => !IsAnnounced());
        Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([Daisy], 1007, friendId: 0, shouldQueue: false);
        Own($"1_{Currency.Coins}", 10);
        Frames(60);
        Canvas.TopPopup!.Get<NurtureSeedPackBoxPopup>()!.OnClosePressed();
        Until(IsAnnounced);
        Own($"1_{Currency.Coins}", 10);
        Frames(30);
        Assert.True(IsAnnounced());

        static bool IsAnnounced() => Tiles.FirstOrDefault()?.Object.Below<NurtureCardCountBadge>()?.Object.Below<Mask>() is { Rectangle.Width: > 100 };
    }

    [Fact]
    public void Whoever_has_only_seeds_of_what_is_grown_already_is_led_to_them()
    {
        InDatabase(static data => data.Run($"INSERT INTO Plantings (Guid, Player, Seed, Stage) VALUES ({"grown"}, {GlobalData.UserId}, {Daisy}, {4})"));
        foreach (var seeds in Inventory.GetOwnedLineItems(Table.Nurture).ToList()) Own(seeds.Key, -seeds.c);
        Own("6_1001", 1);
        Complete(Nursery.FetchProgress());
        Complete(Nursery.FetchAvailableNurtureCollections());
        Assert.Equal(-1, Nursery.GetFirstCollectionWithUngrownSeedPacks());
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Tap(StringConstants.Plant);
        Until(static () => Canvas.IsTopPopup<NurtureCollectionPopup>());
    }

    [Fact]
    public void A_region_that_is_still_to_come_is_seen_last_and_leads_nowhere()
    {
        // The regions arrive while the screen is already open.
        Show<NurseryScreen>();
        Complete(Nursery.FetchAvailableNurtureCollections());
        Until(static () => Tiles.Count() > Region.All.Count);
        Assert.Contains(Tiles.Last().Object.AllBelow<Label>(), static label => label.Text == $"{Region.Next.Name}");
        Assert.Equal(Region.All.Count, Tiles.Count(static tile => tile.Object.Below<Button>()!.Interactable));
        Assert.False(NurtureUtils.IsCollectionAvailable(Region.Next.Id));
    }

    [Fact]
    public void A_plant_that_is_watered_from_its_collection_leaves_one_nursery_to_go_back_from()
    {
        Own("6_1001", 1);
        string guid = Plant();
        Show<NurseryScreen>();
        int screens = Canvas.ScreensCount;
        for (int stage = 1; stage <= 3; stage++)
        {
            Canvas.ClearPopupStack();
            Canvas.OpenPopup<NurtureCollectionPopup>(Nursery.GetCollectionData(1));
            Until(static () => Canvas.TopPopup?.Get<NurtureCollectionPopup>() is { IsAnimating: false });
            Canvas.TopPopup!.AllBelow<NurtureThumbnailLayout>().First(static tile => tile.CanGrow()).OnGrowTapped();
            Until(() => Nursery.GetNurtureData(guid)!.StageIndex == stage && Canvas.IsTopPopup<NurtureProgressPopup>());
        }
        Assert.Equal(screens, Canvas.ScreensCount);
    }

    [Fact]
    public void A_window_that_changes_its_size_lets_no_plant_come_to_its_card_again()
    {
        Canvas.OpenPopup<NurtureCardViewPopup>(new NurtureCardPopup.Data { NurtureData = Nursery.GetNurtureData(Daisy) });
        var card = Canvas.TopPopup!.Get<NurtureCardViewPopup>()!;
        Until(() => card.View.IsLoaded);
        card.Refresh();
        Assert.True(card.View.IsLoaded);
    }

    [Fact]
    public void Two_boxes_say_how_many_they_are_and_how_many_packs_are_in_each()
    {
        var boxes = Templates.Create("SeedPackBoxInfoButton", Canvas.Layers.Popups.Object)!;
        boxes.Get<SeedPackBoxInfoButton>()!.SetData(new Tollmere.Transactions.LineItem(Table.SeedPackBox, 1007, 2));
        Assert.Contains(boxes.AllBelow<Label>(), static label => label.Text.StartsWith("2 × ", StringComparison.Ordinal));
        Assert.Contains(boxes.AllBelow<Label>(), static label => label.Text == "5");
    }

    [Fact]
    public void The_list_of_all_things_follows_the_finger_from_tab_to_tab_and_keeps_its_place()
    {
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Tap(StringConstants.AllItems);
        var tabs = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!.Object.Below<Selector>()!;
        var list = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!.Object.Below<ScrollView>()!;
        tabs.PressTab(0);
        Frames(60);
        tabs.PressTab(2);
        float shop = list.Content.AnchoredPosition.Y;
        Frames(60);
        Assert.Equal((shop, 2), (list.Content.AnchoredPosition.Y, tabs.SelectedIndex));
        tabs.PressTab(1);
        Frames(60);
        for (int i = 0; i < 8; i++)
        {
            list.SetToVerticalPosition(list.Content.Height - list.Viewport.Height);
            Frames(5);
        }
        Assert.Equal(2, tabs.SelectedIndex);
        float place = list.Content.AnchoredPosition.Y;

        tabs.PressTab(0);
        Frames(60);
        Assert.Equal(0, list.Content.AnchoredPosition.Y);
        tabs.PressTab(2);
        Frames(60);
        Assert.Equal((place, 2), (list.Content.AnchoredPosition.Y, tabs.SelectedIndex));
    }

    [Fact]
    public void Whoever_narrows_the_shop_sees_first_what_he_has_of_it()
    {
        Show<NurseryScreen>().SetTab(NurseryScreen.AllItemsTabIndex);
        Canvas.ClearPopupStack();
        var panel = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!.Object;
        var tabs = panel.Below<Selector>()!;
        foreach (var (tab, then) in new[] { (2, 1), (0, 0) })
        {
            tabs.PressTab(tab);
            Frames(60);
            panel.Below<SearchBar>()!.HandleFilterPressed(GlobalData.GameData!.FilterGroups[FilterType.Color][0]);
            Frames(60);
            Assert.Equal(then, tabs.SelectedIndex);
        }
    }

    [Fact]
    public void What_is_new_is_found_again_through_a_filter_and_from_its_top()
    {
        Show<NurseryScreen>().SetTab(NurseryScreen.AllItemsTabIndex);
        Canvas.ClearPopupStack();
        var panel = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!.Object;
        var list = panel.Below<ScrollView>()!;
        panel.Below<Selector>()!.PressTab(0);
        list.SetToVerticalPosition(list.Content.Height);
        Frames(60);
        var shown = Shown().ToList();
        var colors = GlobalData.GameData!.FilterGroups[FilterType.Color].FindAll(color => shown.Exists(item => FilterUtils.Evaluate(color, item)));
        Assert.NotEmpty(colors);
        foreach (var color in colors)
        {
            list.SetToVerticalPosition(list.Content.Height);
            panel.Below<SearchBar>()!.HandleFilterPressed(color);
            Frames(5);
            Assert.Equal(0, list.Content.AnchoredPosition.Y);
            Assert.Subset(Shown().ToHashSet(), shown.Where(item => FilterUtils.Evaluate(color, item)).ToHashSet());
            panel.Below<SearchBar>()!.HandleFilterPressed(color);
            Frames(5);
        }

        IEnumerable<ItemData> Shown()
        {
            var rows = list.Object.Below<Container>()!;
            return Enumerable.Range(0, rows.Count).Select(row => rows[row]).OfType<int>().Select(static id => GlobalData.GameData!.Items[id]!);
        }
    }

    [Fact]
    public void Whoever_owns_all_that_the_shop_has_of_a_kind_reads_so()
    {
        var catalogue = GlobalData.GameData!.Items.GetAll();
        var (kind, items) = GlobalData.GameData!.FilterGroups[FilterType.Color]
            .Select(kind => (kind, catalogue.Where(item => FilterUtils.Evaluate(kind, item)).ToList()))
            .Where(static found => found.Item2.Count > 0).MinBy(static found => found.Item2.Count);
        foreach (var item in items) Server.Controls.Give(GlobalData.UserId, $"2_{item.Id}", 1);
        Complete(Engine.Get<UserManager>()!.SyncUser());
        Show<NurseryScreen>().SetTab(NurseryScreen.AllItemsTabIndex);
        Canvas.ClearPopupStack();
        var panel = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!.Object;
        panel.Below<SearchBar>()!.HandleFilterPressed(kind);
        Frames(5);
        Tap(panel.Below<Selector>()!.Tabs[2]);
        Until(() => panel.AllBelow<Label>().Any(static label => label.Text == Loc.Get("Nursery_AllOwned")));
    }

    static IEnumerable<NurtureCollectionTileLayout> Tiles => Canvas.TopScreen!.AllBelow<NurtureCollectionTileLayout>();

    [Fact]
    public void Whoever_leaves_a_complete_collection_by_Escape_takes_its_prize_along()
    {
        Answer(NurtureServices.DebugCompleteCollections(1));
        Complete(Nursery.FetchProgress());
        var collection = Nursery.GetCollectionData(1)!;
        Assert.True(collection.IsPrizeClaimable);
        Canvas.OpenPopup<NurtureRegionCompletionPopup>(collection);
        Until(static () => Canvas.TopPopup?.Get<NurtureRegionCompletionPopup>() is { IsAnimating: false });

        EventManager.Invoke(InputEvent.OnBackPressed);

        Until(static () => Canvas.TopPopup?.Get<NurtureRegionCompletionPopup>() is null);
        Assert.True(collection is { IsPrizeClaimable: false, IsPrizeCollected: true });
    }

    [Fact]
    public void A_prize_whose_answer_was_lost_is_in_the_purse_as_soon_as_the_line_is_back()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "collection/claim", once: true);
        Answer(NurtureServices.DebugCompleteCollections(1));
        int before = Diamonds;
        line.DelaysResponseOnce = "nurture/v3/status";
        var claiming = Nursery.TryClaimCollectionPrize(1);
        Until(() => line.DelaysResponseOnce is null);
        // Another request fetches the inventory first.
        Complete(Engine.Get<UserManager>()!.FetchWallet());
        line.LetGo();
        Assert.Null(Answer(claiming));
        Until(() => Diamonds > before);
        Until(static () => Canvas.HasOpenPopupOfType<NurtureSeedPackBoxPopup>());
        TakeErrors();
    }

    [Fact]
    public void A_prize_whose_seeds_are_there_before_its_answer_leaves_nothing_behind()
    {
        using var line = BeginOnBadLine();
        Answer(NurtureServices.DebugCompleteCollections(1));
        Complete(Nursery.FetchProgress());
        UntilCaughtUp();
        // The box may contain duplicates. This flag skips their explanation.
        NUFManager.SaveFlag(Tollmere.SaveKeys.NUFFlags.HasSeenDuplicateSeedPack, true);
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<NurtureRegionCompletionPopup>(Nursery.GetCollectionData(1));
        line.DelaysResponseOnce = "collection/claim";
        Tap(StringConstants.Claim);
        Until(() => line.DelaysResponseOnce is null);
        // The nursery updates the inventory from time to time.
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        line.LetGo();
        Until(static () => Nursery.GetCollectionData(1).IsPrizeCollected);
        Frames(60);
        Tap(StringConstants.Claim);
        Until(static () => Canvas.PopupCount == 0);
    }

    [Fact]
    public void A_prize_that_was_claimed_without_a_line_comes_by_itself_later()
    {
        using var line = BeginOnBadLine();
        Answer(NurtureServices.DebugCompleteCollections(1));
        Complete(Nursery.FetchProgress());
        int before = Diamonds;
        Canvas.OpenPopup<NurtureRegionCompletionPopup>(Nursery.GetCollectionData(1));
        line.IsDown = true;
        Tap(StringConstants.Claim);
        Until(static () => Canvas.ErrorPopupCount > 0);
        line.IsDown = false;
        Until(() => Diamonds > before && Nursery.GetCollectionData(1) is { IsPrizeClaimable: false, IsPrizeCollected: true });
        Until(static () => Canvas.HasOpenPopupOfType<NurtureSeedPackBoxPopup>());
        TakeErrors();
    }

    /// The card of the last plant, which leads on to the prize, was never shown.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_prize_of_a_collection_comes_by_itself_where_nobody_has_seen_its_last_plant_bloom(bool isHeardOfMuchLater)
    {
        using var line = BeginOnBadLine();
        var region = Region.All.Single(static region => region.Seeds.Any(static seed => seed.Id == Rarest));
        foreach (var seed in region.Seeds.Where(static seed => seed.Id != Rarest))
            InDatabase(data => data.Run($"INSERT INTO Plantings (Guid, Player, Seed, Stage) VALUES ({$"seed {seed.Id}"}, {GlobalData.UserId}, {seed.Id}, 4)"));
        OpenThirstyPlant(water: 12);
        Canvas.ClearPopupStack();
        UntilCaughtUp();
        if (isHeardOfMuchLater)
        {
            line.DropsResponsesOf = "";
            Assert.False(Complete(Nursery.Grow(Nursery.GetNurtureData("thirsty")!)));
            line.DropsResponsesOf = null;
        }
        else
        {
            (line.DropsResponsesOf, line.DropsOnce, line.DelaysResponseOnce) =
                ("/grow", true, $"nurture/v{GameConstants.Configs.Nurture.FeatureVersion}/status");
            EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData("thirsty"));
            Until(() => line.DelaysResponseOnce is null);
            Canvas.CloseErrorPopup();
            Show<ProfileScreen>();
            line.LetGo();
        }
        Until(() => Nursery.GetCollectionData(region.Id).IsPrizeCollected);
        TakeErrors();
    }

    [Fact]
    public void The_nursery_has_its_plants_although_the_first_answer_about_them_was_lost()
    {
        ReachLevel(4);
        Own("6_1001", 1);
        Plant();
        using var line = BeginOnBadLine(dropsResponsesOf: "collection/available", once: true);
        Assert.Null(line.DropsResponsesOf);
        Until(static () => Scene.All<NurseryBadge>().Single().Get<SelectorTab>() is { Badge.Object.IsActive: true });
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Until(static () => Tiles.Count() > Region.All.Count && Canvas.TopScreen!.Below<NurtureProgressLayout>() is not null);
        TakeErrors();
    }

    [Fact]
    public void What_was_grown_and_won_before_is_the_players_also_when_the_nursery_answers_late()
    {
        ReachLevel(4);
        Answer(NurtureServices.DebugCompleteCollections(1));
        int before = Diamonds;
        using var line = BeginOnBadLine(dropsResponsesOf: "/status");
        Assert.Equal((0, before), (Nursery.CompletedCount, Diamonds));
        Assert.False(GlobalData.GameData!.Items[DaisyItem]!.IsUnlockedWithNurture());
        line.DropsResponsesOf = null;
        Until(() => Diamonds > before && GlobalData.GameData.Items[DaisyItem]!.IsUnlockedWithNurture());
        TakeErrors();
    }

    [Fact]
    public void Seeds_never_bear_the_name_of_somebody_else_than_who_has_sent_them()
    {
        using var line = BeginOnBadLine();
        string[] names = [.. Neighbour.All.Skip(7).Take(2).Select(static one => one.Name)];
        Open(Neighbour.All[7]);
        Until(() => PopupText.Contains(names[0]));
        Canvas.ClearPopupStack();
        Until(static () => !Canvas.HasOpenOrQueuedPopup);
        Frames(60);

        line.DropsResponsesOf = "get-profiles";
        Open(Neighbour.All[8]);
        Frames(60);
        Assert.DoesNotContain(names[0], PopupText);
        line.DropsResponsesOf = null;
        Until(() => PopupText.Contains(names[1]));
        TakeErrors();

        static void Open(Neighbour sender)
        {
            Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([Daisy], 1007, sender.Id, shouldQueue: false);
            Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        }
    }

    [Fact]
    public void Boxes_to_trade_for_are_there_although_the_first_answer_about_them_was_lost()
    {
        using var line = BeginOnBadLine();
        Answer(NurtureServices.DebugCompleteCollections(1));
        Complete(Nursery.FetchProgress());
        Own("6_1001", 5);
        Canvas.ClearPopupStack();
        (line.DropsResponsesOf, line.DropsOnce) = ("seedpackbox/available", true);
        Canvas.OpenPopup<NurtureCardViewPopup>(new NurtureCardPopup.Data { NurtureData = Nursery.GetNurtureData(Daisy) });
        Until(() => line.DropsResponsesOf is null);
        Frames(60);
        Tap("tradeButton");
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackExchangePopup>());
        Assert.Equal(0, Canvas.ErrorPopupCount);
        TakeErrors();
    }

    [Fact]
    public void Who_comes_to_trade_seed_packs_again_chooses_anew()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            var seeds = new NurtureSeedPackExchangePopup.Data([new() { Id = 1005 }, new() { Id = 1006 }, new() { Id = 1007 }], Nursery.GetNurtureData(Daisy));
            Canvas.OpenPopup<NurtureSeedPackExchangePopup>(seeds);
            Frames(60);
            List<Button> boxes = [.. Canvas.TopPopup!.AllBelow<NurtureSeedPackExchangeToggle>().Select(static box => box.Object.Below<Button>()!)];
            Assert.Equal(3, boxes.Count(static box => box.Object.LocalScale.X == 1));
            boxes[1].Press();
            Frames(60);
            Canvas.ClearPopupStack();
            Frames(30);
        }
    }

    [Fact]
    public void A_stranger_reads_what_the_player_has_seen_of_his_plants()
    {
        List<UIAnalyticsData> told = [];
        Nursery.Listen(AnalyticsEvent.TrackUI, shown => { if (shown is UIAnalyticsData record) told.Add(record); });
        Own("6_1001", 2);
        Engine.Get<NurtureSeedPackBoxManager>()!.ShowSeedPackBoxRewardsPopup([Daisy], 1007, friendId: 0, shouldQueue: false);
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        Canvas.ClearPopupStack();
        var collection = Nursery.GetCollectionData(1)!;
        Canvas.OpenPopup(nameof(NurtureCollectionPopup), collection);
        Canvas.OpenPopup(nameof(NurtureSeedPackExchangePopup),
            new NurtureSeedPackExchangePopup.Data([new() { Id = 1005 }, new() { Id = 1006 }, new() { Id = 1007 }], Nursery.GetNurtureData(Daisy)));
        Canvas.TopPopup!.AllBelow<NurtureSeedPackExchangeToggle>().ElementAt(1).Object.Below<Button>()!.Press();
        var item = GlobalData.GameData!.Items.Get(DaisyItem);
        Canvas.OpenPopup(nameof(ItemDetailsPopup), item);
        Canvas.ClearPopupStack();
        Canvas.Transition(nameof(NurseryScreen));
        Until(static () => Canvas.IsTopScreen<NurseryScreen>());
        Canvas.OpenPopup(nameof(ItemDetailsPopup), item);
        Canvas.ClearPopupStack();
        Own("1_13", 1);
        Plant();
        var popup = Canvas.TopPopup!.Get<NurtureProgressPopup>()!;
        Until(() => !popup.IsAnimating);
        popup.OnWateringCanTapped();
        Until(() => told[^1].ScreenContent == "existing_balance");

        // An item that is tapped in the nursery is reported as an event of the screen. The popups report themselves.
        var lines = told.ConvertAll(static one =>
            string.Join('|', one.ScreenType, one.ScreenName, one.ScreenCategory, one.ScreenSubcategory, one.InteractionObject));
        Assert.Contains($"Screen|seedpack_duplicate|my_nursery|collection_box|{Daisy}", lines);
        Assert.Contains($"Popup|{collection.CMSData!.Name}|my_nursery|nurture_regions|1", lines);
        Assert.Contains("Popup|nurture_seed_pack_exchange|my_nursery||1006", lines);
        Assert.Equal([$"Popup|item_info|challenge||{DaisyItem}", $"Popup|item_info|my_nursery||{DaisyItem}"],
            lines.Where(static line => line.StartsWith("Popup|item_info")));
    }

    [Fact]
    public void Seed_packs_that_were_used_meanwhile_buy_no_box()
    {
        Own("6_1001", 6);
        SpendElsewhere("6_1001", 6);
        bool isTraded = false;

        Complete(Nursery.TryExchangeSeedPack(Daisy, 1006, (_, _) => isTraded = true));

        Assert.Equal((false, 0), (isTraded, Inventory.GetCount(Table.Nurture, Daisy)));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Whoever_reads_something_else_before_a_trade_is_answered_sees_afterwards_what_was_in_the_box()
    {
        using var line = BeginOnBadLine();
        Answer(NurtureServices.DebugCompleteCollections(1));
        Own("6_1001", 5);
        var boxes = Answer(NurtureManager.GetAvailableSeedPackBoxesForExchange()).Data!.SeedPackBoxes!;
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<NurtureSeedPackExchangePopup>(new NurtureSeedPackExchangePopup.Data(boxes, Nursery.GetNurtureData(Daisy)));
        Tap(Canvas.TopPopup!.Below<NurtureSeedPackExchangeToggle>()!.Object.Below<Button>()!);
        line.DelaysResponseOnce = "/exchange";
        Tap("confirmButton");
        Until(() => line.DelaysResponseOnce is null);
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Canvas.OpenPopup<ClubsInfoPopup>();
        line.LetGo();
        Until(static () => Inventory.GetCount(Table.Nurture, Daisy) < 5);
        Frames(60);
        Assert.True(Canvas.IsTopPopup<ClubsInfoPopup>());
        Canvas.CloseCurrentPopup();
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
    }

    [Fact]
    public void A_trade_whose_answer_was_lost_shows_what_was_in_the_box()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "/exchange", once: true);
        Answer(NurtureServices.DebugCompleteCollections(1));
        Own("6_1001", 5);
        var boxes = Answer(NurtureManager.GetAvailableSeedPackBoxesForExchange()).Data!.SeedPackBoxes!;
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<NurtureSeedPackExchangePopup>(new NurtureSeedPackExchangePopup.Data(boxes, Nursery.GetNurtureData(Daisy)));
        Tap(Canvas.TopPopup!.Below<NurtureSeedPackExchangeToggle>()!.Object.Below<Button>()!);
        Tap("confirmButton");
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        Assert.Equal(0, Canvas.ErrorPopupCount);
        TakeErrors();
    }

    [Fact]
    public void Whoever_trades_again_because_he_has_heard_nothing_of_it_pays_once()
    {
        using var line = BeginOnBadLine();
        Answer(NurtureServices.DebugCompleteCollections(1));
        Own("6_1001", 10);
        line.DropsResponsesOf = "";
        for (int taps = 0; taps < 2; taps++) Complete(Nursery.TryExchangeSeedPack(Daisy, 1006, static (_, _) => { }));
        Assert.Single(InDatabase(static data =>
            data.All($"SELECT Change FROM Ledger WHERE Commodity = '6_1001' AND Change < 0", static row => row.GetInt64(0))));
        TakeErrors();
    }

    [Fact]
    public void A_plant_that_the_content_has_lost_leaves_the_nursery_open_for_others()
    {
        Own("6_1001", 2);
        string guid = Plant();
        InDatabase(data => data.Run($"UPDATE Plantings SET Seed = 999 WHERE Guid = {guid}"));

        Complete(Nursery.FetchProgress());

        Assert.NotEqual(guid, Plant());
        Assert.Contains(TakeErrors(), static error => error.Contains("999"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void The_catalogue_ends_with_a_row_that_the_footer_leaves_free(int tab)
    {
        Assert.False(CustomCommandRegistry.ExecuteCommand("ScrollToBottom"));
        Assert.Single(TakeErrors());
        Show<NurseryScreen>().SetTab(NurseryScreen.AllItemsTabIndex);
        var panel = Canvas.TopScreen!.Below<NurseryAllItemsPanel>()!;
        panel.Object.Below<Selector>()!.PressTab(tab);
        Frames(60);

        TorvaneCheatCommandInterop.CheatFinished = false;
        Assert.True(CustomCommandRegistry.ExecuteCommand("ScrollToBottom"));
        Until(static () => TorvaneCheatCommandInterop.CheatFinished);

        var last = panel.Object.AllBelow<NurseryItemButton>().MaxBy(static one => one.Index)!;
        Assert.True(last.Rectangle.WorldArea.YMin >= ScreenFrame.FooterHeight * Canvas.Layers.Canvas.Scale - 1);
    }

    [Fact]
    public void A_sprout_can_be_shared_until_one_scrolls_on()
    {
        Own("6_1001", 1);
        Plant();
        Assert.True(DebugMenu.Do("User/Nurture/Set SproutDto"));
        Complete(Nursery.FetchAvailableNurtureCollections());
        Canvas.ClearPopupStack();
        var nursery = Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        NurtureSproutBadge? badge = null;
        Until(() => (badge = nursery.Object.Below<NurtureSproutBadge>()) is { CanvasGroup: { Alpha: 1, BlocksPointer: true } });
        badge!.Object.Above<MyNurseryPanel>()!.Object.Below<ScrollView>()!.NormalizedPosition = default;
        Until(() => badge.CanvasGroup is { Alpha: 0, BlocksPointer: false });
    }

    [Fact]
    public void A_thing_that_is_tapped_is_told_once()
    {
        int told = 0;
        Canvas.Listen(AnalyticsEvent.OnNurseryTapItem, () => told++);
        var nursery = Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Tap(StringConstants.AllItems);
        NurseryItemButton? thing = null;
        Until(() => (thing = nursery.Object.AllBelow<NurseryItemButton>().FirstOrDefault(static one => !one.IsLocked)) is not null);
        thing!.OnPressed();
        Until(static () => Canvas.TopPopup?.Get<ItemDetailsPopup>() is { IsAnimating: false });
        Assert.Equal(1, told);
    }

    [Fact]
    public void Nothing_of_a_notice_about_water_is_left_over_the_garden_in_a_wide_window()
    {
        UntilConnected();
        Canvas.Layers.Canvas.OwnSize = (1600, 900);
        Own($"1_{Currency.Water}", -Water);
        Own($"1_{Currency.Water}", 5);
        Until(static () => Scene.All<TabNotification>().Any(static one => one.Notification.IsAnimating));
        Frames(60);
        // In a wide window, tutorial tooltips are on the other side of the tab, so the notice doesn't move them.
        Assert.DoesNotContain(Scene.All<NUFTarget>(), static one => one.TooltipOffset != default);
        Until(static () => Scene.All<TabNotification>().All(static one => !one.Notification.IsAnimating));
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level)));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        Assert.Empty(Scene.All<TabNotification>());
    }

    [Fact]
    public void Full_water_is_told_beside_the_tabs_of_a_wide_window_where_the_page_cuts_nothing_off()
    {
        UntilConnected();
        Canvas.Layers.Canvas.OwnSize = (1600, 900);
        Own($"1_{Currency.Water}", -Water);
        Own($"1_{Currency.Water}", 1000);
        TooltipPopup? news = null;
        Until(() => (news = Canvas.Layers.Frame.Rail.Object.Below<TooltipPopup>()) is { FinishedAnimatingIn: true, Area.Width: > 0 });
        Assert.InRange(news!.Area.XMax, 0, Canvas.FindUITarget("footerBar")!.Rectangle.WorldArea.XMin);
    }

    [Fact]
    public void Water_that_comes_behind_a_popup_is_told_once_that_has_closed()
    {
        UntilConnected();
        Canvas.ClearPopupStack();
        Own($"1_{Currency.Water}", -Water);
        Frames(10);
        Canvas.OpenPopup<SettingsPopup>();
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        Own($"1_{Currency.Water}", 5);
        Own($"1_{Currency.Water}", -2);
        Frames(60);
        Assert.DoesNotContain(Scene.All<TabNotification>(), static one => one.Notification.IsAnimating);
        Canvas.ClearPopupStack();
        TabNotification? notice = null;
        Until(() => (notice = Scene.All<TabNotification>().FirstOrDefault(static one => one.Notification.IsAnimating)) is not null);
        // The notice shows the whole gain, although some water was spent since.
        Assert.Contains(notice!.Object.AllBelow<Label>(), static label => label.Text.EndsWith("+5"));
    }

    [Fact]
    public void Whoever_comes_back_to_the_nursery_finds_the_list_where_he_has_left_it()
    {
        var scroll = GoTo<NurseryScreen>().Below<MyNurseryPanel>()!.Object.Below<ScrollView>()!;
        Tap("Let’s grow");
        scroll.SetToVerticalPosition(100);
        Frames(60);
        GoTo<ChallengeFeedScreen>();
        GoTo<NurseryScreen>();
        Frames(60);
        Assert.Equal(100, scroll.Content.AnchoredPosition.Y, 1.0);

        static SceneObject GoTo<T>() where T : Panel
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, typeof(T).Name);
            Until(static () => Canvas.TopScreen?.Get<T>() is { IsAnimating: false });
            return Canvas.TopScreen!;
        }
    }
}
