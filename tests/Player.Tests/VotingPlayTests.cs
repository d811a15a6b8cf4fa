using Hollyrest;
using Stage;

public class VotingPlayTests : PlayingTest
{
    static VoteManager Voting => Engine.Get<VoteManager>()!;

    [Fact]
    public void A_round_whose_answer_is_lost_is_told_of_and_paid_all_the_same()
    {
        using var line = BeginOnBadLine(swallows: "submit-votes", once: true);
        int before = Coins;
        Show<VotePreScreen>();
        Until(static () => Voting.Entries is not null);
        var (entries, screen) = (Voting.Entries!, Show<VoteScreen>());
        for (int pair = 0; pair < entries.Count / 2; pair++)
        {
            Until(() => screen.CanVote);
            screen.Vote(entries[2 * pair], place: 0);
            Frames(60);
            // After the last pair, it may be known already that nobody answers.
            if (screen.Object.Below<VoteLayout>() is { } garden) Finger.Tap(garden);
        }

        Until(static () => Canvas.ErrorPopupCount > 0 && Canvas.TopScreen?.Get<VotePreScreen>() is not null);
        Until(() => Coins > before);
        Assert.Equal(PaidByServer, Coins - before);
        TakeErrors();
    }

    int PaidByServer => InStore(static data => data.One(
        $"SELECT SUM(Change) FROM Ledger WHERE Player = {GlobalData.UserId} AND Commodity = '1_2' AND Type = 'VoteEnded'", static row => row.GetInt32(0)));
}
