using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

public class BrindlewispRequestsTests : PlayerTest
{
    static IBrindlewispValue<StringResponse> Register(ConditionalNetworkRequestFunc<StringResponse> makeRequest) =>
        Brindlewisp.Build(KinloftServices.CoroutineRunner!).Register("flower", new(), makeRequest).Create().Get<StringResponse>();

    static NetworkRequest Ask(string? version, Action<Response<StringResponse>>? callback) => CommonServiceFactory.GetService<NetworkRequestFactory>()
        .CreateNetworkRequest($"flower/{version}", Kinloft.Common.HttpMethod.Get, null, callback, NetworkRequestPriority.High);

    [Fact]
    public void A_refresh_waits_for_a_connection()
    {
        Answers["GET flower"] = _ => new Response<StringResponse> { Data = new() { Value = "rose" }, Version = "1" };
        Answers["GET flower/1"] = _ => new Response<StringResponse> { Data = new() { Value = "tulip" }, Version = "2" };
        var value = Register(Ask);
        var available = value.WaitUntilAvailable();
        Until(() => available.IsOver && !value.IsLoading);

        Machine.NetworkOverride = Reachability.None;
        Frames(2);
        value.UpdateNow();
        Frames(100, 1);
        Assert.Equal((true, "rose"), (value.IsLoading, value.Value!.Value));

        Machine.NetworkOverride = null;
        Until(() => value.Value!.Value == "tulip" && !value.IsLoading);
    }

    [Fact]
    public void What_is_never_answered_is_given_up()
    {
        Answers["GET flower"] = _ => Response.Success(new StringResponse());
        var value = Register((version, _) => Ask(version, null));
        value.UpdateNow();
        Until(() => !IsBusy);
        Frames(100, 1);
        Assert.True(value.IsLoading);

        Until(() => !value.IsLoading, secondsAFrame: 1);

        Assert.Null(value.Value);
        Assert.Contains("The cached value flower can't be loaded", TakeErrors()[0]);
    }

    protected override void Stop()
    {
        Machine.NetworkOverride = null;
        base.Stop();
    }
}
