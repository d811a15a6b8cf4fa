using Hollyrest;
using Kinloft.Common;
using Stage;
using Verrow.Common.SeasonPass;

public class SeasonPassTests : PlayingTest
{
    static SeasonPassManager Passes => Engine.Get<SeasonPassManager>()!;
    static SeasonPassData Month => Passes.RegularSeasonPassData!;

    static SeasonPassPopup Open(int gardens)
    {
        Until(static () => Passes.RegularSeasonPassData is not null);
        Complete(SeasonPassServices.SetDebugProgress([Month[0].Id], gardens));
        Complete(Passes.FetchProgress());
        return Show(Month);
    }

    static SeasonPassPopup Show(SeasonPassData pass)
    {
        Canvas.OpenPopup<SeasonPassPopup>(pass);
        Until(static () => Canvas.TopPopup?.Get<SeasonPassTutorialPopup>() is { IsAnimating: false });
        Tap(StringConstants.Continue);
        Until(static () => Canvas.TopPopup?.Get<SeasonPassPopup>() is { IsAnimating: false });
        return Canvas.TopPopup!.Get<SeasonPassPopup>()!;
    }

    /// Price of the pass in diamonds. It falls in the last days of the season.
    static long Price => Engine.Get<StoreManager>()!.GetSeasonPassListing(Month)!.Costs.Single().c;

