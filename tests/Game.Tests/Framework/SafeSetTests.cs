using Hollyrest;

public class SafeSetTests : StageTest
{
    enum Season { Spring, Summer }

    [Fact]
    public void Data_of_another_type_is_logged_and_reads_as_the_default()
    {
        Assert.True(SafeSet.CheckType<string>("rose", out var text));
        Assert.Equal("rose", text);
        Assert.True(SafeSet.CheckType<string>(null, out _, allowNull: true));
        Assert.True(SafeSet.CheckType<int>(Season.Summer, out int number));
        Assert.True(SafeSet.CheckType<Season>(1, out var season));
        Assert.Equal((1, Season.Summer), (number, season));
        Assert.Empty(TakeErrors());

        Assert.False(SafeSet.CheckType<int>(5L, out number));
        Assert.False(SafeSet.CheckType<int>(null, out _, allowNull: true));
        Assert.False(SafeSet.CheckType<string>(7, out _));
        Assert.Equal(0, number);
        Assert.Equal(3, TakeErrors().Count);
    }

    [Theory]
    [InlineData("$Hello {name}, {name}!", true, "Hello Ann, Ann!")]
    [InlineData("$Hello {name}", false, "$Hello Ann")]
    [InlineData("{user.name} {missing} {not a key}", false, "Zoë {missing} {not a key}")]
    [InlineData("{braces} {name}", false, "{name} Ann")]
    public void Texts_are_filled_with_what_is_known(string text, bool trimDollar, string expected) =>
        Assert.Equal(expected,
            SafeSet.Format(text, new Dictionary<string, string?> { ["name"] = "Ann", ["user.name"] = "Zoë", ["braces"] = "{name}" }, trimDollar));

    [Fact]
    public void Unfilled_challenges_of_the_tutorial_disappear() =>
        Assert.Equal("[{NUF3},\"{NUF0}\"]", SafeSet.RemoveMissingNUFChallenges("[\"{NUF3}\",{NUF3},\"{NUF0}\"]"));

    [Fact]
    public void A_failed_task_is_still_waited_for()
    {
        Assert.True(Task.FromException(new TimeoutException()).IsPending());
        Assert.False(Task.CompletedTask.IsPending());
        Assert.False(((Task?)null).IsPending());
    }
}
