using Hollyrest;
using Hollyrest.Backend.Content;
using Stage;

public class VotingPlayTests : PlayingTest
{
    static VoteManager Voting => Engine.Get<VoteManager>()!;

    [Fact]
    public void A_round_whose_answer_is_lost_is_told_of_and_paid_all_the_same()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "submit-votes", once: true);
        int before = Coins;
        Show<VotePreScreen>();
        Until(static () => Voting.Entries is not null);
        var (entries, screen) = (Voting.Entries!, Show<VoteScreen>());
        for (int pair = 0; pair < entries.Count / 2; pair++)
        {
            Until(() => screen.CanVote);
            screen.Vote(entries[2 * pair], place: 0);
            Frames(60);
            // After the last pair, the failed request may already have closed the screen.
            if (screen.Object.Below<VoteLayout>() is { } garden) Finger.Tap(garden);
        }

        Until(static () => Canvas.ErrorPopupCount > 0 && Canvas.TopScreen?.Get<VotePreScreen>() is not null);
        Until(() => Coins > before);
        Assert.Equal(PaidByServer, Coins - before);
        TakeErrors();
    }

    [Fact]
    public void The_tab_that_counts_the_players_challenges_leads_to_them_and_then_counts_none()
    {
        ReachLevel(4);
        DismissLevelUps();
        var own = EnterChallenge(Calendar.Between(Server.Clock.Now, Server.Clock.Now)
            .Where(one => one.Type == ChallengeType.Daily && one.Until > Server.Clock.Now.AddMinutes(10)).MinBy(static one => one.Until));
        Complete(Engine.Get<UserManager>()!.FetchMyChallenges());
        Loop.UtcNow = own.Until!.Value.AddMinutes(1);
        Show<ChallengeFeedScreen>();
        Until(static () => Counted == 1);

        Tap("footerTab2");
        string name = GlobalData.GameData!.Challenges.GetLocalized(own.Id)!.Name;
        Until(() => Canvas.TopScreen?.Get<VotePreScreen>()?.Object.AllBelow<Label>().Any(label => label.Text == name) == true);
        Tap(StringConstants.Voting.StartVoting);
        Until(static () => Canvas.TopScreen?.Get<VoteScreen>() is { IsAnimating: false });
        for (int pair = Voting.Entries!.Count / 2; pair > 0; pair--)
        {
            Until(static () => Canvas.TopScreen!.Get<VoteScreen>()!.CanVote);
            Tap(Canvas.TopScreen!.Below<VoteLayout>()!);
        }
        Until(static () => Canvas.TopPopup?.Get<VotingPopup>() is { IsAnimating: false });
        Tap(StringConstants.Claim);
        Until(static () => Canvas.TopScreen?.Get<VotePreScreen>() is { IsAnimating: false });
        Until(static () => Counted == 0);
    }

    static int Counted => Scene.All<VotingBadge>().Single().Get<SelectorTab>()!.Badge!.Count;

    int PaidByServer => InDatabase(static data => data.One(
        $"SELECT SUM(Change) FROM Ledger WHERE Player = {GlobalData.UserId} AND Commodity = '1_2' AND Type = 'VoteEnded'", static row => row.GetInt32(0)));
}
