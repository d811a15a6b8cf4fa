using Hollyrest;
using Stage;

public class RequestQueueTests : GameTest
{
    [Fact]
    public void One_request_runs_at_a_time_and_one_that_fails_is_in_nobodys_way()
    {
        ClaimMainThread();
        var requestQueue = new RequestQueue();
        int running = 0;
        var answers = Enumerable.Range(1, 4).Select(number => requestQueue.Run(() => Request(number))).ToList();
        Frames(60);

        Assert.True(answers[0].IsFaulted);
        Assert.Equal([2, 3, 4], answers.Skip(1).Select(Complete));

        async Task<int> Request(int number)
        {
            Assert.Equal(1, ++running);
            await Wait.Seconds(0.1);
            running--;
            return number > 1 ? number : throw new IOException();
        }
    }
}
