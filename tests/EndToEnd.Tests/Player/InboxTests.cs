using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Transactions;
using Verrow.Common.Constants;
using Verrow.Common.Entry;
using Currency = Tollmere.Econ.Currency;
using Table = Tollmere.Econ.Table;

public class InboxTests : PlayingTest
{
    /// Hands in a garden, and waits until it has been judged.
    Challenge Enter()
    {
        var challenge = EnterChallenge();
        Loop.UtcNow = challenge.Until!.Value + Challenge.Voting + TimeSpan.FromHours(1);
        return challenge;
    }

    [Fact]
    public void A_result_waits_in_the_inbox_and_a_present_is_taken_out_of_its_letter()
    {
        var challenge = Enter();
        var profile = Show<ProfileScreen>();
        Until(static () => Result is not null);
        Photograph("inbox", "inbox");
        // Some days bring a letter to everybody.
        int others = Engine.Get<MailManager>()!.UnreadCount - 2;
        Assert.InRange(others, 0, 1);

        Tap(StringConstants.Challenges.ChallengeResults);
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        UntilRevealed();
        Photograph("inbox", "result");
        Canvas.TopScreen!.Below<ScrollView>()!.MoveContentToAnchoredPos(900);
        Photograph("inbox", "result below");
        Assert.Equal(others + 1, Engine.Get<MailManager>()!.UnreadCount);

        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        // The game asks for a rating after a result with five stars.
        Until(static () => Canvas.TopPopup?.Get<RateAppPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        // This event is raised for results only, not for letters with a present.
        bool isResultTold = false;
        Canvas.Listen(NUFEvent.ClaimedInboxReward, () => isResultTold = true);
        Tap("Welcome");
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        Photograph("inbox", "letter");
        // The letter's contents follow the width of the window.
        var letterPage = Canvas.TopScreen!.Below<MessageLayout>()!.Rectangle;
        float narrow = letterPage.Width;
        Canvas.Layers.Canvas.OwnSize = (1600, 1200);
        Until(() => letterPage.Width > narrow && letterPage.Object.Below<MailInviteRewardLayout>()?.Rectangle.Width > narrow);
        var picture = letterPage.Object.Below<MailImageLayout>()!.Rectangle;
        Assert.Equal(picture.Width / 2, picture.Height, 1f);
        Canvas.Layers.Canvas.OwnSize = null;
        Until(() => letterPage.Object.Below<MailInviteRewardLayout>()?.Rectangle.Width < narrow);
        int before = GlobalData.UserData!.Inventory!.GetCount(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.WateringCan);
        Tap(StringConstants.Claim);
        Until(() => GlobalData.UserData.Inventory.GetCount(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.WateringCan) == before + 2);
        Photograph("inbox", "claimed");
        Assert.False(isResultTold);
        Assert.Equal(others, Engine.Get<MailManager>()!.UnreadCount);
    }

    [Fact]
    public void A_letter_tells_first_how_a_garden_did_and_only_once()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        Enter();
        var achievements = Engine.Get<AchievementsManager>()!;
        Complete(achievements.FetchAchievementProgress());
        Complete(achievements.ClaimAchievement(achievements.FindAchievement(static one => one.IsReadyToClaim)!));
        Show<ProfileScreen>();
        Until(static () => Result is not null);
        line.DelaysResponseOnce = "entry/top";
        Tap(StringConstants.Challenges.ChallengeResults);
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        // Achievements are announced only to players with several gardens, so nine entries are faked.
        GlobalData.UserData!.ChallengeEntries = Enumerable.Range(1, 9).ToDictionary(static id => id, static id => $"{AuthServices.UserId}_challenges_{id}");
        LocalStorage.SaveFlag("Achievements", $"{GlobalData.GameData!.Achievements.GetAll()[0].Id}", true);
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
        line.LetGo();
        double celebrated = Loop.UnscaledNow + 20;
        Until(() =>
        {
            bool isRevealed = Canvas.TopScreen!.Below<ResultsLayout>() is not null && !EffectsLayerController.Controller!.IsAnimating;
            Assert.True(isRevealed || !IsTold);
            return isRevealed || Loop.UnscaledNow > celebrated;
        });
        TapFiveStars();
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            // Other popups may open, too, and would take the press of the back button.
            return IsTold && !Canvas.HasOpenOrQueuedPopup;
        });

        Show<ProfileScreen>(Neighbour.All[7].Id);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false } && Canvas.TopScreen.Below<ResultsLayout>() is not null);
        Frames(10);
        Assert.False(EffectsLayerController.Controller!.IsAnimating);
    }

    /// Ends the celebration of a result with five stars, which runs until the player taps.
    static void TapFiveStars()
    {
        if (EffectsLayerController.Controller!.IsAnimating) Finger.Tap(new System.Numerics.Vector2(375, 100));
    }

    static void UntilRevealed()
    {
        Until(static () => Canvas.TopScreen!.Below<ResultsLayout>() is not null);
        double celebrated = Loop.UnscaledNow + 20;
        Until(() => !EffectsLayerController.Controller!.IsAnimating || Loop.UnscaledNow > celebrated);
        TapFiveStars();
        Until(static () => !EffectsLayerController.Controller!.IsAnimating);
        Frames(5);
        // A popup offers to share a garden with five stars.
        if (Canvas.TopPopup is not null) Tap("Not now");
        Until(static () => Canvas.PopupCount == 0);
    }

    static MessagePanel OpenResult()
    {
        Show<ProfileScreen>();
        Tap(StringConstants.Challenges.ChallengeResults);
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        UntilRevealed();
        return Canvas.TopScreen!.Get<MessagePanel>()!;
    }

    [Fact]
    public void Whoever_looks_at_one_of_the_best_gardens_finds_all_of_them_again()
    {
        Enter();
        var page = OpenResult().Object.Below<ScrollView>()!;
        Scroll(900);
        Tap("Show more");
        // Scrolling the gardens out of sight and back must not fold their list again.
        Scroll(2600);
        Scroll(1050);
        float height = page.Object.Below<TopDesignsLayout>()!.Rectangle.Height;
        Assert.True(height > 600);

        Tap(page.Object.AllBelow<TopDesignButton>().ElementAt(7).Object);
        Until(static () => Canvas.TopScreen?.Get<EntryDetailsPanel>() is { IsAnimating: false });
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        Frames(30);
        Assert.Equal((1050, height), (page.Content.AnchoredPosition.Y, page.Object.Below<TopDesignsLayout>()!.Rectangle.Height));

        void Scroll(float place)
        {
            page.MoveContentToAnchoredPos(place);
            Frames(90);
        }
    }

    [Fact]
    public void A_letter_that_was_pinned_stays_on_top_until_it_is_pinned_no_more()
    {
        Enter();
        Show<ProfileScreen>();
        Until(static () => !IsWelcomeOnTop);
        TogglePin();
        End();
        Begin();
        Show<ProfileScreen>();
        Until(static () => IsWelcomeOnTop);
        TogglePin();
        Until(static () => !IsWelcomeOnTop);

        static void TogglePin()
        {
            Tap("Welcome");
            Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
            Canvas.TopScreen!.Get<MessagePanel>()!.OnPinPressed();
            InputManager.OnBackPressed();
            Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        }
    }

    static bool IsWelcomeOnTop => Result?.Rectangle.WorldArea.Center.Y < Find(static mail => mail.Template == Letter.Welcome.Id)?.Rectangle.WorldArea.Center.Y;

    static InboxItemLayout? Result => Find(static mail => mail.ResultData is not null);

    static InboxItemLayout? Find(Predicate<MailData> isMeant) =>
        Canvas.TopScreen!.AllBelow<InboxItemLayout>().FirstOrDefault(row => row.Data is MailData mail && isMeant(mail));

    [Fact]
    public void A_letter_that_could_not_be_thrown_away_stays_open()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        Show<ProfileScreen>().HandleLink("target=Inbox");
        Tap("Welcome");
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        var mail = Canvas.TopScreen!.Get<MessagePanel>()!.Mail!;
        line.IsDown = true;
        EventManager.Invoke(UIEvent.OnMessageDeleted, mail);
        Until(() => !Engine.Get<MailManager>()!.IsPending(mail));
        Frames(30);
        Assert.True(Canvas.IsTopScreen<MessagePanel>());

        line.IsDown = false;
        Canvas.ClearPopupStack();
        Until(static () => Canvas.PopupCount == 0);
        EventManager.Invoke(UIEvent.OnMessageDeleted, mail);
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        TakeErrors();
    }

    /// The inbox begins with its first hundred letters, so an unread one may lie beyond them.
    [Fact]
    public void An_unread_letter_that_the_list_does_not_reach_is_no_reason_to_ask_again_and_again()
    {
        Server.Controls.SetSetting("inbox_fetch_count", "1");
        End();
        Begin();
        Enter();
        Show<ProfileScreen>();
        Frames(60);
        int before = WebRequest.Count.Sent;
        Frames(300);
        // A request in each frame would make 300. Pictures that are still loading on a busy machine are allowed for.
        Assert.InRange(WebRequest.Count.Sent - before, 0, 60);
    }

    [Fact]
    public void Of_many_letters_the_old_ones_keep_their_place_and_pinned_ones_are_on_top()
    {
        for (int i = 0; i < 130; i++) Send($"old{i}", Loop.UtcNow.AddMinutes(-i - 1), read: Loop.UtcNow);
        var profile = Show<ProfileScreen>();
        profile.HandleLink("target=Inbox");
        var list = profile.Object.Below<ScrollView>()!;
        Until(() =>
        {
            list.NormalizedPosition = default;
            return profile.Inbox.Count > 130;
        });
        Frames(10);
        float place = list.Content.AnchoredPosition.Y;
        Tap(profile.Object.AllBelow<InboxItemLayout>().First(static row => UiLocator.IsOnTop(row.Object)));
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        string letter = Canvas.TopScreen!.Get<MessagePanel>()!.Mail!.Id;
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        Frames(60);
        Assert.Equal(place, list.Content.AnchoredPosition.Y, 1f);
        Assert.Equal(profile.Inbox.Count, profile.Inbox.Distinct().Count());

        // A new letter is inserted above without moving the rows in view.
        var (row, height) = (profile.Object.AllBelow<InboxItemLayout>().First(static row => UiLocator.IsOnTop(row.Object)), list.Content.Height);
        var (shown, where) = (row.Data, row.RectTransform.WorldArea.Center.Y);
        Send("new", Loop.UtcNow, read: null);
        Complete(Engine.Get<MailManager>()!.FetchMail(null, 1));
        Until(() => list.Content.Height > height);
        Assert.Equal(where, profile.Object.AllBelow<InboxItemLayout>().Single(row => Equals(row.Data, shown)).RectTransform.WorldArea.Center.Y, 1f);

        EventManager.Invoke(UIEvent.OnMessagePinned, profile.Inbox.Find(mail => mail.Id == letter));
        End();
        Begin();
        Show<ProfileScreen>().HandleLink("target=Inbox");
        Until(() => Canvas.TopScreen!.Below<Container>()!.FindIndex<MailData>(mail => mail.Id == letter) == 0);
    }

    void Send(string letter, DateTime sent, DateTime? read) => InDatabase(data => data.Run(
        $"""
        INSERT INTO Mails (Id, Player, Kind, About, Sent, Rewards, Template, Layout, Details, Read)
        VALUES ({letter}, {AuthServices.UserId}, {(int)MessageTypes.InboxMessage}, {letter}, {sent}, {""}, {Letter.SeasonOver.Id}, {"MessageLayout"}, {"{}"}, {read})
        """));

    static bool IsTold => Canvas.Layers.Object.AllBelow<ProgressToaster>().Any();

    [Fact]
    public void A_result_can_be_opened_after_somebody_elses_profile()
    {
        Enter();
        Show<ProfileScreen>(Neighbour.All[7].Id);
        Canvas.Transition<ProfileScreen>();
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false, IsViewingMyself: true });
        Tap(StringConstants.Challenges.ChallengeResults);
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_garden_whose_result_has_come_leads_to_its_letter(bool comesMeanwhile)
    {
        var challenge = EnterChallenge();
        if (!comesMeanwhile) Judge();
        var profile = Show<ProfileScreen>();
        profile.HandleLink("target=Designs");
        if (comesMeanwhile)
        {
            Until(() => profile.Object.Below<DesignButton>() is not null);
            Judge();
        }
        Tap(StringConstants.Profile.ResultsReady);
        Until(static () => Canvas.TopScreen?.Get<EntryDetailsPanel>() is { IsAnimating: false });
        int unread = Engine.Get<MailManager>()!.UnreadCount;
        Tap("See the result");
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
        Until(static () => Canvas.TopScreen!.Below<ResultsLayout>() is not null);
        Assert.Equal(unread - 1, Engine.Get<MailManager>()!.UnreadCount);

        void Judge() => Loop.UtcNow = challenge.Until!.Value + Challenge.Voting + TimeSpan.FromHours(1);
    }

    [Fact]
    public void Who_looks_at_his_garden_as_it_is_judged_is_led_to_the_result()
    {
        UntilConnected();
        var challenge = EnterChallenge();
        var profile = Show<ProfileScreen>();
        profile.HandleLink("target=Designs");
        Until(() => profile.Object.Below<DesignButton>() is not null);
        Tap(profile.Object.Below<DesignButton>()!);
        Until(static () => Canvas.TopScreen?.Get<EntryDetailsPanel>() is { IsAnimating: false });
        Loop.UtcNow = challenge.Until!.Value + Challenge.Voting;
        Tap("See the result");
        Until(static () => Canvas.TopScreen?.Get<MessagePanel>() is { IsAnimating: false });
    }

    [Fact]
    public void A_garden_that_is_opened_grows_out_of_the_empty_place()
    {
        UntilConnected();
        EnterChallenge();
        var profile = Show<ProfileScreen>();
        profile.HandleLink("target=Designs");
        Until(() => profile.Object.Below<DesignButton>() is not null);
        Tap(profile.Object.Below<DesignButton>()!);
        Until(static () => IsCovered() == true);
        Until(static () => IsCovered() == false);

        static bool? IsCovered() => Canvas.TopScreen?.Below<AnimatedResultsImage>()?.Object.Find("mask")?.Get<Mask>()?.Enabled;
    }

    [Fact]
    public void A_present_reaches_the_purse_also_of_who_has_left_its_letter()
    {
        // An absence of 20 days brings a letter with a present.
        Loop.UtcNow = Loop.UtcNow.AddDays(20);
        var letters = Answer(Engine.Get<MailManager>()!.FetchMail(null, 0))!.Inbox!.ConvertAll(static dto => new MailData().Set(dto));
        var panel = Show<MessagePanel>(letters.Find(static letter => letter.Template == Letter.Return.Id));
        int before = Coins;
        panel.OnInboxClaimPillPressed();
        panel.SetData(new MailData { Id = "other", Layout = "MessageLayout" });
        Canvas.Transition(Screens.LandingScreen);
        Until(() => Coins == before + 2500);
        Until(static () => Scene.All<CurrencyButton>().Any(static purse => purse.CoinCount == Coins));
    }

    [Fact]
    public void Whoever_takes_another_name_while_a_present_is_on_its_way_keeps_it()
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        var letter = new MailData().Set(Answer(Engine.Get<MailManager>()!.FetchMail(null, 0))!.Inbox!.Find(static one => one.TemplateId == Letter.Welcome.Id)!);
        var panel = Show<MessagePanel>(letter);
        line.DelaysResponseOnce = "read-and-claim";
        panel.OnInboxClaimPillPressed();
        Until(() => line.DelaysResponseOnce is null);
        var profile = GlobalData.UserData!.Profile!;
        profile.Name = "Ada";
        Assert.Null(Answer(Engine.Get<UserManager>()!.SetName(profile)).Error);
        line.LetGo();
        Until(() => letter.IsRewardsClaimed);
        Frames(30);
        Assert.Equal("Ada", profile.Name);
    }

    [Fact]
    public void A_present_that_was_taken_out_isnt_in_its_letter_again_by_news_of_before()
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        var manager = Engine.Get<MailManager>()!;
        var letter = new MailData().Set(Answer(manager.FetchMail(null, 0))!.Inbox!.Find(static one => one.TemplateId == Letter.Welcome.Id)!);
        line.DelaysResponseOnce = "me/inbox?";
        var late = manager.FetchMail(null, 0);
        Until(() => line.DelaysResponseOnce is null);
        Assert.NotNull(Answer(manager.ReadAndClaimMail(letter)));
        int unread = manager.UnreadCount;
        line.LetGo();
        Assert.True(Answer(late)!.Inbox!.Find(one => one.Guid == letter.Id) is { IsRead: true, IsRewardsClaimed: true });
        Assert.Equal(unread, manager.UnreadCount);
    }

    [Fact]
    public void Several_presents_of_a_letter_are_counted_once_each()
    {
        InDatabase(static data => data.Run(
            $"""
            INSERT INTO Mails (Id, Player, Kind, About, Sent, Rewards, Template, Layout, Details)
            VALUES ({"several"}, {AuthServices.UserId}, {(int)MessageTypes.InboxMessage}, {"several"}, {Loop.UtcNow},
                {"5000x1_2 200x1_1 2x1_13"}, {Letter.SeasonOver.Id}, {"MessageLayout"}, {"{}"})
            """));
        var letters = Answer(Engine.Get<MailManager>()!.FetchMail(null, 0))!.Inbox!.ConvertAll(static dto => new MailData().Set(dto));
        Show<MessagePanel>(letters.Find(static letter => letter.Id == "several"));
        var (coins, diamonds) = (Coins, Diamonds);
        Tap(StringConstants.Claim);
        Until(static () => EffectsLayerController.Controller!.IsAnimating);
        Assert.Equal((coins + 5000, diamonds + 200), WatchPurses(static () => !EffectsLayerController.Controller!.IsAnimating));
    }

    [Theory]
    [InlineData("MessageLayout", 8)]
    [InlineData("SeriesRewardLayout", 8)]
    [InlineData("SeriesRewardLayout", 1)]
    public void Each_present_of_a_letter_can_be_seen(string layout, int count)
    {
        List<LineItem> all =
        [
            new(Table.Currency, Currency.Coins, 25_000), new(Table.Currency, Currency.Diamonds, 150), new(Table.Item, 1006, 2),
            new(Table.SeedPackBox, 1001, 1),
        ];
        var letter = new MailData
        {
            Id = "many",
            Layout = layout,
            Template = Letter.SeasonOver.Id,
            DynamicContent = $$"""{"SeriesId": {{GlobalData.GameData!.Series.GetAll()[0].Id}}, "CompletedChallenges": 3}""",
            Rewards = [.. all.Concat(all).Take(count)],
        };
        var panel = Show<MessagePanel>(letter);
        var list = panel.Object.Below<ScrollView>()!;
        var view = list.Viewport.WorldArea;
        list.NormalizedPosition = default;
        Photograph("inbox", $"{layout}, {count}");
        var rows = panel.Object.AllBelow<MailRewardItem>().Select(static row => row.Rectangle.WorldArea).ToList();
        Assert.Equal(count, rows.Count);
        Assert.All(rows, row => Assert.True(row.XMin >= view.XMin && row.XMax <= view.XMax));
        Assert.True(rows[^1].YMin > panel.Object.Below<InboxClaim>()!.Rectangle.WorldArea.YMax, "The last one is above the button.");
    }

    [Fact]
    public void A_result_that_is_opened_after_another_one_has_its_page()
    {
        int garden = int.Parse(((IReadOnlyDictionary<string, string>)ConstNuf.DefaultNufChallengesIds["NUFChallenges"])["NUF1"]);
        foreach (string id in (string[])["1", "2"])
        {
            var result = new EntryResultData().Set(new EntryResultDto { EntryId = $"{AuthServices.UserId}_challenges_{garden}", Score = 3.5f });
            Canvas.Transition<MessagePanel>(new MessagePanel.LayoutData(
                new MailData { Id = id, Layout = ConstLayouts.ChallengeResultsLayout, IsRead = true, ResultData = result }, IsNew: false, null));
            Until(static () => Canvas.TopScreen?.Below<ResultsLayout>() is not null, "the page is filled");
            Show<ProfileScreen>();
        }
    }
}
