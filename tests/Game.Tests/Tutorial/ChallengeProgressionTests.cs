using Hollyrest;
using Stage;

public class ChallengeProgressionTests : ContentTest
{
    const string Tiers = """
        {"challengeProgression": [
            {"level": 1, "challengeIds": [11], "itemCollections": [5]},
            {"level": 2, "challengeIds": []},
            {"level": "2", "challengeIds": ["21", 22]},
            "nothing",
            {"level": 2, "challengeIds": ["", 77]},
            {"level": 3, "challengeIds": [31]}]}
        """;

    readonly NUFChallengeProgression progression;

    public ChallengeProgressionTests()
    {
        NUFManager.SetDisableNUF(false);
        ClaimMainThread();
        Engine.Add<NUFManager>();
        progression = new(new NUFProgressionConfigData().Set("""{"NUFChallenges": {"NUF1": "11", "NUF2": "21"}}"""), JSONUtils.ProcessToDict<object>(Tiers));
        // Drops the error about the tier without challenges.
        TakeErrors();
    }

    void Enter(params int[] challenges) => GlobalData.UserData!.ChallengeEntries = challenges.ToDictionary(static id => id, static id => $"entry{id}");

    [Theory]
    // Tiers up to the first unfinished one are open. Other challenges (99) are shown from the last tier on, but stay locked until it is done.
    [InlineData(new int[0], 0, false, new[] { 11 }, new[] { 21, 22, 31, 99 })]
    [InlineData(new[] { 11 }, 1, false, new[] { 11, 21, 22 }, new[] { 31, 99 })]
    [InlineData(new[] { 11, 22 }, 1, false, new[] { 21 }, new[] { 31, 99 })]
    [InlineData(new[] { 11, 21, 22 }, 2, true, new[] { 31 }, new[] { 99 })]
    // Four entries in any challenges unlock the rest.
    [InlineData(new[] { 71, 72, 73, 74 }, 0, true, new[] { 11, 31, 99 }, new int[0])]
    public void The_challenges_open_tier_by_tier(int[] entered, int tier, bool showsOthers, int[] open, int[] locked)
    {
        Enter(entered);
        Assert.Equal((tier, showsOthers, 4), (progression.GetUnlockedTierIndex(), progression.ShowLiveChallenges(), progression.NUFChallengeCount));
        Assert.All(open, id => Assert.False(progression.IsNufLocked(id)));
        Assert.All(locked, id => Assert.True(progression.IsNufLocked(id)));
    }

    [Fact]
    public void What_was_done_on_another_device_counts()
    {
        progression.Save(11);
        progression.Save(22);
        Assert.Equal((true, false, 1), (progression.IsChallengeCompleted(11), progression.IsChallengeCompleted(22), progression.GetUnlockedTierIndex()));
    }

    [Fact]
    public void Without_the_tutorial_everything_is_open()
    {
        NUFManager.SetDisableNUF(true);
        Assert.Equal((false, true, null), (progression.IsNufLocked(31), progression.ShowLiveChallenges(), progression.GetNufChallenges()));
    }
}
