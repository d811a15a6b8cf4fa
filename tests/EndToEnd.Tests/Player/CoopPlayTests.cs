using Hollyrest;
using Hollyrest.Backend.Content;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;
using Verrow.Common.CoopEvent;
using static Hollyrest.CoopSpawnerIconAnimation;

/// The co-op event for teams of two, played in the whole game.
public sealed class CoopPlayTests : PlayingTest
{
    static CoopManager Manager => Engine.Get<CoopManager>()!;
    static CoopData Coop => Manager.Data!;

    readonly Fair fair;

    public CoopPlayTests()
    {
        // Not a field initialiser: the clock is the test's own only after the base constructor has run.
        fair = Fair.Get(Fair.Of(Loop.UtcNow).Id + 1);
        Loop.UtcNow = fair.From.AddHours(3);
        Engine.Get<UserLevelManager>()!.HandleExpChange(Answer(UserServices.SetLevel(8)).Data);
        Until(() => Manager.IsEventLive && Coop.Id == fair.Id);
        Canvas.ClearPopupStack();
    }

    void Give(int tokens)
    {
        Server.Controls.Give(AuthServices.UserId, "1_12", tokens);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
    }

    static void TeamUp()
    {
        for (int slot = 0; slot < 3; slot++) Answer(CoopServices.DebugInvite());
        Complete(Manager.FetchProgress());
    }

    /// Finishes all teams and claims their levels, but not the grand prize.
    static void FinishTeams()
    {
        foreach (string team in Coop.ActiveTeams.Select(static team => team.Id).ToList())
        {
            Answer(CoopServices.DebugSetTeamProgress(team, 60, resetRewards: false, dropTeam: false));
            while (Answer(CoopServices.ClaimTeamRewards(team)).Data?.TeamProgress?.Members![0].Progress!.NextReward < 5) { }
        }
        Unpack();
        Complete(Manager.FetchProgress());
    }

    /// Closes the boxes that the levels have brought, which would otherwise open above the next popup.
    static void Unpack()
    {
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        UntilQuiet();
    }

    static void FinishAllBut(int lastLevelOf)
    {
        foreach (var (slot, team) in Coop.ActiveTeams.Select(static team => team.Id).ToList().Index())
        {
            Answer(CoopServices.DebugSetTeamProgress(team, 60, resetRewards: false, dropTeam: false));
            for (int level = 0; level < (slot == lastLevelOf ? 4 : 5); level++) Answer(CoopServices.ClaimTeamRewards(team));
        }
        Unpack();
        Complete(Manager.FetchProgress());
    }

    static void OpenTeam(int slot)
    {
        Canvas.ClearPopupStack();
        Manager.OpenCoopTeamProgressPopup(Coop[slot]!);
    }

