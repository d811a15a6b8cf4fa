using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;

// Tests of water and watering cans, and of what can interrupt a plant's growth.
public partial class NurseryPlayTests
{
    [Fact]
    public void A_watering_can_that_gets_no_answer_holds_nobody_up()
    {
        using var line = BeginOnBadLine();
        Own("6_1001", 1);
        Own($"1_{Currency.WateringCan}", 1);
        string guid = PlantAndGrowAllButTheLastStage();

        line.IsDown = true;
        Canvas.TopPopup!.Get<NurtureProgressPopup>()!.OnWateringCanTapped();
        Assert.True(Canvas.Layers.GlobalInputBlocker.ActiveSelf);
        Until(static () => !Canvas.Layers.GlobalInputBlocker.ActiveSelf);
        Assert.False(Nursery.GetNurtureData(guid)!.IsCompleted);
        line.IsDown = false;
        TakeErrors();
    }

    /// Opens a plant of the rarest kind, whose last stage takes a full supply of water. The player has grown another plant before.
    NurtureProgressPopup OpenThirstyPlant(int water, int stage = 3)
    {
        foreach (var (guid, seed, reached) in new[] { ("grown", Daisy, 4), ("thirsty", Rarest, stage) })
            InDatabase(data => data.Run($"INSERT INTO Plantings (Guid, Player, Seed, Stage) VALUES ({guid}, {GlobalData.UserId}, {seed}, {reached})"));
        Complete(Nursery.FetchProgress());
        Own($"1_{Currency.Water}", water - Water);
        Canvas.OpenPopup<NurtureProgressPopup>(new NurtureProgressPopup.NurturePopupData { NurtureData = Nursery.GetNurtureData("thirsty") });
        return Canvas.TopPopup!.Get<NurtureProgressPopup>()!;
    }

    static int Cans => Inventory.GetCount(Table.Currency, Currency.WateringCan);
    static int CansPoured => Nursery.GetNurtureData("thirsty")!.ProgressData!.WateringCansUsed;

