using Aldervane.Torvane;
using Stage;

public class AssertionTests : StageTest
{
    [Theory]
    [InlineData("before + 1000 - 50 = 1200", true)]
    [InlineData("before < 30", false)]
    [InlineData("before>=250", true)]
    [InlineData("Torvane.Version = 7.2.3", true)]
    [InlineData("Torvane.Version.Length > before", false)]
    [InlineData("TorvaneCommand.Driver = 1", false)]
    [InlineData("a garden - mine = a garden - mine", true)]
    [InlineData("a != b", true)]
    public void Tests_compare_what_they_know_with_what_the_game_knows(string expression, bool isTrue)
    {
        TorvaneVariableRegistry.PublishVariableValue("before", "250");
        Assert.Equal(isTrue, TorvaneAssertion.Assert(expression));
    }

    [Theory]
    [InlineData("before")]
    [InlineData("Nobody.Knows = 1")]
    [InlineData("Torvane.Nothing = 1")]
    [InlineData("roses + 1 = 2")]
    public void What_cannot_be_worked_out_is_not_taken_for_true(string expression) =>
        Assert.Throws<ArgumentException>(() => TorvaneAssertion.Assert(expression));
}