    /// Closes other popups until this one opens, except for the team's own, which may be waiting for a response.
    static void UntilPopup<T>() => Until(static () =>
    {
        if (Canvas.IsTopPopup(typeof(T).Name)) return true;
        if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false } and not CoopTeamProgressPopup) Canvas.CloseCurrentPopup();
        return false;
    }, $"{typeof(T).Name} is there");

    /// Closes all popups until nothing has happened for 30 frames. The event's welcome popup comes last.
    static void UntilQuiet()
    {
        int quietFrames = 0;
        Until(() =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            // A box that is closing may open the next one.
            quietFrames = Canvas.HasOpenOrQueuedPopup || Canvas.IsAnyPopupMoving || PlayerActivity.ShouldBlockPopups || IsCalling ? 0 : quietFrames + 1;
            return quietFrames > 30;
        });
    }

    static void PassTo(DateTime time)
    {
        Canvas.ClearPopupStack();
        Loop.UtcNow = time;
    }

    [Fact]
    public void Tokens_make_a_team_grow_and_its_levels_bring_something()
    {
        TeamUp();
        Give(20);
        OpenTeam(0);
        Tap("multiplierButton");
        Tap("addProgressButton");
        Tap("addProgressButton");
        Until(static () => Coop[0]!.IsClaimable && CoopManager.CurrentCoopTokens == 10);
        int coins = Coins;
        Tap("claimButton");
        UntilPopup<CoopLevelUpPopup>();
        Tap(StringConstants.Continue);
        Until(static () => Canvas.IsTopPopup<CoopTeamProgressPopup>() && Coop[0]!.Level == 1);
        Assert.True(Coins > coins);
    }

    [Fact]
    public void Whoever_is_greeted_late_and_has_all_partners_gets_to_the_last_page_too()
    {
        TeamUp();
        UntilQuiet();
        Canvas.OpenPopup<CoopWelcomePopup>(Coop);
        Tap(StringConstants.Continue);
        Frames(120);
        Tap(StringConstants.Continue);
        Until(static () => Canvas.TopPopup!.Below<CoopInviteListController>() is not null);
        Assert.True(Canvas.IsTopPopup<CoopWelcomePopup>());
    }

    /// Closes the finished team's popup, since the grand prize waits until it has gone.
    static void UntilGrandPrize()
    {
        Until(static () =>
        {
            if (Canvas.IsTopPopup<CoopGrandPrizeClaimPopup>()) return true;
            if (Coop.IsGrandPrizeClaimed && Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return false;
        });
    }

    /// Waits for the welcome popup, which opens at a change of screens, and follows it to the list of possible partners.
    static void FollowWelcome()
    {
        Until(static () =>
        {
            if (Canvas.IsTopPopup<CoopWelcomePopup>()) return true;
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            if (Canvas.HasOpenOrQueuedPopup) return false;
            Show<ProfileScreen>();
            Canvas.Transition(Screens.LandingScreen);
            Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
            Frames(30);
            return false;
        });
        Tap(StringConstants.Continue);
        Frames(120);
        Tap(StringConstants.Continue);
    }

    void Ask(int partners)
    {
        for (int asked = 1; asked <= partners; asked++)
        {
            Tap(StringConstants.Coop.PartnerUp);
            Until(() =>
                InDatabase(data => data.All($"SELECT Neighbour FROM CoopInvitations WHERE IsFromPlayer", static row => row.GetInt32(0))).Count == asked);
        }
        Loop.UtcNow = Loop.UtcNow.AddMinutes(1);
        Complete(Manager.FetchProgress());
        Assert.Equal(partners, Coop.TeamCount);
    }

    static void Enter(int slot)
    {
        UntilQuiet();
        if (!Scene.All<CoopTeamsLayout>().Any(static one => one.Object.IsActive)) Tap(nameof(CoopButton));
        Until(() => UiLocator.Find(nameof(CoopTeamButton), slot + 1) is not null);
        Frames(60);
        Tap(UiLocator.Find(nameof(CoopTeamButton), slot + 1)!);
        Until(static () => Canvas.TopPopup?.Get<CoopTeamProgressPopup>() is { IsAnimating: false });
    }

    /// Adds tokens until none are left or the team is finished, and claims all rewards.
    static void Build(int slot)
    {
        Enter(slot);
        Until(() =>
        {
            if (Canvas.IsTopPopup<CoopGrandPrizeClaimPopup>()) return true;
            if (CanvasManager.Top?.Get<Panel>() is not { IsAnimating: false } panel || Manager.CurrentPendingTokens > 0) return false;
            bool isWorkbench = panel is CoopTeamProgressPopup;
            if (isWorkbench && !Coop[slot]!.IsClaimable && (CoopManager.CurrentCoopTokens == 0 || Coop[slot]!.IsCompleted)) return true;
            var next = isWorkbench
                ? UiLocator.Find(Coop[slot]!.IsClaimable ? "claimButton" : "addProgressButton")
                : UiLocator.FindSuggestedTap() ?? UiLocator.FindCloseButton();
            if (next is not null) Finger.Tap(next);
            return false;
        }, $"there is nothing more to do for team {slot}");
    }

    [Fact]
    public void An_event_goes_from_its_welcome_to_its_prize_and_leaves_coins_for_tokens()
    {
        FollowWelcome();
        Ask(partners: 3);
        for (int day = 0; !Coop.IsCompleted && day < 5; day++)
        {
            PassTo(fair.From.AddDays(day).AddHours(8));
            Complete(Manager.FetchProgress());
            // Each team gets the tokens of one garden.
            for (int slot = 0; slot < 3; slot++)
            {
                if (Coop[slot]!.IsCompleted) continue;
                Give(8);
                Build(slot);
            }
        }
        Assert.Contains(StringConstants.Coop.Completed, PopupText);
        UntilGrandPrize();
        Assert.Equal(1, GlobalData.UserData!.Inventory!.GetCount(Table.Item, Items.Of(fair.Prize).Id));
        Assert.True(UserManager.IsTitleUnseen(GlobalData.UserData!.Inventory!.GetOwned(Table.Title).Single()));

        Give(20);
        int coins = Coins;
        PassTo(fair.Until.AddMinutes(1));
        UntilPopup<CoopEventEndedPopup>();
        Assert.True(Coins > coins && CoopManager.CurrentCoopTokens == 0);
        PassTo(Fair.Get(fair.Id + 1).From.AddMinutes(5));
        Until(() => Manager.IsEventLive && Coop.Id == fair.Id + 1 && !Coop.HasAnyProgress);
    }

    [Fact]
    public void Who_joins_on_the_last_evening_and_returns_after_the_end_takes_what_was_reached()
    {
        PassTo(fair.Until.AddHours(-4));
        FollowWelcome();
        Ask(partners: 1);
        Give(9);
        Enter(0);
        while (!Coop[0]!.IsClaimable)
        {
            Tap("addProgressButton");
            Until(static () => Manager.CurrentPendingTokens == 0);
        }
        int left = CoopManager.CurrentCoopTokens, coins = Coins;

        End();
        Loop.UtcNow = fair.Until.AddDays(2);
        Begin();
        UntilPopup<CoopEventEndedPopup>();
        Assert.Equal(0, CoopManager.CurrentCoopTokens);
        Assert.InRange(Coins, coins + 25 * left, int.MaxValue);
        Tap(StringConstants.Continue);
        Until(() => Scene.All<CoopTeamsLayout>().Any(static teams => teams.Object.IsActive));
        var teams = Scene.All<CoopTeamsLayout>().Single(static one => one.Object.IsActive).Object;
        Assert.Equal(3, teams.AllBelow<CoopTeamButton>().Count());
        coins = Coins;
        Build(0);
        Assert.InRange(Coins, coins + 800, int.MaxValue);
    }

    [Fact]
    public void The_end_is_told_over_whatever_is_open_and_once()
    {
        TeamUp();
        Give(4);
        UntilQuiet();
        Canvas.OpenPopup<CoopWelcomePopup>(Coop);
        Loop.UtcNow = fair.Until.AddMinutes(1);
        Until(static () => Canvas.IsTopPopup<CoopEventEndedPopup>());
        Assert.True(Canvas.HasOpenPopupOfType<CoopWelcomePopup>());
        Assert.Contains("100", PopupText);
        End();
        Begin();
        UntilQuiet();
        Frames(20, seconds: 1);
        Assert.False(Canvas.IsTopPopup<CoopEventEndedPopup>());
    }

    [Fact]
    public void Whoever_comes_back_at_the_next_event_begins_it_without_the_tokens_of_the_last()
    {
        Give(25);
        End();
        Loop.UtcNow = Fair.Get(fair.Id + 1).From.AddHours(3);
        Begin();
        Assert.Equal((fair.Id + 1, 0), (Coop.Id, CoopManager.CurrentCoopTokens));
    }

    [Fact]
    public void Tokens_of_the_last_event_are_gone_also_when_the_first_answer_about_the_next_was_lost()
    {
        using var line = BeginOnBadLine();
        // The game's own status request must be answered first, or it would be the one that gets lost.
        UntilQuiet();
        Give(25);
        // State after a start during the next event: the server has already removed the tokens.
        Engine.Get<FriendsManager>()!.Flags.SaveFlag(Tollmere.SaveKeys.CoopFlags.CurrentCoop, 0);
        InDatabase(data => data.Run($"UPDATE Balances SET Quantity = 0 WHERE Player = {AuthServices.UserId} AND Commodity = {"1_12"}"));
        line.DropsResponsesOf = "coop-event/status";
        Complete(Manager.FetchProgress());
        Assert.Equal(25, CoopManager.CurrentCoopTokens);
        line.DropsResponsesOf = null;
        Until(static () => CoopManager.CurrentCoopTokens == 0);
        TakeErrors();
    }

    [Fact]
    public void An_end_whose_answer_was_lost_is_told_all_the_same()
    {
        TeamUp();
        Give(4);
        using var line = BeginOnBadLine(dropsResponsesOf: "coop-event/end-status");
        Loop.UtcNow = fair.Until.AddMinutes(1);
        Until(() => TakeErrors().Exists(static error => error.Contains("end-status")));
        line.DropsResponsesOf = null;
        UntilPopup<CoopEventEndedPopup>();
        Until(static () => CoopManager.CurrentCoopTokens == 0);
        TakeErrors();
    }

    [Fact]
    public void A_grand_prize_whose_answer_was_lost_is_shown_all_the_same_and_once()
    {
        TeamUp();
        using var line = BeginOnBadLine();
        UntilQuiet();
        FinishTeams();
        (line.DropsResponsesOf, line.DropsOnce) = ("coop-event/claim-grand-prize", true);
        Manager.CheckGrandPrize();
        UntilPopup<CoopGrandPrizeClaimPopup>();
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Tap(StringConstants.Claim);
        Assert.Equal(Diamonds, WatchPurses(static () => Canvas.PopupCount == 0 && !EffectsLayerController.Controller!.IsAnimating).Diamonds);
        UntilQuiet();
        End();
        Begin();
        UntilQuiet();
        Manager.CheckGrandPrize();
        Frames(60);
        Assert.Null(Canvas.TopPopup);
        TakeErrors();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_title_of_an_event_that_comes_back_is_promised_and_won_only_by_those_who_dont_have_it(bool hasTitle)
    {
        if (hasTitle) Server.Controls.Give(AuthServices.UserId, Title.Of(fair.Title).CommodityKey!, 1);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        TeamUp();
        UntilQuiet();
        CoopManager.OpenGrandPrizeInfoPopup();
        Assert.Equal(!hasTitle, PopupText.Contains(StringConstants.Achievements.NewTitle));
        Photograph("prize", hasTitle ? "without its title" : "with its title");
        UntilQuiet();
        FinishTeams();
        Manager.CheckGrandPrize();
        UntilPopup<CoopGrandPrizeClaimPopup>();
        Assert.Equal(!hasTitle, PopupText.Contains(StringConstants.Achievements.NewTitle));
    }

    [Fact]
    public void The_last_level_of_all_and_the_grand_prize_are_shown_although_the_answer_was_lost()
    {
        TeamUp();
        using var line = BeginOnBadLine();
        UntilQuiet();
        FinishAllBut(lastLevelOf: 2);
        OpenTeam(2);
        (line.DropsResponsesOf, line.DropsOnce) = ("coop-event/claim", true);
        Tap("claimButton");
        UntilPopup<CoopLevelUpPopup>();
        UntilGrandPrize();
        TakeErrors();
    }

    [Fact]
    public void A_box_that_the_last_level_brings_opens_over_it_and_the_grand_prize_waits_until_the_player_has_left_the_team()
    {
        TeamUp();
        UntilQuiet();
        int slot = Coop.Teams.Index().First(static team => team.Item!.RewardTrack.GetRewards(4)!.Exists(LineItemUtils.IsSeedPackBox)).Index;
        FinishAllBut(lastLevelOf: slot);
        OpenTeam(slot);
        Tap("claimButton");
        UntilPopup<CoopLevelUpPopup>();
        Until(static () => Coop.IsGrandPrizeClaimed && Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        Assert.True(Canvas.HasOpenPopupOfType<CoopLevelUpPopup>());
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false } and not CoopTeamProgressPopup) Canvas.CloseCurrentPopup();
            return Canvas.IsTopPopup<CoopTeamProgressPopup>();
        });
        Frames(60);
        Assert.True(Canvas.IsTopPopup<CoopTeamProgressPopup>());
        UntilGrandPrize();
    }

    [Theory]
    [InlineData(3)]
    [InlineData(119.7)]
    public void Whoever_meets_an_event_at_the_days_first_start_is_greeted_also_when_it_is_about_to_end(double hours)
    {
        End();
        Loop.UtcNow = Fair.Get(fair.Id + 1).From.AddHours(hours);
        Begin();
        UntilPopup<CoopWelcomePopup>();
    }

    [Fact]
    public void That_an_event_is_about_to_end_is_told_by_itself_and_no_longer_than_it_lasts()
    {
        UntilQuiet();
        Loop.UtcNow = fair.Until.AddMinutes(-20);
        Until(static () => Canvas.HasOpenPopupOfType<CoopEventExpiryAlertPopup>());
        Loop.UtcNow = fair.Until.AddSeconds(5);
        Until(static () => !Canvas.HasOpenPopupOfType<CoopEventExpiryAlertPopup>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_partners_have_added_can_be_read_once_nothing_lies_over_it(bool isOver)
    {
        TeamUp();
        UntilQuiet();
        Until(static () => Scene.All<CoopTeamsLayout>().Any(static one => one.Object.IsActive));
        Tap(nameof(CoopButton));
        Until(static () => !Scene.All<CoopTeamsLayout>().Any(static one => one.Object.IsActive));
        CoopManager.OpenCoopInfoPopup();
        if (isOver)
        {
            // Teams stay on the feed while there are rewards to claim.
            Answer(CoopServices.DebugSetTeamProgress(Coop[0]!.Id, 20, resetRewards: false, dropTeam: false));
            Loop.UtcNow = fair.Until.AddMinutes(1);
        }
        else Server.Clock.Offset += TimeSpan.FromHours(3);
        Complete(Manager.FetchProgress());
        Assert.True(Coop.HasAnyPartnerProgress);
        Frames(20, seconds: 1);
        if (isOver) UntilPopup<CoopEventEndedPopup>();
        UntilQuiet();
        Until(static () => IsTold());
        Until(static () => !IsTold());

        static bool IsTold() => Scene.All<CoopTooltipUserLayout>().Any(static row =>
            row.Object.IsActive && row.Object.AllBelow<Label>().Any(static label => label.Text.StartsWith($"{Coop.CurrencyIcon}+")));
    }

    [Fact]
    public void Who_joins_the_team_and_what_he_adds_shows_without_asking()
    {
        UntilConnected();
        int partner = Complete(Manager.FetchInviteUserList())!.First(static one => one.Type != CoopTeamUserType.Pending).Profile!.Id;
        Complete(Manager.InviteFriend(partner, GlobalData.UserId, $"{PartnershipSources.unknown}", 0));
        LetNeighboursAct(TimeSpan.FromMinutes(1));
        Until(() => Coop.HasPartner(partner));

        // Partners match the player's tokens, but leave the last one of each level to the player.
        Give(2);
        var team = Coop.ActiveTeams.Single();
        Complete(Manager.AddProgressToTeam(team, 2));
        int before = team.PartnerUser!.Progress;
        LetNeighboursAct(TimeSpan.FromMinutes(10));
        Until(() => team.PartnerUser!.Progress > before);

        void LetNeighboursAct(TimeSpan later)
        {
            Server.Clock.Offset += later;
            while (Server.NeighbourScheduler.RunNextAction(AuthServices.UserId)) { }
        }
    }

    [Fact]
    public void Tokens_that_a_team_cannot_have_come_back()
    {
        TeamUp();
        Give(5);
        OpenTeam(0);
        SpendElsewhere("1_12", 5);
        int before = Coop[0]!.Progress;
        Tap("addProgressButton");
        Until(() => Manager.CurrentPendingTokens == 0
            && Scene.All<Coop2RewardTrackAnimation>().Single() is { IsAnimating: false } shown
            && shown.CurrentMyProgress == before);
        Assert.Equal(before, Coop[0]!.Progress);
        TakeErrors();
    }

    [Fact]
    public void Nothing_can_be_added_once_the_event_has_ended_under_an_open_popup()
    {
        TeamUp();
        Give(20);
        OpenTeam(0);
        Frames(60);
        Loop.UtcNow = fair.Until.AddSeconds(5);
        Until(static () => Canvas.IsTopPopup<CoopEventEndedPopup>());
        Tap(StringConstants.Continue);
        Until(static () => Canvas.IsTopPopup<CoopTeamProgressPopup>());
        Until(static () => Canvas.TopPopup!.Find("addProgressButton")!.Get<Button>() is { Interactable: false });
    }

    [Fact]
    public void Tokens_whose_answer_was_lost_are_spent_once()
    {
        TeamUp();
        Give(20);
        using var line = BeginOnBadLine(dropsResponsesOf: "coop-event/add-progress", once: true);
        OpenTeam(0);
        Tap("multiplierButton");
        Tap("addProgressButton");
        Until(() => line.DropsResponsesOf is null && Manager.CurrentPendingTokens == 0 && Coop[0]!.MyUser!.Progress == 5);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.Equal((5, 15), (Answer(CoopServices.FetchProgress()).Data!.Teams![0].Members![0].IndividualProgress, CoopManager.CurrentCoopTokens));

        // Stale response: progress requested before the tokens were added must not undo them.
        line.DelaysResponseOnce = "coop-event/status";
        var news = Manager.FetchProgress();
        Until(() => line.DelaysResponseOnce is null);
        Complete(Manager.AddProgressToTeam(Coop[0]!, 5));
        Assert.False(news.IsCompleted);
        line.LetGo();
        Complete(news);
        Assert.Equal((10, 10), (Coop[0]!.MyUser!.Progress, CoopManager.CurrentCoopTokens));
        TakeErrors();
    }

    [Fact]
    public void What_a_partner_has_just_made_needless_stays_with_the_player()
    {
        TeamUp();
        Answer(CoopServices.DebugSetTeamProgress(Coop[0]!.Id, 56, resetRewards: false, dropTeam: false));
        Complete(Manager.FetchProgress());
        Give(20);
        OpenTeam(0);
        Until(static () => Canvas.TopPopup?.Get<CoopTeamProgressPopup>() is { IsAnimating: false });
        // The partner adds three of the last four tokens, and the game doesn't know yet.
        Server.Clock.Offset += TimeSpan.FromMinutes(10);
        while (Answer(CoopServices.FetchProgress()).Data!.Teams![0].Members![1].IndividualProgress < 3) Frames(1);
        for (int tap = 0; tap < 4; tap++) Canvas.TopPopup!.Get<CoopTeamProgressPopup>()!.OnAddPressed();
        Until(static () => Manager.CurrentPendingTokens == 0 && Coop[0] is { Progress: 60, IsClaimable: true } && CoopManager.CurrentCoopTokens == 19);
        Until(static () => Scene.All<Coop2RewardTrackAnimation>().Single() is { IsAnimating: false, CurrentMyProgress: 60, CurrentMyCurrency: 19 });
        TakeErrors();
    }

    [Fact]
    public void Whoever_is_anywhere_as_an_event_has_begun_is_welcomed_there_and_once()
    {
        UntilQuiet();
        Engine.Get<FriendsManager>()!.Flags.SaveFlag(Tollmere.SaveKeys.CoopFlags.WelcomePopupSeenId, 0);
        Show<ProfileScreen>();
        UntilPopup<CoopWelcomePopup>();
        Assert.False(Manager.IsEventStarted);
        UntilQuiet();
        Show<ChallengeFeedScreen>();
        Frames(120);
        Assert.False(Canvas.HasOpenPopupOfType<CoopWelcomePopup>());
    }

    [Fact]
    public void Who_invites_somebody_too_late_reads_so_in_the_row()
    {
        Canvas.OpenPopup<CoopInviteUsersPopup>();
        Until(static () => Scene.All<CoopInviteUserLayout>().Any());
        // All places are taken on another device.
        for (int slot = 0; slot < 3; slot++) Answer(CoopServices.DebugInvite());
        Tap(StringConstants.Coop.PartnerUp);
        Until(static () => Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == StringConstants.Coop.InvitationDescriptionUnavailable));
        TakeErrors();
    }

    [Fact]
    public void Possible_partners_come_by_themselves_once_the_line_is_good_again()
    {
        using var line = BeginOnBadLine();
        UntilQuiet();
        line.IsDown = true;
        Canvas.OpenPopup<CoopInviteUsersPopup>();
        Until(static () => PopupText.Contains(StringConstants.Errors.PoorConnectionBody));
        line.IsDown = false;
        Until(static () => Scene.All<CoopInviteUserLayout>().Any());
        Assert.DoesNotContain(StringConstants.Errors.PoorConnectionBody, PopupText);

        // Cache: the list is there at once when the popup opens again.
        Canvas.ClearPopupStack();
        Frames(60);
        Canvas.OpenPopup<CoopInviteUsersPopup>();
        Assert.NotEmpty(Canvas.TopPopup!.AllBelow<CoopInviteUserLayout>());

        // Lost response: this invitation does reach the server.
        (line.DropsResponsesOf, line.DropsOnce) = ("coop-event/invite", true);
        Tap(StringConstants.Coop.PartnerUp);
        Until(static () => PopupText.Contains(StringConstants.Coop.InvitationFailed));
        Tap(StringConstants.Coop.PartnerUp);
        Until(static () => PopupText.Contains(StringConstants.Coop.Sent));
        TakeErrors();
    }

    [Fact]
    public void Whoever_still_looks_for_partners_when_the_event_ends_reads_so()
    {
        Canvas.OpenPopup<CoopInviteUsersPopup>();
        Until(static () => Scene.All<CoopInviteUserLayout>().Any());
        Loop.UtcNow = fair.Until.AddSeconds(5);
        Complete(Manager.FetchProgress());
        Until(static () => PopupText.Contains(StringConstants.Coop.EventEnded));
    }

    [Fact]
    public void Who_asks_while_the_player_looks_for_a_partner_can_be_accepted_there()
    {
        UntilQuiet();
        Canvas.OpenPopup<CoopInviteUsersPopup>();
        Until(static () => Scene.All<CoopInviteUserLayout>().Any());
        Assert.Null(UiLocator.Find(StringConstants.Coop.Accept));
        Manager.HandleInvitationLink($"{Complete(Manager.FetchInviteUserList())![^1].Profile!.Id}");
        Tap(StringConstants.Coop.Accept);
        Until(static () => Coop.TeamCount == 1);
    }

    [Fact]
    public void Whoever_has_answered_one_invitation_finds_the_next()
    {
        UntilQuiet();
        int[] askers = [.. Complete(Manager.FetchInviteUserList())!.Take(2).Select(static one => one.Profile!.Id)];
        foreach (int one in askers) Manager.AddPushInvite(new(one, []));
        var greetings = new HashSet<string>();
        foreach (int _ in askers)
        {
            UntilPopup<CoopInviteReceivedPopup>();
            greetings.Add(string.Join(' ', Canvas.TopPopup!.AllBelow<Label>().Select(static label => label.PlainText)));
            Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        }
        Assert.Equal(2, greetings.Count);
    }

    [Fact]
    public void An_invitation_waits_until_the_player_has_closed_what_he_reads()
    {
        UntilQuiet();
        int sender = Complete(Manager.FetchInviteUserList())![^1].Profile!.Id;
        CoopManager.OpenCoopInfoPopup();
        Manager.AddPushInvite(new(sender, []));
        Frames(60);
        Assert.True(Canvas.IsTopPopup<CoopInfoPopup>());
        UntilPopup<CoopInviteReceivedPopup>();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_closes_once_all_teams_are_full_and_whoever_still_accepts_it_reads_why(bool isHeardInTime)
    {
        UntilQuiet();
        Manager.AddPushInvite(new(Complete(Manager.FetchInviteUserList())![^1].Profile!.Id, []));
        Until(static () => Canvas.TopPopup?.Get<CoopInviteReceivedPopup>() is { IsAnimating: false });
        for (int slot = 0; slot < 3; slot++) Answer(CoopServices.DebugInvite());
        if (isHeardInTime) Complete(Manager.FetchProgress());
        else
        {
            Tap("acceptButton");
            // With the developers' tools, an error popup with details lies above the message.
            Until(static () => Canvas.ErrorPopupCount > 0);
            Tap(StringConstants.Ok);
            Until(static () => PopupText.Contains(StringConstants.Coop.AllTeamsFull));
            TakeErrors();
        }
        Until(static () => !Canvas.HasOpenPopupOfType<CoopInviteReceivedPopup>());
    }

    [Fact]
    public void Whoever_follows_a_neighbours_link_into_a_team_can_join_it_or_reads_why_not()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "coop-event/invite", once: true);
        UntilQuiet();
        int[] senders = [.. Complete(Manager.FetchInviteUserList())!.TakeLast(2).Select(static one => one.Profile!.Id)];
        Follow(senders[0]);
        UntilPopup<CoopInviteReceivedPopup>();
        Assert.Null(line.DropsResponsesOf);
        Tap("acceptButton");
        Until(() => Coop.HasPartner(senders[0]));

        UntilQuiet();
        Follow(senders[0]);
        Until(static () => PopupText.Contains(StringConstants.Coop.AlreadyOnTeam));
        TeamUp();
        Follow(senders[1]);
        Until(static () => PopupText.Contains(StringConstants.Coop.AllTeamsFull));
        TakeErrors();

        static void Follow(int sender) => Links.Open($"{LinkData.UriPrefix}?invite=coop&user={sender}");
    }

    [Fact]
    public void Invitations_end_with_their_event_and_whoever_accepts_one_is_a_partner_though_the_answer_was_lost()
    {
        using var line = BeginOnBadLine();
        UntilQuiet();
        var candidates = Complete(Manager.FetchInviteUserList())!;
        int early = candidates[^2].Profile!.Id, sender = candidates[^1].Profile!.Id;
        PassTo(fair.Until.AddMinutes(1));
        Until(static () => !Manager.IsEventLive);
        Manager.AddPushInvite(new(early, []));
        PassTo(Fair.Get(fair.Id + 1).From.AddMinutes(5));
        Until(static () => Manager.IsEventLive);
        UntilQuiet();
        Manager.HandleInvitationLink($"{sender}");
        UntilPopup<CoopInviteReceivedPopup>();
        (line.DropsResponsesOf, line.DropsOnce) = ("coop-event/answer-invite", true);
        Tap("acceptButton");
        Until(() => Coop.HasPartner(sender));
        // Invitations from the last event have expired.
        UntilQuiet();
        Manager.CheckNewInvitations();
        Frames(60);
        Assert.False(Canvas.HasOpenPopupOfType<CoopInviteReceivedPopup>());

        // Stale response: a status requested before the invitation was accepted must not remove the partner.
        Assert.Null(Answer(CoopServices.InviteFriend(AuthServices.UserId, early, fromDeeplink: true, "", placement: -1)).Error);
        line.DelaysResponseOnce = "coop-event/status";
        var news = Manager.FetchProgress();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(Manager.AcceptInvitation(early)));
        line.LetGo();
        Complete(news);
        Assert.True(Coop.HasPartner(early));
        TakeErrors();
    }

    [Fact]
    public void Whoever_has_asked_while_the_game_was_away_is_heard_although_answers_were_lost()
    {
        int sender = Complete(Manager.FetchInviteUserList())![^1].Profile!.Id;
        Assert.Null(Answer(CoopServices.InviteFriend(AuthServices.UserId, sender, fromDeeplink: true, "", placement: -1)).Error);
        using var line = BeginOnBadLine(dropsResponsesOf: "get-invite-users");
        UntilCaughtUp();
        UntilQuiet();
        line.DropsResponsesOf = null;
        UntilPopup<CoopInviteReceivedPopup>();
        TakeErrors();
    }

    [Fact]
    public void A_beginner_who_has_followed_a_link_into_a_team_is_asked_once_he_has_the_level()
    {
        int sender = Complete(Manager.FetchInviteUserList())![^1].Profile!.Id;
        Answer(UserServices.SetLevel(3));
        End();
        Begin();
        Manager.HandleInvitationLink($"{sender}");
        Until(static () => PopupText.Contains(string.Format(StringConstants.Coop.LinkLevelTooLow, CoopManager.MinLevel)));
        End();
        Begin();
        Engine.Get<UserLevelManager>()!.HandleExpChange(Answer(UserServices.SetLevel(8)).Data);
        Until(static () =>
        {
            if (Canvas.IsTopPopup<CoopInviteReceivedPopup>()) return true;
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            // The game checks for invitations at each visit to the feed, since other popups may have been in the way the first time.
            else if (!Canvas.HasOpenOrQueuedPopup && !IsCalling) Manager.CheckNewInvitations();
            return false;
        });
    }

    // ---- in a garden ----

    static DesignData Design => Engine.Get<DesignManager>()!.DesignData!;
    static SpawnerIcon IconOf(Spawner slot) => Scene.All<SpawnerIcon>().Single(icon => icon.GetSpawner() == slot);
    static string Counted => Scene.All<SideCoopCounter>().Single().Object.Below<Label>()!.Text;

    static void Put(Spawner slot, bool isOwned)
    {
        var manager = Engine.Get<DesignManager>()!;
        manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        var item = manager.GetFittingItems(slot).First(static item => !item.IsOwned() && item.ShowInShop() && !item.IsProgressionLocked());
        if (isOwned) GlobalData.UserData!.Inventory!.Set(new(Table.Item, item.Id, 1));
        manager.SelectItem(slot, item, logUndo: true);
    }

    static void EnterGarden()
    {
        // The welcome popup would otherwise open over the garden.
        Manager.ShowWelcomePopup();
        UntilQuiet();
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level)));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
    }

    [Fact]
    public void A_garden_brings_as_many_tokens_as_its_last_look_promises()
    {
        DismissLevelUps();
        EnterGarden();
        int[] items = Device.Design(Server, AuthServices.UserId, Challenge.Find(Design.ChallengeData.Id)!);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        // Optional slots after the third stay empty once all wishes are met.
        int spare = 0;
        foreach (var slot in Design.SceneData.Spawners.OrderByDescending(SpawnerUtilities.IsRequired))
        {
            if (items[slot.SpawnerIndex] == 0 || !SpawnerUtilities.IsRequired(slot) && spare++ >= 3 && AreWishesMet()) continue;
            Engine.Get<DesignManager>()!.SelectSpawner(slot, doubleTap: false, logUndo: true);
            Engine.Get<DesignManager>()!.SelectItem(slot, GlobalData.GameData!.Items[items[slot.SpawnerIndex]]!, logUndo: true);
        }
        Canvas.TopScreen!.Get<DesignScreen>()!.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        int promised = CoopUtils.GetTokenRewardCount(Design);
        Tap("Submit");
        Until(static () => CoopManager.CurrentCoopTokens > 0);
        Assert.Equal(promised, CoopManager.CurrentCoopTokens);

        static bool AreWishesMet() =>
            RuleUtils.GetRules(Design.ChallengeData).TrueForAll(static rule => RuleUtils.Evaluate(rule, Design.EntryData, out _, true));
    }

    [Fact]
    public void An_event_that_ends_takes_its_tokens_out_of_an_open_garden()
    {
        EnterGarden();
        Until(static () => Scene.All<SpawnerIcon>().Any(static icon => icon.Token.CurrentState == State.Shown));
        Loop.UtcNow = fair.Until.AddSeconds(5);
        Until(static () => Scene.All<SpawnerIcon>().All(static icon => icon.Token.CurrentState == State.Hidden)
            && !Scene.All<SideCoopCounter>().Any(static one => one.Object.IsActive));
        Assert.NotNull(Canvas.TopScreen!.Get<DesignScreen>());
    }

    [Fact]
    public void In_a_wide_window_tokens_are_counted_at_its_edge_and_beside_an_open_picker()
    {
        Canvas.Layers.Canvas.OwnSize = (1600, 900);
        EnterGarden();
        var counter = Scene.All<SideCoopCounter>().Single().Rectangle;
        Until(() => Math.Abs(counter.WorldArea.XMax - 1600) < 1);
        Engine.Get<DesignManager>()!.SelectSpawner(Design.SceneData.Spawners.First(static slot => slot.ShowIcon), doubleTap: false, logUndo: true);
        Until(() => Math.Abs(counter.WorldArea.XMax - Scene.All<SelectionPanel>().Single().Rectangle.WorldArea.XMin) < 20);
    }

    [Fact]
    public void A_place_shows_its_token_until_something_of_the_players_own_stands_there()
    {
        EnterGarden();
        var slots = Design.SceneData.Spawners.Where(static slot => slot is { ShowIcon: true, Instance: null }).ToLookup(SpawnerUtilities.IsRequired);
        var (mine, tried) = (slots[false].First(), slots[false].Last());
        Until(() => IconOf(mine).Token.CurrentState == State.Shown);
        Assert.All(slots[true], static slot => Assert.Equal(State.Hidden, IconOf(slot).Token.CurrentState));

        Put(mine, isOwned: true);
        Until(static () => Counted == "1");
        Put(tried, isOwned: false);
        Until(() => IconOf(tried).Token.CurrentState == State.Floating);
        Frames(120);
        Assert.Equal("1", Counted);

        while (Design.UndoController.CanUndo) Design.UndoController.Undo();
        Until(() => IconOf(mine).Token.CurrentState == State.Shown && IconOf(tried).Token.CurrentState == State.Shown && Counted == "0");
    }
}
