using Hollyrest;
using Hollyrest.Backend.Operations;
using Kinloft.Client.Services;
using Stage;
using Tollmere.Econ;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

/// Tests daily gifts, offers and planted trees.
public class GiftsAndOffersTests : PlayingTest
{
    /// Waits until the coins have reached the purse and the popup stands still.
    static void UntilArrived() =>
        Until(static () => !EffectsLayerController.Controller!.IsAnimating && Canvas.TopPopup!.Get<Panel>() is { IsAnimating: false });

    [Fact]
    public void Todays_gift_is_fetched_by_itself_and_once()
    {
        UntilConnected();
        int before = Coins;
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(() => Coins == before + 400);
        Until(static () => Canvas.TopPopup?.Get<LoginRewardPopup>() is { IsAnimating: false, PopupData.Daily.IsClaimable: false });
        Until(static () => Engine.Get<LoginRewardManager>() is { DailyRewardData.RewardTrackData.Progress: 1, MonthlyRewardData.RewardTrackData.Progress: 1 });
        Assert.Null(Complete(Engine.Get<LoginRewardManager>()!.TryClaimDaily()));
        UntilArrived();
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static label => label.Text.Contains("6 more days", StringComparison.Ordinal));
    }

    [Fact]
    public void The_next_gift_is_announced_once()
    {
        UntilConnected();
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(static () => Canvas.TopPopup?.Get<LoginRewardPopup>() is not null);
        var announcement = Canvas.TopPopup!.Below<LoginRewardNotifyGroup>()!;
        float height = float.NegativeInfinity;
        Until(() =>
        {
            if (announcement.Object.Below<Label>() is null) return false;
            float now = announcement.Rectangle.AnchoredPosition.Y;
            Assert.True(now >= height, $"It has come up to {height}, and begins again at {now}.");
            height = now;
            return Canvas.TopPopup?.Get<LoginRewardPopup>() is { IsAnimating: false };
        });
    }

    [Fact]
    public void Whoever_looks_at_the_gifts_gets_the_next_at_midnight_though_the_computer_slept()
    {
        UntilConnected();
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(static () => Engine.Get<LoginRewardManager>() is { DailyRewardData.IsClaimable: false, MonthlyRewardData.RewardTrackData.Progress: 1 });
        UntilArrived();
        Loop.UtcNow = Loop.UtcNow.Date.AddDays(1).AddMinutes(1);
        Until(static () => Engine.Get<LoginRewardManager>() is { MonthlyRewardData.RewardTrackData.Progress: 2 });
        UntilArrived();
    }

    /// The level is a remote setting.
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Whoever_comes_back_in_the_morning_is_shown_the_next_gift_from_a_level_on(int level, bool comes)
    {
        UntilConnected();
        ReachLevel(level);
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(static () => Engine.Get<LoginRewardManager>() is { MonthlyRewardData.RewardTrackData.Progress: 1 });
        UntilArrived();
        End();
        Loop.UtcNow = Loop.UtcNow.Date.AddDays(1).AddHours(9);
        Begin();
        if (comes) Until(static () => Engine.Get<LoginRewardManager>() is { MonthlyRewardData.RewardTrackData.Progress: 2 });
        else
        {
            Until(static () => Engine.Get<LoginRewardManager>() is { DailyRewardData.IsClaimable: true });
            Frames(200);
            Assert.False(Canvas.IsTopPopup<LoginRewardPopup>());
        }
    }

    [Fact]
    public void The_days_gift_also_comes_down_when_the_first_answer_about_it_was_lost()
    {
        UntilConnected();
        ReachLevel(3);
        using var line = BeginOnBadLine(dropsResponsesOf: "login-rewards/status", once: true);
        Until(static () => Canvas.TopPopup?.Get<LoginRewardPopup>() is not null);
        TakeErrors();
    }

    void HandInBeforeNewOffer()
    {
        Answer(UserServices.SetLevel(8));
        End();
        Begin();
        UntilConnected();
        DismissLevelUps();
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        Until(static () => Canvas.TopScreen!.Below<EndlessOfferBannerLayout>() is not null);
        EventManager.Invoke(GameEvent.OnDesignSubmitted, "1_challenges_1");
    }

    [Fact]
    public void A_new_offer_and_a_new_level_both_show_after_a_garden()
    {
        HandInBeforeNewOffer();
        var levels = Engine.Get<UserLevelManager>()!;
        Until(() => levels.GetState() is not null);
        Server.Controls.Give(AuthServices.UserId, "1_11", levels.GetUserLevels().Find(static level => level.Level == 9)!.RequiredExp - levels.GetState()!.Xp);
        Until(() => levels.CanLevelUp);
        Canvas.Transition(Screens.LandingScreen);
        var seen = new HashSet<string>();
        Until(() =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is not { IsAnimating: false } popup) return false;
            seen.Add(popup.Object.Name);
            popup.OnClosePressed();
            return seen.IsSupersetOf([nameof(EndlessOfferPopup), nameof(LevelUpPopup)]);
        });
    }

    [Fact]
    public void A_new_offer_shows_wherever_the_player_goes_after_a_garden()
    {
        HandInBeforeNewOffer();
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level)));
        Until(static () => Canvas.IsTopPopup<EndlessOfferPopup>());
        Assert.True(Canvas.IsTopScreen<DesignScreen>());
    }

    [Fact]
    public void A_gift_whose_answer_is_lost_shows_as_fetched_and_counts_for_the_big_present()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        (line.DropsResponsesOf, line.DropsOnce) = ("login-rewards/claim", true);
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(static () => Canvas.TopPopup?.Get<LoginRewardPopup>() is { IsAnimating: false, Items: [{ LoginRewardItemData.IsComplete: true }, ..] } popup
            && popup.Object.Below<MonthlyLoginProgressBar>()!.Object.AllBelow<Label>()
                .Any(static label => label.PlainText.StartsWith("1/", StringComparison.Ordinal)));
        TakeErrors();
    }

    /// The popup is already closing when the response arrives. The gift of the sixth day is seeds.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Seeds_open_also_for_whoever_closes_the_days_gift_at_once(bool pressesEscape)
    {
        var popup = ShowGifts(static gifts => gifts.DailyRewardData, fetched: 5);
        if (pressesEscape) InputManager.OnBackPressed();
        else popup.OnClosePressed();
        Assert.False(popup.IsOpen);
        Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is not null);
    }

    [Fact]
    public void Seeds_of_a_day_are_looked_at_before_its_mark_flies_on()
    {
        var popup = ShowGifts(static gifts => gifts.DailyRewardData, fetched: 5);
        Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is { IsAnimating: false });
        Assert.True(popup.IsOpen);
        Assert.Equal("0/30", Progress());
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(() => Progress() == "1/30");

        string Progress() => popup.Object.Below<MonthlyLoginProgressBar>()!.Object.AllBelow<Label>().First(static label => label.PlainText.Contains('/')).PlainText;
    }

    [Fact]
    public void A_box_that_comes_from_anywhere_is_opened()
    {
        UntilCaughtUp();
        Server.Controls.Give(AuthServices.UserId, "7_1001", 1);
        Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is not null);
    }

    [Fact]
    public void A_tap_anywhere_opens_the_big_present_and_what_was_in_it_tells_of_itself()
    {
        var popup = ShowGifts(static gifts => gifts.MonthlyRewardData, fetched: 29);
        Until(() => popup.Get<LoginRewardDailyAnimation>() is { IsOpeningPresent: true, IsPlaying: false });
        Finger.Tap(new System.Numerics.Vector2(40, 500));
        Until(static () => !Scene.All<LoginRewardGiftBox>().Any());
        Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(() => Canvas.TopPopup == popup.Object && !EffectsLayerController.Controller!.IsAnimating);
        Frames(120);
        var box = popup.Object.Below<SeedPackBoxInfoButton>()!;
        Tap(box);
        Until(static () => Canvas.TopPopup?.Get<SeedPackBoxInformationPopup>() is not null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_big_present_comes_back_for_whoever_never_waits_and_so_do_the_seeds_in_it(bool seesGiftFall)
    {
        var popup = ShowGifts(static gifts => gifts.MonthlyRewardData, fetched: 29);
        if (seesGiftFall) Until(() => popup.Get<LoginRewardDailyAnimation>()!.IsPlaying);
        popup.OnClosePressed();
        Until(() => (popup = Canvas.TopPopup?.Get<LoginRewardPopup>()) is { IsAnimating: false } && popup.Get<LoginRewardDailyAnimation>()!.IsOpeningPresent);
        Tap("openPresent");
        popup!.OnClosePressed();
        Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is not null);
    }

    [Fact]
    public void A_big_present_that_is_full_late_waits_for_whoever_types_his_name_by_then()
    {
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "login-rewards/claim";
        ShowGifts(static gifts => gifts.MonthlyRewardData, fetched: 29).OnClosePressed();
        Until(() => line.DelaysResponseOnce is null && Canvas.PopupCount == 0);
        var name = Canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!;
        Frames(60);
        name.Text = "Marigold";
        line.LetGo();
        Until(static () => Engine.Get<LoginRewardManager>() is { MonthlyRewardData.IsClaimable: true });
        Frames(120);
        Assert.Equal((nameof(UsernamePopup), "Marigold"), (Canvas.TopPopup!.Name, name.Text));
        Canvas.CloseCurrentPopup();
        Until(static () => Canvas.TopPopup?.Get<LoginRewardDailyAnimation>() is { IsOpeningPresent: true });
    }

    /// Opens the gifts for a player who has claimed the given number of them.
    static LoginRewardPopup ShowGifts(Func<LoginRewardManager, UserLoginRewardData?> track, int fetched)
    {
        UntilConnected();
        var gifts = Engine.Get<LoginRewardManager>()!;
        Complete(LoginRewardServices.DebugSetProgress(track(gifts)!.TrackId, fetched));
        Complete(gifts.FetchProgress());
        gifts.ShowPopup(null);
        return Canvas.TopPopup!.Get<LoginRewardPopup>()!;
    }

    [Fact]
    public void A_step_that_was_taken_opens_the_next()
    {
        UntilConnected();
        ReachLevel(3);
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        var offer = Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers().Single();
        Canvas.OpenPopup<EndlessOfferPopup>(offer);
        Until(static () => Canvas.TopPopup?.Get<EndlessOfferPopup>() is { IsAnimating: false });
        int before = Coins;
        Tap("FREE");
        Until(() => offer.NextReward == 1 && Coins > before);
        UntilArrived();
    }

    /// The next step takes the place of the free one and may cost something, so a retry would be dangerous.
    [Fact]
    public void Whoever_has_taken_a_free_step_isnt_told_to_try_again_when_its_answer_is_lost()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        ReachLevel(3);
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        var offer = Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers().Single();
        Canvas.OpenPopup<EndlessOfferPopup>(offer);
        int coins = Coins;
        (line.DropsResponsesOf, line.DropsOnce) = ("endless-offer/claim", true);
        Tap("FREE");
        Until(static () => Canvas.ErrorPopupCount > 0 || Canvas.TopPopup!.Get<EndlessOfferRewardAnimation>() is { IsAnimating: true });
        UntilArrived();
        Assert.Equal((0, 1), (Canvas.ErrorPopupCount, offer.NextReward));
        Assert.True(Coins > coins);
        Assert.Equal(Coins, Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!.CoinCount);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_tries_again_to_take_a_free_step_that_he_has_without_an_answer_doesnt_buy_the_next(bool isTriedBeforeItIsHeardOf)
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        ReachLevel(3);
        var offers = Engine.Get<EndlessOfferManager>()!;
        Complete(offers.FetchProgress());
        var offer = offers.GetVisibleEndlessOffers().Single();
        int step = Enumerable.Range(0, offer.Count - 1)
            .First(i => !offer.IsStoreListing(i) && offer.IsStoreListing(i + 1) && !offer.GetRewards(i).Exists(LineItemUtils.IsSeedPackBox));
        Complete(EndlessOfferService.DebugSetProgress([offer.RewardTrackId], step, resetRewards: false));
        Complete(offers.FetchProgress());
        foreach (string money in (string[])["1_1", "1_2"]) Server.Controls.Give(AuthServices.UserId, money, 9000);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());

        Canvas.OpenPopup<EndlessOfferPopup>(offer);
        line.DropsResponsesOf = "endless-offer/";
        TapFirstStone();
        Until(static () => Canvas.ErrorPopupCount > 0);
        if (isTriedBeforeItIsHeardOf)
        {
            Tap(StringConstants.Ok);
            Frames(720);
            line.DropsResponsesOf = "endless-offer/status";
            TapFirstStone();
        }
        line.DropsResponsesOf = null;
        Until(() => offer.NextReward != step);
        Frames(120);
        if (!isTriedBeforeItIsHeardOf) Tap(StringConstants.Ok);
        TapFirstStone();
        Until(() => !offers.IsPending && Canvas.TopPopup?.Below<EndlessOfferItemLayout>() is { CanClaim: true });
        Assert.Equal(step + 1, offer.NextReward);
        TakeErrors();

        static void TapFirstStone()
        {
            Until(static () => Canvas.TopPopup?.Get<EndlessOfferPopup>() is { IsAnimating: false });
            Tap(Canvas.TopPopup!.Below<EndlessOfferItemLayout>()!);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_looks_into_the_store_while_a_step_is_taken_sees_what_it_brings(bool isBackInTime)
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        ReachLevel(3);
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        var offer = Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers().Single();
        Canvas.OpenPopup<EndlessOfferPopup>(offer);
        var purse = Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!;
        int coins = Coins;
        line.DelaysResponseOnce = "endless-offer/claim";
        Tap("FREE");
        Tap("purse");
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        if (isBackInTime) GoBack();

        line.LetGo();
        var effects = EffectsLayerController.Controller!;
        Until(() => effects.IsAnimating);
        Assert.Equal((1, coins), (offer.NextReward, (int)purse.CoinCount));
        Assert.Equal(isBackInTime, Canvas.TopPopup!.Get<EndlessOfferRewardAnimation>() is { IsAnimating: true });
        UntilArrived();
        Assert.True(Coins > coins);
        Assert.Equal(Coins, purse.CoinCount);
        if (!isBackInTime) GoBack();
        Until(static () => Canvas.TopPopup?.Below<EndlessOfferItemLayout>() is { CanClaim: true });

        static void GoBack()
        {
            Canvas.CloseCurrentPopup();
            Until(static () => Canvas.TopPopup?.Get<EndlessOfferPopup>() is { IsAnimating: false });
        }
    }

    [Fact]
    public void What_was_asked_before_a_step_and_answered_after_it_takes_nothing_back()
    {
        using var line = BeginOnBadLine();
        ReachLevel(3);
        var offers = Engine.Get<EndlessOfferManager>()!;
        Complete(offers.FetchProgress());
        var offer = offers.GetVisibleEndlessOffers().Single();
        line.DelaysResponseOnce = "endless-offer/status";
        var late = offers.FetchProgress();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(offers.Claim(offer)));
        line.LetGo();
        Complete(late);
        Assert.Equal(1, offer.NextReward);
    }

    /// The reward may arrive and start the animation while the popup is closing.
    [Fact]
    public void An_offer_that_was_left_no_longer_shines()
    {
        UntilConnected();
        ReachLevel(3);
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        var popup = Canvas.OpenPopup<EndlessOfferPopup>(Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers().Single())!;
        Until(() => popup.Get<EndlessOfferPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        popup.Get<EndlessOfferPopupAnim>()!.StartRepeatingShineAnim();
        Frames(600);
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void A_tree_that_was_won_is_planted_before_there_is_anything_to_tell_friends()
    {
        OfferTree();
        var popup = Canvas.TopPopup!.Get<OneTreePlantedPurchasePopup>()!;
        Tap("Europe");
        Tap("Confirm");
        // The region can't be changed after the confirmation.
        popup.OnRegionPressed(OneTreePlantedLocation.Asia);
        Until(static () => Canvas.TopPopup?.Get<ShareOTPMomentPopup>() is not null);
        var moment = Canvas.TopPopup!.Get<Layout>()!.Data as ShareOTPMomentPopup.Data;
        Assert.Equal(StringConstants.OTP.RegionMap["Europe"], moment?.RegionName);
        Assert.Equal(0, Inventory.GetCount(Table.Currency, Currency.Trees));
        Until(static () => GlobalData.UserData!.OneTreePlanted is { UserCount: 1, LocationCount: [{ Id: 3 }] });
    }

    [Fact]
    public void A_tree_is_offered_although_the_answer_about_those_of_others_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "one-tree-planted/status", once: true);
        OfferTree();
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    [Fact]
    public void A_tree_that_was_planted_while_the_line_broke_isnt_offered_again()
    {
        using var line = BeginOnBadLine();
        OfferTree();
        line.DropsResponsesOf = "";
        Tap("Confirm");
        Until(static () => Canvas.TopPopup?.Get<OneTreePlantedPurchasePopup>() is null);
        line.DropsResponsesOf = null;
        Until(static () => Engine.Get<OTPManager>()!.UserTrees == 0);
        TakeErrors();
    }

    [Fact]
    public void A_tree_that_was_planted_isnt_offered_again_while_nothing_is_heard_of_the_purse()
    {
        using var line = BeginOnBadLine();
        OfferTree();
        line.DropsResponsesOf = "inventory/me/inventory";
        Tap("Confirm");
        Until(static () => Canvas.TopPopup?.Get<ShareOTPMomentPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Frames(120);
        Assert.Equal((0, 0), (Canvas.PopupCount, Engine.Get<OTPManager>()!.UserTrees));
        TakeErrors();
    }

    [Fact]
    public void Nobody_is_thanked_for_a_tree_that_he_has_planted_elsewhere()
    {
        OfferTree();
        SpendElsewhere("1_4", 1);
        Tap("Confirm");
        Until(static () => PopupText.Contains(StringConstants.OTP.AlreadyPlanted));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0);
        TakeErrors();
    }

    /// The response that granted the reward was lost, and another request has updated the inventory since.
    [Theory]
    [InlineData("7_1001", nameof(NurtureSeedPackBoxPopup))]
    [InlineData("1_4", nameof(OneTreePlantedPurchasePopup))]
    public void What_is_packed_is_opened_also_when_the_purse_knew_of_it_before_anybody_looked(string won, string popup)
    {
        UntilCaughtUp();
        ReachLevel(3);
        DismissLevelUps();
        SpendElsewhere(won, -1);
        Complete(Engine.Get<UserManager>()!.FetchWallet());
        Frames(30);
        Assert.Equal(0, Canvas.PopupCount);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Until(() => Canvas.TopPopup?.Name == popup);
        Canvas.ClearPopupStack();
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Frames(120);
        Assert.False(Canvas.HasOpenOrQueuedPopup);
    }

    void OfferTree()
    {
        UntilConnected();
        ReachLevel(3);
        Server.Controls.Give(AuthServices.UserId, "1_4", 1);
        NUFManager.SetDisableNUF(true);
        Complete(Engine.Get<OTPManager>()!.UpdateTrees());
        Until(static () => Canvas.TopPopup?.Get<OneTreePlantedPurchasePopup>() is { IsAnimating: false });
    }

    /// The gift of the seventh day is a tree.
    [Fact]
    public void A_tree_among_the_days_gifts_is_planted_above_them()
    {
        UntilConnected();
        ReachLevel(3);
        NUFManager.SetDisableNUF(true);
        var gifts = ShowGifts(static gifts => gifts.DailyRewardData, fetched: 6);
        Until(static () => Canvas.TopPopup?.Get<OneTreePlantedPurchasePopup>() is not null);
        Assert.True(gifts.IsOpen);
    }

    [Fact]
    public void A_tree_from_a_bundle_is_planted_once_the_bundle_is_put_away()
    {
        UntilConnected();
        ReachLevel(3);
        Server.Controls.Give(AuthServices.UserId, "1_4", 1);
        NUFManager.SetDisableNUF(true);
        Complete(Engine.Get<UserManager>()!.FetchWallet());
        Canvas.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData
        {
            StoreItemData = new() { Id = "grove", Rewards = [new(Table.Currency, Currency.Trees, 1)] },
            PopupState = BundleInfoPopup.PopupState.Info,
        });
        Until(static () => Canvas.TopPopup?.Get<BundleInfoPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<BundleInfoPopup>()!.OnClosePressed();
        Until(static () => Canvas.TopPopup?.Get<OneTreePlantedPurchasePopup>() is not null);
    }
}
