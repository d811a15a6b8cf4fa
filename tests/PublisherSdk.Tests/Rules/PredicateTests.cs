using Aldervane.RuleEngine;

public class PredicateTests : SdkTest
{
    readonly PredicateService predicates;

    public PredicateTests()
    {
        CorrowinSdk.Start();
        predicates = RuleEnginePackage.PredicateApi!;
        predicates.AddNamespaceProcessor("Device", static key => key switch { "Memory" => 4096L, "Model" => "rose 5", "Rooted" => false, _ => null });
        predicates.AddNamespaceProcessor("User", static _ => null);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("TRUE OR FALSE AND FALSE", false)]
    [InlineData("TRUE OR (FALSE AND FALSE)", true)]
    [InlineData("Device:Memory >= 4096 AND Device:Memory < 4096.5", true)]
    [InlineData("5 = 5.0 = true", true)]
    [InlineData("""Device:Model = "rose 5" AND Device:Model != "Rose 5" """, true)]
    [InlineData("""Device:Model > 4 OR Device:Memory = "4096" """, false)]
    [InlineData("""Device:Model IN ["tulip", "rose 5"]""", true)]
    [InlineData("""Device:Memory IN ["4096"] AND Device:Rooted IN ["False"]""", true)]
    [InlineData("""Device:Model IN User:models""", false)]
    [InlineData("User:level = 3 OR User:level > 3 OR User:level <= 3", false)]
    [InlineData("User:level != 3", true)]
    [InlineData("FALSE AND Foo:bar = 1", false)]
    [InlineData("-2.50 < -2", true)]
    // Parts that can't be parsed are ignored.
    [InlineData("Device:Memory == 4096 §", true)]
    [InlineData("(TRUE", true)]
    [InlineData("Device:Memory > OR TRUE", true)]
    [InlineData("""Device:Model IN ["tulip","rose 5" """, true)]
    public void Predicates_hold_or_not(string predicate, bool holds) => Assert.Equal(holds, predicates.Eval(predicate));

    [Theory]
    [InlineData("Foo:bar = 1", "Invalid namespace processor :Foo")]
    [InlineData("\"text\"", "neither true nor false")]
    [InlineData("User:level AND TRUE", "neither true nor false")]
    [InlineData("5 IN \"5\"", "is no list")]
    [InlineData("TRUE AND", "neither true nor false")]
    public void What_cannot_be_told_does_not_hold(string predicate, string reason)
    {
        Assert.False(predicates.Eval(predicate));
        Assert.Contains(reason, Assert.Single(TakeErrors()));
    }

    [Fact]
    public void No_predicate_is_long_enough_to_bring_the_game_down()
    {
        Assert.False(predicates.Eval(new string('(', 1_000_000)));
        Assert.False(predicates.Eval(string.Join(" AND ", Enumerable.Repeat("TRUE", 1_000_000))));
        Assert.All(TakeErrors(), static line => Assert.Contains("it is too long", line));
        Assert.True(predicates.Eval(string.Join(" AND ", Enumerable.Repeat("TRUE", 1000))));
    }

    [Fact]
    public void The_device_can_be_asked()
    {
        CorrowinSdk.Start();
        Frames(1);
        Assert.True(RuleEnginePackage.PredicateApi!.Eval("""
            Device:IsRooted != User:level AND Device:NetworkType = "Unknown" AND Device:deviceType = "Desktop" AND Device:supportsVibration = FALSE
            """));
        Assert.True(RuleEnginePackage.PredicateApi.Eval("""
            Device:OSName = "android" AND Device:processorCount >= 1 AND User:level != 1 AND Device:systemMemorySize > 100
            AND Device:AppVersion != Device:Locale AND Device:batteryLevel <= 1
            """));
    }
}
