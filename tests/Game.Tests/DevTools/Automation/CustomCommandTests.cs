using Aldervane.Torvane;
using Stage;

public class CustomCommandTests : StageTest
{
    [Fact]
    public void Views_can_do_things_for_a_test_by_a_word_of_their_own()
    {
        string[]? given = null;
        CustomCommandRegistry.RegisterCommand("PruneRoses", arguments => given = arguments);
        CustomCommandRegistry.RegisterCommand("stumble", static _ => throw new InvalidOperationException("a root"));
        TorvaneCheatCommandInterop.UseTorvane();
        var cheat = TorvaneCheatCommandInterop.CheatCommandHandler!;
        Assert.True(cheat("  PRUNEROSES  red   white "));
        Assert.Equal(["red", "white"], given!);
        Assert.True(cheat("pruneroses"));
        Assert.Empty(given!);
        Assert.Empty(TakeErrors());
        Assert.False(cheat("Dig deep"));
        Assert.False(cheat("Stumble"));
        Assert.False(cheat(" "));
        Assert.Collection(TakeErrors(), static one => Assert.Equal("TORVANE: No command handler for verb [dig] was found", one),
            static one => Assert.Contains("[stumble]: System.InvalidOperationException: a root", one), static one => Assert.Contains("verb []", one));
    }
}
