using Hollyrest;
using Verrow.Common.Vote;

public sealed class VoteManagerTests : ChallengeTest
{
    const string Judged = "voting/VotedEntries";

    static GetVotingPairsResponse Round(int entries, int profiles) => new()
    {
        Entries = [.. Enumerable.Range(0, entries).Select(static i => new Verrow.Common.Entry.EntryResultDto { EntryId = $"{i}_challenges_1" })],
        Profiles = [.. Enumerable.Range(0, profiles).Select(static i => new Verrow.Common.Dtos.ProfileDto { Id = i })],
    };

    [Fact]
    public void An_entry_without_a_partner_is_left_out()
    {
        var round = Round(7, 7);
        Assert.True(VoteManager.ValidateVotingData(round));
        Assert.Equal((6, 6), (round.Entries!.Count, round.Profiles!.Count));
        Assert.False(VoteManager.ValidateVotingData(Round(1, 1)));
        Assert.False(VoteManager.ValidateVotingData(new()));
        Assert.False(VoteManager.ValidateVotingData(Round(6, 5)));
        Assert.Contains(TakeErrors(), static text => text.Contains("Entry/Profile Count Mismatch"));
    }

    [Fact]
    public void What_was_judged_is_known_until_its_challenge_is_over()
    {
        var (judged, over, other) = (Add(-3, -1), Add(-50, -48), Add(-3, -1));
        foreach (var one in (ChallengeData[])[judged, over, other]) Enter(one.Id);
        LocalStorage.SaveFile(Judged, $"[{judged.Id},{over.Id},999999]");
        var manager = Engine.Add<VoteManager>();
        Assert.Equal(1, manager.GetEnteredChallengeCount());
        manager.SaveVotedEntries();
        Assert.Equal($"[{judged.Id}]", LocalStorage.GetFile(Judged));
        Assert.Contains(TakeErrors(), static error => error.Contains("999999"));
    }

    [Theory]
    [InlineData("[1383,\"x\"]")]
    [InlineData("{}")]
    [InlineData("[13")]
    public void A_damaged_file_counts_as_nothing_judged(string text)
    {
        LocalStorage.SaveFile(Judged, text);
        Assert.Empty(Engine.Add<VoteManager>().VotedEntries);
        Assert.Contains(TakeErrors(), static error => error.Contains("What was judged can't be read"));
    }
}
