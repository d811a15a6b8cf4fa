public class FeatureFlagTests : SdkTest
{
    [Fact]
    public void An_installation_stays_on_the_side_on_which_it_fell()
    {
        var flags = new FeatureFlag(new EnginePlayerPrefs());
        Assert.True(flags.ShouldEnableFeature("everybody", 99));
        Assert.False(flags.ShouldEnableFeature("nobody", 0));
        bool[] drawn = [.. Enumerable.Range(0, 40).Select(number => flags.ShouldEnableFeature($"some {number}", 50))];
        Assert.Equal(2, drawn.Distinct().Count());
        Assert.Equal(drawn, Enumerable.Range(0, 40).Select(number => new FeatureFlag(new EnginePlayerPrefs()).ShouldEnableFeature($"some {number}", 50)));
    }
}