    [Fact]
    public void Each_can_that_is_bought_waters_the_plant_at_once_and_counts_once()
    {
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 6000 - Diamonds);
        for (int can = 1; can <= 4; can++)
        {
            TapCan(popup);
            Until(() => can < 4 ? Water == 3 * can : Nursery.CompletedDict.ContainsKey("thirsty"));
            Assert.Equal((6000 - 1500 * can, 0, can), (Diamonds, Cans, CansPoured));
        }
        Assert.Equal(0, Water);
    }

    [Fact]
    public void Over_a_full_barrel_nobody_buys_a_can()
    {
        var popup = OpenThirstyPlant(water: 12);
        Own($"1_{Currency.Diamonds}", 6000 - Diamonds);
        TapCan(popup);
        Until(static () => Nursery.CompletedDict.ContainsKey("thirsty"));
        Assert.Equal((6000, 0, 0), (Diamonds, Cans, Water));
    }

    /// Watering cans aren't available for the first plant.
    [Fact]
    public void A_plant_that_lacks_water_says_where_there_is_some_when_it_is_opened_and_when_it_is_touched()
    {
        Own("6_1001", 1);
        Plant();
        Canvas.ClearPopupStack();
        Own($"1_{Currency.Water}", -Water);
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(Nursery.GetInProgressGuids()[0]));
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Frames(600);
        Assert.Null(UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater));
        Canvas.TopPopup!.Get<NurtureProgressPopup>()!.OnVideoTapped();
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Photograph("nursery", "without water");

        // The plant's tile in the collection has the same hint.
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<NurtureCollectionPopup>(Nursery.GetCollectionData(1));
        Until(static () => Canvas.TopPopup?.Get<NurtureCollectionPopup>() is { IsAnimating: false });
        Assert.Null(UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater));
        Canvas.TopPopup!.AllBelow<NurtureThumbnailLayout>().First(static tile => tile.Object.Below<NurtureGrowButton>() is not null).OnGrowTapped();
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Canvas.ClearPopupStack();
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(Nursery.GetInProgressGuids()[0]));
        Until(static () => Canvas.TopPopup?.Get<NurtureProgressPopup>() is { IsAnimating: false });
        Own($"1_{Currency.Water}", 5);
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is null);
        Canvas.TopPopup!.Get<NurtureProgressPopup>()!.OnVideoTapped();
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Frames(60);
        Assert.NotNull(UiLocator.Find(StringConstants.Nurture.Grow));
        Tap(StringConstants.Nurture.Grow);
        Until(static () => Nursery.GetNurtureData(Nursery.GetInProgressGuids()[0])!.StageIndex == 1);
    }

    [Fact]
    public void Whoever_gets_the_diamonds_for_a_can_first_sees_it_poured_afterwards()
    {
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 1000 - Diamonds);
        TapCan(popup);
        Until(static () => Canvas.TopPopup?.Get<OutOfCurrencyPopup>() is { IsAnimating: false });
        Own($"1_{Currency.Diamonds}", 1000);
        var shop = Canvas.TopPopup!.Get<OutOfCurrencyPopup>()!;
        Assert.True(Complete(shop.OriginalTransaction!.TryTransaction()).Success);
        shop.OnClosePressed();
        Until(static () => Water == 3);
        Assert.Equal((500, 0, 1), (Diamonds, Cans, CansPoured));
    }

    [Fact]
    public void A_can_that_comes_after_its_shop_was_closed_waits_for_the_player()
    {
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 1000 - Diamonds);
        TapCan(popup);
        Until(static () => Canvas.TopPopup?.Get<OutOfCurrencyPopup>() is { IsAnimating: false });
        var shop = Canvas.TopPopup!.Get<OutOfCurrencyPopup>()!;
        var purchase = shop.OriginalTransaction!;
        shop.OnClosePressed();
        Own($"1_{Currency.Diamonds}", 1000);
        Assert.True(Complete(purchase.TryTransaction()).Success);

        EventManager.Invoke(UIEvent.OnOutOfCurrencyPopupClosed);
        Assert.Equal((1, true), (Cans, popup.WateringCanButton.Button.Interactable));
        Assert.Contains(popup.WateringCanButton.Object.AllBelow<Label>(), static label => label.Text == StringConstants.Use);
    }

    [Theory]
    [InlineData(12, 2, Currency.Water, 12)]
    [InlineData(11, 2, Currency.WateringCan, 1)]
    [InlineData(6, 2, Currency.WateringCan, 2)]
    public void A_plant_that_takes_watering_cans_says_so(int water, int cans, int currency, int cost)
    {
        Own($"1_{Currency.WateringCan}", cans);
        var button = OpenThirstyPlant(water).Object.Below<NurtureGrowButton>()!;
        string price = TextFormat.ToCurrencyLabel(new Tollmere.Transactions.LineItem(Table.Currency, currency, cost));
        Assert.Contains(button.Object.AllBelow<Label>(), label => label.Text == price);
    }

    [Fact]
    public void A_plant_that_is_grown_before_the_can_is_empty_costs_no_can()
    {
        Own("6_1001", 1);
        string guid = PlantAndGrowAllButTheLastStage();
        Own($"1_{Currency.WateringCan}", 1);

        Canvas.TopPopup!.Get<NurtureProgressPopup>()!.OnWateringCanTapped();
        var growing = Nursery.Grow(Nursery.GetNurtureData(guid)!);
        // Stops the animation of the can in the meantime.
        Loop.TimeScale = 0;
        Assert.True(Complete(growing));
        Loop.TimeScale = 1;
        Until(static () => !Canvas.Layers.GlobalInputBlocker.ActiveSelf);

        Assert.Equal((1, 1), (Nursery.CompletedCount, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void A_plant_that_is_left_while_the_can_pours_grows_and_the_next_time_is_seen_to()
    {
        Own("6_1001", 1);
        string guid = Plant();
        Own("1_13", 1);
        var popup = Canvas.TopPopup!.Get<NurtureProgressPopup>()!;
        Until(() => !popup.IsAnimating);
        popup.OnWateringCanTapped();
        Frames(30);
        popup.OnClosePressed();
        Until(() => Nursery.GetNurtureData(guid)!.StageIndex == 1);
        Frames(60);
        Assert.Equal((0, 0), (Canvas.PopupCount, Inventory.GetCount(Table.Currency, Currency.WateringCan)));

        Own("1_7", 10);
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData(guid));
        Until(static () => Canvas.IsTopPopup<NurtureProgressPopup>());
    }

    [Fact]
    public void Whoever_leaves_while_the_can_pours_is_told_of_the_sprout_that_it_brings()
    {
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Own($"1_{Currency.WateringCan}", 2);
        var popup = OpenThirstyPlant(water: 8, stage: 1);
        TapCan(popup);
        Frames(60);
        popup.OnClosePressed();
        Until(static () => Canvas.IsTopPopup<YouFoundASproutPopup>());
        Assert.Equal(2, Nursery.GetNurtureData("thirsty")!.StageIndex);
    }

    /// Whether the plant can grow on, by button or with a watering can.
    static bool CanGoOn(NurtureProgressPopup popup) =>
        UiLocator.Find(StringConstants.Nurture.Grow) is not null
            || popup.WateringCanButton is { Button.CanReact: true, CanvasGroup.Alpha: 1, SubButtons.Alpha: 1 };

    /// Taps the watering can once its button can be pressed. The game blocks it until it knows the outcome of the last use.
    static void TapCan(NurtureProgressPopup popup)
    {
        Until(() => popup.WateringCanButton is { Button.CanReact: true, CanvasGroup.Alpha: 1, SubButtons.Alpha: 1 });
        Tap(popup.WateringCanButton.Button);
    }

    static bool IsGrowing => EffectsLayerController.Controller!.NurtureVideoController!.IsPlayingGrowVideo;

    [Fact]
    public void Water_that_was_used_elsewhere_is_missed_as_soon_as_the_plant_is_to_grow()
    {
        OpenThirstyPlant(water: 12);
        SpendElsewhere($"1_{Currency.Water}", 12);
        Tap(StringConstants.Nurture.Grow);
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Whoever_taps_a_tile_whose_water_was_used_elsewhere_sees_what_the_plant_lacks()
    {
        OpenThirstyPlant(water: 12);
        Canvas.ClearPopupStack();
        SpendElsewhere($"1_{Currency.Water}", 12);
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData("thirsty"));
        Until(static () => UiLocator.Find(StringConstants.Nurture.PlayChallengesToGetWater) is not null);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Whoever_has_spent_the_diamonds_for_a_can_elsewhere_is_offered_some()
    {
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 2000 - Diamonds);
        Until(() => CanGoOn(popup));
        SpendElsewhere($"1_{Currency.Diamonds}", 1000);
        Finger.Tap(popup.WateringCanButton.Button);
        Until(static () => Canvas.IsTopPopup<OutOfCurrencyPopup>());
        Assert.Equal((1000, 0), (Diamonds, Cans));
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_plant_whose_growth_is_lost_on_the_way_is_seen_to_grow_all_the_same(int stage)
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "/grow", once: true);
        OpenThirstyPlant(water: 12, stage);
        int bloomed = 0;
        Canvas.Listen(GameEvent.OnNurtureItemUnlocked, () => bloomed++);
        Tap(StringConstants.Nurture.Grow);
        Until(static () => IsGrowing);
        Assert.Equal((stage + 1, 0, stage == 3 ? 1 : 0), (Nursery.GetNurtureData("thirsty")!.StageIndex, Canvas.ErrorPopupCount, bloomed));
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void Whoever_has_gone_on_before_the_game_hears_of_a_lost_answer_is_left_alone_there(bool isPlanted, bool isReading)
    {
        using var line = BeginOnBadLine();
        if (isPlanted) Own("6_1001", 1);
        else OpenThirstyPlant(water: 12);
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        UntilCaughtUp();
        (line.DropsResponsesOf, line.DropsOnce, line.DelaysResponseOnce) =
            (isPlanted ? "/start" : "/grow", true, $"nurture/v{GameConstants.Configs.Nurture.FeatureVersion}/status");
        if (isPlanted) _ = Nursery.TryStartNurture(Daisy);
        else EventManager.Invoke(GameEvent.OnNurtureProgressPressed, Nursery.GetNurtureData("thirsty"));
        Until(() => line.DelaysResponseOnce is null);
        Canvas.CloseErrorPopup();
        if (isReading) Canvas.OpenPopup<ClubsInfoPopup>();
        else Show<ProfileScreen>();
        line.LetGo();
        Until(() => isPlanted ? Nursery.InProgressCount == 1 : Nursery.GetNurtureData("thirsty")!.StageIndex == 4);
        Frames(120);
        Assert.Equal((isReading, !isReading), (Canvas.IsTopPopup<ClubsInfoPopup>(), Canvas.IsTopScreen<ProfileScreen>()));
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_can_that_was_used_elsewhere_costs_nothing_and_another_is_offered(bool isKnownBeforeItIsPoured)
    {
        Own($"1_{Currency.WateringCan}", 1);
        var popup = OpenThirstyPlant(water: 0);
        int diamonds = Diamonds;
        Until(() => CanGoOn(popup));
        UntilCaughtUp();
        SpendElsewhere($"1_{Currency.WateringCan}", 1);
        Finger.Tap(popup.WateringCanButton.Button);
        if (isKnownBeforeItIsPoured) Complete(Engine.Get<UserManager>()!.FetchWallet());
        Frames(60);
        Until(() => CanGoOn(popup));
        Assert.Equal((diamonds, 0, 0), (Diamonds, Cans, Water));
        Assert.DoesNotContain(popup.WateringCanButton.Object.AllBelow<Label>(), static label => label.Text == StringConstants.Use);
        TakeErrors();
    }

    [Theory]
    [InlineData("watering-can/consume")]
    [InlineData("watering-can/buy")]
    public void A_can_whose_answer_is_lost_on_the_way_counts_once(string route)
    {
        using var line = BeginOnBadLine(dropsResponsesOf: route, once: true);
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 2000 - Diamonds);
        TapCan(popup);
        Until(static () => Diamonds == 500 && Water == 3);
        Canvas.CloseErrorPopup();
        Until(() => CanGoOn(popup));
        Assert.Equal((500, 0, 3, 1), (Diamonds, Cans, Water, CansPoured));
        // The open popup counts the can towards the limit for each plant, too.
        ConfigService.Config["max_watering_can_per_plant"] = "1";
        Assert.False(popup.ShouldShowWateringCan());
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Whoever_buys_a_can_again_because_he_has_heard_nothing_of_it_pays_once()
    {
        using var line = BeginOnBadLine();
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 3000 - Diamonds);
        Until(() => CanGoOn(popup));
        line.DropsResponsesOf = "";
        for (int taps = 0; taps < 2; taps++)
        {
            TapCan(popup);
            Until(static () => Canvas.ErrorPopupCount > 0);
            Canvas.CloseErrorPopup();
            Until(() => CanGoOn(popup));
        }
        line.DropsResponsesOf = null;
        Until(static () => Cans > 0);
        Assert.Equal((1500, 1), (Diamonds, Cans));
        TakeErrors();
    }

    [Fact]
    public void Whoever_has_paid_for_a_can_and_hears_nothing_of_its_water_isnt_asked_for_more_diamonds()
    {
        using var line = BeginOnBadLine();
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 1500 - Diamonds);
        Until(() => CanGoOn(popup));
        line.DelaysResponseOnce = "watering-can/buy";
        TapCan(popup);
        Until(() => line.DelaysResponseOnce is null);
        line.DropsResponsesOf = "";
        line.LetGo();
        Until(static () => Canvas.ErrorPopupCount > 0);
        Canvas.CloseErrorPopup();
        Until(() => CanGoOn(popup) || Canvas.IsTopPopup<OutOfCurrencyPopup>());
        Assert.Equal((0, false), (Diamonds, Canvas.HasOpenPopupOfType<OutOfCurrencyPopup>()));
        TakeErrors();
    }

    [Fact]
    public void Whoever_uses_a_can_again_because_he_has_heard_nothing_of_it_pours_one()
    {
        using var line = BeginOnBadLine();
        Own($"1_{Currency.WateringCan}", 3);
        var popup = OpenThirstyPlant(water: 6, stage: 2);
        Until(() => CanGoOn(popup));
        line.DropsResponsesOf = "";
        for (int taps = 0; taps < 2; taps++)
        {
            TapCan(popup);
            Until(static () => Canvas.ErrorPopupCount > 0);
            Canvas.CloseErrorPopup();
            Until(() => CanGoOn(popup));
        }
        Assert.Equal((3, 6), (Cans, Water));
        line.DropsResponsesOf = null;
        Until(static () => Cans < 3);
        Assert.Equal((2, 9), (Cans, Water));
        TakeErrors();
    }

    /// The error message has told the player to try again.
    [Fact]
    public void Whoever_uses_a_can_again_after_its_water_has_come_late_sees_the_plant_grow_by_the_first()
    {
        using var line = BeginOnBadLine();
        Own($"1_{Currency.WateringCan}", 3);
        var popup = OpenThirstyPlant(water: 6, stage: 2);
        Until(() => CanGoOn(popup));
        (line.DropsResponsesOf, line.DropsOnce) = ("watering-can/consume", true);
        TapCan(popup);
        Until(static () => Canvas.ErrorPopupCount > 0 && Water == 9);
        Canvas.CloseErrorPopup();
        TapCan(popup);
        Until(static () => IsGrowing);
        Assert.Equal((3, 2, 1), (Nursery.GetNurtureData("thirsty")!.StageIndex, Cans, Water));
        TakeErrors();
    }

    [Fact]
    public void The_next_can_that_is_bought_is_poured_also_right_after_one_whose_answer_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "watering-can/consume", once: true);
        var popup = OpenThirstyPlant(water: 0);
        Own($"1_{Currency.Diamonds}", 3000 - Diamonds);
        for (int can = 1; can <= 2; can++)
        {
            TapCan(popup);
            Until(() => Diamonds == 3000 - 1500 * can && Water == 3 * can);
            Canvas.CloseErrorPopup();
        }
        Assert.Equal((0, 2), (Cans, CansPoured));
        TakeErrors();
    }

    /// A link, for example, can open another screen.
    [Fact]
    public void Whoever_is_led_elsewhere_while_the_can_pours_is_left_alone_there()
    {
        Own($"1_{Currency.WateringCan}", 2);
        var popup = OpenThirstyPlant(water: 8, stage: 1);
        TapCan(popup);
        Frames(30);
        Canvas.ClearPopupStack();
        Canvas.Transition<ChallengeFeedScreen>();
        Until(static () => Nursery.GetNurtureData("thirsty")!.StageIndex == 2);
        Frames(120);
        Assert.Equal((0, true), (Canvas.PopupCount, Canvas.IsTopScreen<ChallengeFeedScreen>()));
    }

    [Fact]
    public void A_plant_that_is_looked_at_again_before_the_can_was_counted_is_seen_to_grow()
    {
        using var line = BeginOnBadLine();
        Own($"1_{Currency.WateringCan}", 2);
        var popup = OpenThirstyPlant(water: 8, stage: 1);
        Until(() => CanGoOn(popup));
        line.DelaysResponseOnce = "watering-can/consume";
        TapCan(popup);
        Frames(30);
        EventManager.Invoke(InputEvent.OnBackPressed);
        Until(static () => Canvas.PopupCount == 0);
        Canvas.OpenPopup<NurtureProgressPopup>(new NurtureProgressPopup.NurturePopupData { NurtureData = Nursery.GetNurtureData("thirsty") });
        Until(() => line.DelaysResponseOnce is null && Canvas.TopPopup?.Get<NurtureProgressPopup>() is { IsAnimating: false });
        line.LetGo();
        Until(static () => IsGrowing);
        Assert.Equal((2, 1), (Nursery.GetNurtureData("thirsty")!.StageIndex, CansPoured));
    }

    [Fact]
    public void Whoever_leaves_while_a_can_is_counted_slowly_can_go_on_and_still_hears_of_the_sprout()
    {
        using var line = BeginOnBadLine();
        Show<NurseryScreen>();
        Canvas.ClearPopupStack();
        Own($"1_{Currency.WateringCan}", 2);
        var popup = OpenThirstyPlant(water: 8, stage: 1);
        TapCan(popup);
        Frames(60);
        line.DelaysResponseOnce = "watering-can/consume";
        popup.OnClosePressed();
        // Unlike Frames, StageTest.Frames lets time pass during a request.
        StageTest.Frames(60);
        Assert.False(Canvas.Layers.GlobalInputBlocker.ActiveSelf);
        line.LetGo();
        Until(static () => Canvas.IsTopPopup<YouFoundASproutPopup>());
        Assert.Equal(2, Nursery.GetNurtureData("thirsty")!.StageIndex);
    }

    [Fact]
    public void Taps_on_everything_while_the_can_pours_cost_one_can_and_one_growth()
    {
        Own($"1_{Currency.WateringCan}", 3);
        var popup = OpenThirstyPlant(water: 6, stage: 1);
        TapCan(popup);
        for (int i = 0; i < 8; i++)
        {
            Finger.Tap(popup.WateringCanButton.Button);
            if (UiLocator.Find(StringConstants.Nurture.Grow) is { } grow) Finger.Tap(grow);
            Frames(20);
            Canvas.Layers.Canvas.OwnSize = i % 2 == 0 ? (1600, 900) : (650, 1400);
        }
        Until(static () => IsGrowing);
        Until(static () => !IsGrowing);
        Frames(60);
        Assert.True(CanGoOn(popup));
        Assert.Equal((2, 2), (Nursery.GetNurtureData("thirsty")!.StageIndex, Cans));
    }

    [Fact]
    public void Whoever_reads_what_cans_are_for_isnt_interrupted_by_coins()
    {
        Own($"1_{Currency.WateringCan}", 1);
        var popup = OpenThirstyPlant(water: 8, stage: 1);
        Until(IsExplained);
        Own($"1_{Currency.Coins}", 10);
        Frames(60);
        Assert.True(IsExplained());
        // The can keeps pulsing until it is used.
        Until(() => !IsExplained());
        Assert.NotNull(popup.Object.Below<GenericAreaPulse>());

        bool IsExplained() => popup.Object.AllBelow<TooltipPopup>().Any(static bubble => bubble.Object.IsActive);
    }
}
