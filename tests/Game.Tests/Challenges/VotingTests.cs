using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;

public sealed class VotingTests : PlayingTest
{
    [Fact]
    public void A_round_leads_from_pair_to_pair_and_pays()
    {
        Show<VotePreScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        long before = Coins;
        int pairs = Engine.Get<VoteManager>()!.Entries!.Count / 2;
        Tap("Start voting");
        Until(static () => Canvas.IsTopScreen<VoteScreen>());
        var screen = Canvas.TopScreen!.Get<VoteScreen>()!;
        for (int pair = 0; pair < pairs; pair++)
        {
            Until(() => screen.CanVote);
            Assert.Equal(pair, Engine.Get<VoteManager>()!.Votes!.Count);
            Finger.Tap(Canvas.TopScreen!.AllBelow<VoteLayout>().ElementAt(pair % 2).Object);
            Assert.False(screen.CanVote);
        }
        // The displayed balance only rises once the coin animation has landed.
        Until(static () => Canvas.TopPopup is not null);
        var purse = Canvas.Layers.Effects.Object.Below<DropdownCurrencyButton>()!.CurrencyButton;
        Assert.Equal((before, true), (purse.CoinCount, Coins > before));
        // Closing the popup has the same effect as its button.
        Until(static () => Canvas.TopPopup!.Get<VotingPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<VotingPopup>()!.OnClosePressed();
        Until(static () => Canvas.IsTopScreen<VotePreScreen>());
        Assert.Equal(Coins, purse.CoinCount);
    }

    /// A tap that is meant for the last pair must not count for the next one while its gardens are still popping in.
    [Fact]
    public void Gardens_that_are_only_coming_into_sight_take_no_vote()
    {
        var screen = Show<VoteScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        Until(() => screen.CanVote);
        var gardens = screen.Object.AllBelow<VoteLayout>().ToList();
        var judged = gardens[1].Data;
        Finger.Tap(gardens[0]);
        Frames(60);
        Finger.Tap(gardens[0]);
        Until(() => gardens[1].Data != judged && gardens[1].IsReady);
        Frames(3);
        Finger.Tap(gardens[1]);
        Assert.Single(Engine.Get<VoteManager>()!.Votes!);
        Until(() => screen.CanVote);
        Finger.Tap(gardens[1]);
        Assert.Equal(2, Engine.Get<VoteManager>()!.Votes!.Count);
    }

    /// An accepted friend request, for example, can lead to the friend's profile in the middle of a round.
    [Fact]
    public void Whoever_looks_at_somebody_after_a_vote_goes_on_judging_afterwards()
    {
        var screen = Show<VoteScreen>();
        int loaded = 0;
        screen.Listen(AnalyticsEvent.OnVotingPairLoadingComplete, () => loaded++);
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        int pairs = Engine.Get<VoteManager>()!.Entries!.Count / 2;
        for (int pair = 0; pair < pairs; pair++)
        {
            Until(() => screen.CanVote);
            // No pair is skipped, and each raises the loading event once.
            Assert.Equal(pair + 1, loaded);
            screen.OnEqualButtonPressed();
            Frames(20);
            Canvas.Transition<ProfileScreen>(Neighbour.All[7].Id);
            Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
            Frames(200);
            InputManager.OnBackPressed();
            Until(static () => Canvas.IsTopScreen<VoteScreen>());
        }
        Until(static () => Canvas.TopPopup?.Get<VotingPopup>() is not null);
    }

    [Fact]
    public void Whoever_looks_at_somebody_before_the_answer_to_the_last_vote_has_come_sees_the_reward_once()
    {
        using var line = BeginOnBadLine();
        var screen = Show<VoteScreen>();
        int shown = 0;
        screen.Listen(UIEvent.OnVotingPopupShown, () => shown++);
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        line.DelaysResponseOnce = "submit-votes";
        for (int pair = Engine.Get<VoteManager>()!.Entries!.Count / 2; pair > 0; pair--)
        {
            Until(() => screen.CanVote);
            screen.OnEqualButtonPressed();
        }
        // Waits until the owners of the last two gardens have been shown.
        Frames(200);
        // The loading animation replaces the gardens while the votes are being submitted.
        Until(() => screen.Object.Below<LoadingAnimation>()!.Object.LocalScale.X > 0);
        Canvas.Transition<ProfileScreen>(Neighbour.All[7].Id);
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        InputManager.OnBackPressed();
        Assert.Equal(0, shown);
        line.LetGo();
        Until(static () => Canvas.TopPopup?.Get<VotingPopup>() is { IsAnimating: false });
        Assert.Equal(1, shown);
        // Leaving the popup during the coin animation updates the displayed balance at once.
        InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen<VotePreScreen>() && Canvas.Layers.Object.AllBelow<CurrencyButton>().All(static purse => purse.CoinCount == Coins));
    }

