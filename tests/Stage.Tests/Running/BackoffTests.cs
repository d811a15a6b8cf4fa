using Stage;

public class BackoffTests
{
    [Fact]
    public void Each_pause_is_twice_as_long_until_the_longest_however_often_something_fails()
    {
        var pause = new Backoff(0.5, 3);
        Assert.Equal([0.5, 1, 2, 3, 3, 3], ((int[])[0, 1, 2, 3, 4, int.MaxValue]).Select(pause.After));
    }
}
