using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// Calls without a connection get a stored response, which the route's decorator may change.
public sealed class OfflineResponseProviderTests : PlayerTest
{
    protected override void Configure(KinloftServicesConfiguration settings) => (settings.IsOfflineEnabled, settings.OfflineIsError) = (true, false);

    static OfflineResponseProvider Provider => CommonServiceFactory.GetService<OfflineResponseProvider>();

    static Response<StringResponse> Ask()
    {
        Response<StringResponse>? answer = null;
        NetworkService.QueueNetworkRequest(new NetworkRequestFactory().CreateNetworkRequest<StringResponse>(
            "weather", HttpMethod.Get, null, heard => answer = heard, NetworkRequestPriority.High));
        Until(() => answer is not null);
        return answer!;
    }

    [Fact]
    public void What_the_server_said_once_is_said_again_offline()
    {
        Answers["GET weather"] = _ => Response.Success(new StringResponse { Value = "sun" });
        Provider.BakedResponsesDirectory = Path.Combine(Folders.Data, "answers");
        Provider.InstallProvider<StringResponse>("weather",
            (response, isFromServer) => (response.Data ??= new()).Value += isFromServer ? ", live" : ", from memory");
        NetworkService.ForceOffline = true;
        Assert.Equal(", from memory", Ask().Data?.Value);
        NetworkService.ForceOffline = false;
        Provider.BakeNextResponse("weather");
        Assert.Equal("sun, live", Ask().Data?.Value);
        Assert.Equal("sun, live", Ask().Data?.Value);

        NetworkService.ForceOffline = true;
        Assert.Equal("sun, live, from memory", Ask().Data?.Value);
        File.WriteAllText(Provider.GetBakedResponseFilename("weather"), "nonsense");
        Assert.Equal(Errors.General.NetworkingError, Ask().Error);
        Assert.Contains("Failed to load baked response", Assert.Single(TakeErrors()));
    }

    protected override void Stop()
    {
        NetworkService.ForceOffline = false;
        base.Stop();
    }
}