    [Fact]
    public void Whoever_reads_a_message_while_the_reward_flies_finds_the_next_round_below_it()
    {
        var screen = Show<VoteScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        for (int pair = Engine.Get<VoteManager>()!.Entries!.Count / 2; pair > 0; pair--)
        {
            Until(() => screen.CanVote);
            screen.OnEqualButtonPressed();
        }
        Until(static () => Canvas.TopPopup?.Get<VotingPopup>() is { IsAnimating: false });
        Tap(StringConstants.Claim);
        Canvas.Message("Somebody waves.");
        var purse = Canvas.Layers.Effects.Object.Below<DropdownCurrencyButton>()!.CurrencyButton;
        Until(() => purse.CoinCount == Coins);
        Frames(120);
        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0 && Canvas.IsTopScreen<VotePreScreen>());
    }

    [Fact]
    public void Whoever_leaves_after_the_last_vote_and_is_back_before_its_answer_judges_the_next_round()
    {
        using var line = BeginOnBadLine();
        var screen = Show<VoteScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        line.DelaysResponseOnce = "submit-votes";
        for (int pair = Engine.Get<VoteManager>()!.Entries!.Count / 2; pair > 0; pair--)
        {
            Until(() => screen.CanVote);
            screen.OnEqualButtonPressed();
        }
        Canvas.ClearScreenStack();
        Canvas.Transition<VotePreScreen>();
        StageTest.Frames(60);
        // The last round has no pairs left and its response is still pending, but the button works.
        Tap("Start voting");
        StageTest.Frames(10);
        Assert.NotEmpty(Engine.Get<VoteManager>()!.Votes!);
        line.LetGo();
        Until(static () => Canvas.TopScreen!.Get<VoteScreen>() is { CanVote: true });
        Assert.Empty(Engine.Get<VoteManager>()!.Votes!);
    }

    [Fact]
    public void Whoever_has_gone_on_when_the_answer_to_the_last_vote_is_lost_is_left_alone_there()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "submit-votes");
        var screen = Show<VoteScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        for (int pair = Engine.Get<VoteManager>()!.Entries!.Count / 2; pair > 0; pair--)
        {
            Until(() => screen.CanVote);
            screen.OnEqualButtonPressed();
        }
        Canvas.Transition<ProfileScreen>(Neighbour.All[7].Id);
        Until(static () => Canvas.ErrorPopupCount > 0);
        Frames(60);
        Assert.NotNull(Canvas.TopScreen!.Get<ProfileScreen>());

        line.DropsResponsesOf = null;
        Canvas.CloseErrorPopup();
        InputManager.OnBackPressed();
        Until(() => screen.CanVote);
        Assert.Empty(Engine.Get<VoteManager>()!.Votes!);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Votes_that_find_no_line_to_the_server_count_and_pay_once_there_is_one(bool goesOn)
    {
        using var line = BeginOnBadLine();
        var screen = Show<VoteScreen>();
        Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
        HashSet<string?> judged = [.. Engine.Get<VoteManager>()!.Entries!.Select(static entry => entry.EntryId)];
        int before = Coins;
        for (int pair = judged.Count / 2; pair > 0; pair--)
        {
            Until(() => screen.CanVote);
            line.IsDown = pair == 1;
            screen.OnEqualButtonPressed();
        }
        Until(static () => Canvas.ErrorPopupCount > 0 && Canvas.TopScreen?.Get<VotePreScreen>() is { IsAnimating: false });
        Canvas.CloseErrorPopup();
        if (goesOn) Show<LeaderboardsScreen>();
        line.IsDown = false;
        if (!goesOn)
        {
            Until(static () => Engine.Get<VoteManager>()!.Entries is not null);
            Assert.DoesNotContain(Engine.Get<VoteManager>()!.Entries!, entry => judged.Contains(entry.EntryId));
        }
        Until(() => Coins > before && Canvas.Layers.Object.AllBelow<CurrencyButton>().All(static purse => purse.CoinCount == Coins));
        Assert.Equal(0, Canvas.PopupCount);
        TakeErrors();
    }

    [Fact]
    public void A_garden_whose_picture_could_not_be_had_is_asked_for_again()
    {
        var usual = ImageLoader.Request;
        HashSet<string> refused = [];
        ImageLoader.Request = (format, address, folder) => format == ImageLoader.AssetFormat.Render && refused.Add(address)
            ? Refuse(address)
            : usual(format, address, folder);
        try
        {
            Show<VoteScreen>();
            Until(() => refused.Count > 0);
            Until(static () => Canvas.TopScreen!.Get<VoteScreen>()!.CanVote);
            TakeErrors();
        }
        finally { ImageLoader.Request = usual; }

        static Package Refuse(string address)
        {
            var package = new Package(address) { ProcessMethod = static package => throw new FileNotFoundException(package.Address) };
            _ = package.Load();
            return package;
        }
    }

    [Fact]
    public void A_disk_that_takes_nothing_costs_no_round()
    {
        // A file with the name of the folder makes every write into it fail.
        LocalStorage.SaveFile("voting", "");
        var manager = Engine.Get<VoteManager>()!;
        for (int round = 0; round < 2; round++)
        {
            Complete(manager.GetVotingPairs());
            for (int pair = 0; pair < manager.Entries!.Count / 2; pair++) manager.Vote(null);
            long before = Coins;
            Assert.True(Complete(manager.SubmitVotes()).IsSuccess);
            Assert.Equal((null, true), (manager.Entries, Coins > before));
        }
        Assert.NotEmpty(TakeErrors());
    }
}
