using Hollyrest;

public class NUFProgressionTests
{
    [Fact]
    public void Challenges_and_items_have_names_that_the_tutorials_files_use()
    {
        var names = new NUFProgressionConfigData().Set("""{"NUFChallenges": {"NUF1": "1200", "NUF2": 1300}, "ItemCollections": {"starter": [5, 6]}}""");

        Assert.Equal((1200, 0, "1300"), (names.Challenges["NUF1"], names.Challenges["NUF2"], names.NufChallenges["NUF2"]));
        Assert.Equal("[5,6]", names.ItemCollections["\"{starter}\""]);
        Assert.Equal(("NUF1", null, true), (names.GetChallengeKey(1200), names.GetChallengeKey(7), names.IsValid));
        Assert.False(new NUFProgressionConfigData().Set("""{"NUFChallenges": {"NUF1": "1200"}}""").IsValid);
    }
}