    [Fact]
    public void Steps_are_claimed_and_the_second_track_opens_once_it_is_bought()
    {
        var popup = Open(gardens: 6);
        int coins = Coins, diamonds = Diamonds;
        Tap(StringConstants.Claim);
        Until(() => Coins == coins + 1000 && Month[0].NextRewardIndex == 1);

        popup.OnActivePassButtonPressed();
        Until(static () => Canvas.TopPopup?.Get<SeasonPassInfoPopupV2>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<SeasonPassInfoPopupV2>()!.OnPurchasePressed();
        Canvas.TopPopup!.Get<SeasonPassInfoPopupV2>()!.OnPurchasePressed();
        Until(static () => Month.IsPaid && Canvas.TopPopup?.Get<SeasonPassPopup>() is not null);
        Assert.Equal(diamonds - Price, Diamonds);

        Until(static () => EffectsLayerController.Controller is { IsAnimating: false });
        var claiming = popup.ClaimAllClaimableRewards(250);
        Until(() => claiming.IsCompleted);
        Assert.Equal(diamonds - Price + 250, Diamonds);
        Until(static () => UiLocator.Find(StringConstants.Claim)?.Above<SeasonPassRewardLayout>() is { IsClaimed: false }, "only what is left is called claim");

        var thing = popup.Object.AllBelow<SeasonPassRewardLayout>().First(static step => step.IsClaimable && step.Reward.IsItem());
        var worth = thing.Object.Below<Pill>()!;
        Assert.True(worth.Object.IsActive && worth.Object.Above<CanvasGroup>() is { Alpha: 1 }, "its worth stays");
    }

    /// The image of the beam is much higher than its visible part, which must not block presses.
    [Fact]
    public void Steps_can_be_pressed_and_moved_right_below_the_beam()
    {
        var popup = Open(gardens: 3);
        Until(() => popup.Object.AllBelow<ImageLoader>().Single(static one => one.Name == "beam").HasImage);
        var steps = popup.Object.Below<ScrollView>()!;
        var area = steps.Rectangle.WorldArea;
        Until(() => steps.Object.Holds(Pointers.At(new(area.Center.X, area.YMax - 10))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_open_popup_goes_over_to_the_next_season(bool isBehindStore)
    {
        Open(gardens: 3);
        int before = Month.Id;
        if (isBehindStore)
        {
            Engine.Get<StoreManager>()!.ShowStorePopup();
            Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false } && !Canvas.HasOpenPopupOfType<SeasonPassPopup>());
        }
        Loop.UtcNow = Loop.UtcNow.AddDays(32);
        Until(() => Passes.RegularSeasonPassData is { } now && now.Id != before);
        if (isBehindStore) InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup?.Get<SeasonPassPopup>() is { Data: SeasonPassData shown } && shown.Equals(Month));
        Frames(2);
        Assert.False(Canvas.TopPopup!.Below<PendingBlocker>(inactive: true)!.IsBlocking);
    }

    [Fact]
    public void Whoever_closes_the_pass_leaves_its_lesson()
    {
        Open(gardens: 3);
        NUFManager.SetDisableNUF(false);
        Engine.Get<NUFManager>()!.StartFlow("NUFSeasonPass", force: true);
        Until(static () => Scene.All<TooltipPopup>().Any(static one => one.IsActiveAndEnabled));
        Assert.True(NUFManager.IsActive("NUFSeasonPass"));
        Tap("closeButton");
        Until(static () => Canvas.PopupCount == 0);
        Frames(30);
        Assert.False(NUFManager.IsActive("NUFSeasonPass"));
    }

    [Fact]
    public void Whoever_waits_for_the_next_season_can_leave()
    {
        using var line = BeginOnBadLine();
        var popup = Open(gardens: 3);
        line.IsDown = true;
        Loop.UtcNow = Loop.UtcNow.AddDays(32);
        Until(() => popup.Object.Below<PendingBlocker>(inactive: true)!.IsBlocking);
        Tap("closeButton");
        Until(static () => Canvas.TopPopup?.Get<SeasonPassPopup>() is null);
        TakeErrors();
    }

    /// Unclaimed rewards arrive by letter once the pass has ended.
    [Fact]
    public void A_newcomers_pass_that_ends_while_one_looks_has_nothing_left_to_press()
    {
        UntilConnected();
        for (int i = 0; i < 4; i++)
        {
            EnterChallenge();
            Loop.UtcNow = Loop.UtcNow.AddDays(1);
            Frames(30);
        }
        Complete(Passes.FetchProgress());
        var pass = Passes.NewUserSeasonPassData!;
        Complete(SeasonPassServices.SetDebugProgress([pass[0].Id], 6));
        Complete(Passes.FetchProgress());
        Canvas.ClearPopupStack();
        var popup = Show(pass);
        Until(() => popup.Object.AllBelow<SeasonPassRewardLayout>().Any(static step => step.IsClaimable) && UiLocator.Find("offerPass") is not null);
        Loop.UtcNow = Loop.UtcNow.AddDays(9);
        Until(() => popup.Object.AllBelow<SeasonPassRewardLayout>().All(static step => !step.IsClaimable) && UiLocator.Find("offerPass") is null);
        Assert.Contains(Loc.Get("SeasonPass_Ended"), popup.Object.Below<SeasonPassNameTag>()!.Object.Below<Label>()!.PlainText);
        Photograph("season pass", "a newcomer's that is over");
    }

    [Fact]
    public void Whoever_leaves_before_a_step_is_given_sees_it_come_into_his_purse_once()
    {
        using var line = BeginOnBadLine();
        Open(gardens: 6);
        int coins = Coins;
        line.DelaysResponseOnce = "season-pass/claim";
        Tap(StringConstants.Claim);
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => Canvas.PopupCount == 0);
        line.LetGo();
        var effects = EffectsLayerController.Controller!;
        Until(() => Month[0].NextRewardIndex == 1 && !effects.IsAnimating);
        int shown = (int)Scene.All<CurrencyButton>().First(static purse => purse.IsActiveAndEnabled).CoinCount;
        Assert.Equal((coins + 1000, coins + 1000), (Coins, shown));

        Canvas.OpenPopup<SeasonPassPopup>(Month);
        for (int frame = 0; frame < 120; frame++)
        {
            Frames(1);
            Assert.False(effects.IsAnimating);
        }
    }

    [Fact]
    public void Two_steps_that_are_claimed_at_once_are_both_taken_whichever_answer_comes_first()
    {
        using var line = BeginOnBadLine();
        Open(gardens: 6);
        InDatabase(data => data.Run($"UPDATE SeasonPasses SET IsPaid = 1 WHERE Player = {AuthServices.UserId}"));
        Complete(Passes.FetchProgress());
        line.DelaysResponseOnce = "season-pass/claim";
        var late = Passes.TryClaimReward(Month, SeasonPassData.FreeTrack, 0);
        Until(() => line.DelaysResponseOnce is null);
        var other = Passes.TryClaimReward(Month, SeasonPassData.PaidTrack, 0);
        Frames(60);
        line.LetGo();
        Assert.Equal((true, true), (Complete(late), Complete(other)));
        Assert.Equal((1, 1), (Month[0].NextRewardIndex, Month[1].NextRewardIndex));
    }

