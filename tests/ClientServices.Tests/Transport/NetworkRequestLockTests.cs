using Kinloft.Client.Services;

namespace ClientServices.Tests.Transport;

public class NetworkRequestLockTests
{
    [Fact]
    public void Whoever_asks_meanwhile_hears_the_one_answer()
    {
        var shared = new NetworkRequestLock<string>();
        var heard = new List<string>();
        Assert.False(shared.Extend());
        Assert.True(shared.Acquire(answer => heard.Add($"first {answer}")));
        Assert.False(shared.Acquire(answer => heard.Add($"second {answer}")));
        Assert.True(shared.Acquire(answer => heard.Add($"impatient {answer}"), TimeSpan.Zero));
        Assert.True(shared.Extend());
        shared.Release("roses");
        Assert.Equal(["first roses", "second roses", "impatient roses"], heard);

        Assert.True(shared.Acquire());
        shared.Release("tulips");
        Assert.Equal(3, heard.Count);
    }
}