    /// Only the responses are lost: the server has already granted the reward and taken the price.
    [Fact]
    public void Without_an_answer_a_step_is_given_once_and_the_pass_is_paid_once()
    {
        using var line = BeginOnBadLine();
        Open(gardens: 6);
        int coins = Coins, diamonds = Diamonds;

        line.DropsResponsesOf = "season-pass/claim";
        var claiming = Passes.TryClaimReward(Month, SeasonPassData.FreeTrack, 0);
        Until(() => claiming.IsCompleted && Coins == coins + 1000 && Month[0].NextRewardIndex == 1);
        Assert.False(Complete(Passes.TryClaimReward(Month, SeasonPassData.FreeTrack, 0)));
        Assert.Equal(coins + 1000, Coins);

        line.DropsResponsesOf = "store/internal/purchase";
        var buying = Passes.TryPurchase(Month);
        Until(() => buying.IsCompleted);
        line.DropsResponsesOf = null;
        Until(static () => Month.IsPaid);
        Assert.Null(Complete(Passes.TryPurchase(Month)));
        Until(() => Diamonds == diamonds - Price);
        TakeErrors();
    }

    [Fact]
    public void A_pass_that_was_bought_is_celebrated_also_when_the_game_hears_late_that_it_is_open()
    {
        using var line = BeginOnBadLine();
        Open(gardens: 6);
        Tap("offerPass");
        line.DelaysResponseOnce = "store/internal/purchase";
        Tap("buyPass");
        Until(() => line.DelaysResponseOnce is null);
        line.DropsResponsesOf = "season-pass/v2/status";
        line.LetGo();
        // The popup closes without waiting for the new status of the pass.
        Until(static () => Canvas.TopPopup?.Get<SeasonPassPopup>() is not null);
        Frames(60);
        Assert.False(Month.IsPaid);

        line.DropsResponsesOf = null;
        Until(static () => Month.IsPaid);
        Until(static () => Scene.All<SeasonPassUnlockAnimation>().Any());
        InputManager.OnBackPressed();
        Frames(2);
        Assert.NotEmpty(Scene.All<SeasonPassUnlockAnimation>());
        Assert.True(LocalStorage.GetFlag("player_settings", "has_done_IAP", false));
        Until(static () => EffectsLayerController.Controller is { IsAnimating: false });
        TakeErrors();
    }

    /// Another device of the same player is faster.
    [Fact]
    public void What_the_other_device_has_taken_or_bought_is_neither_given_nor_paid_again()
    {
        Open(gardens: 6);
        int coins = Coins, diamonds = Diamonds;
        var (pass, track) = (Month.Id, Month[0].Id);
        Assert.True(Answer(SeasonPassServices.Claim(pass, track, 0)).IsSuccess);
        Assert.Equal(0, Month[0].NextRewardIndex);
        Assert.False(Complete(Passes.TryClaimReward(Month, SeasonPassData.FreeTrack, 0)));
        Assert.Equal(1, Month[0].NextRewardIndex);
        Until(() => Coins == coins + 1000);

        InDatabase(data => data.Run($"UPDATE SeasonPasses SET IsPaid = 1 WHERE Player = {AuthServices.UserId}"));
        Assert.Null(Complete(Passes.TryPurchase(Month)));
        Assert.Equal((true, diamonds), (Month.IsPaid, Diamonds));
        TakeErrors();
    }

    static void Press(string entry) => Assert.True(DebugMenu.Do($"User/Season Pass/{entry}"));

    [Fact]
    public void A_developer_tries_the_pass_without_the_server_and_it_knows_nothing_of_that()
    {
        UntilConnected();
        Press("Enable Debug");
        Press("Add 10 Progress");
        Press("TogglePaid");
        Assert.Equal((10, true), (Month.Progress, Month.IsPaid));
        int coins = Coins;
        Assert.True(Complete(Passes.TryClaimReward(Month, 0, 0)));
        Assert.Equal((coins + 1000, 1), (Coins, Month[0].NextRewardIndex));
        Press("Disable Debug");
        Until(static () => Month is { Progress: 0, IsPaid: false } && Month[0].NextRewardIndex == 0);

        // A link opens the pass even while it is locked in the header. There is no explanation first, because the player has claimed a reward.
        Assert.True(Month.IsLocked);
        Engine.Get<LinkManager>()!.HandleLink("hollyrest://hollyrestapp/SeasonPassPopup");
        Until(static () => Canvas.TopPopup?.Get<SeasonPassPopup>() is { IsAnimating: false });
    }
}
