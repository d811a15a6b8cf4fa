using Kinloft.Client.Services;
using Kinloft.Common;

public class KinloftServicesTests : SessionTest
{
    [Fact]
    public void A_second_start_is_refused_and_changes_nothing()
    {
        var configuration = KinloftServices.Configuration;
        KinloftServices.Initialize(() => new(), new());

        Assert.Same(configuration, KinloftServices.Configuration);
        Assert.Contains("Initialize should only be called once", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Without_messages_nothing_starts()
    {
        End();
        KinloftServices.Initialize(() => new(), new());

        Assert.False(KinloftServices.IsInitialized);
        Assert.Contains("ProtobufSerializer", Assert.Single(TakeErrors()));
    }

    [Theory]
    [InlineData("QA", "https://qa.example//", "QA", "https://qa.example")]
    [InlineData(" ", " ", "", "https://live.example")]
    [InlineData(null, null, "", "https://live.example")]
    public void The_environments_address_goes_first(string? name, string? url, string expectedName, string expectedUrl)
    {
        var environment = CorrowinEnvironment.From(new()
        {
            ServerUrl = "https://live.example",
            Environment = name is null ? null : new() { EnvironmentName = name, ApiUrl = url },
        });
        Assert.Equal(new(expectedName, expectedUrl), environment);
    }

    [Fact]
    public void What_the_device_reports_follows_the_game()
    {
        KinloftServices.SetDeviceLocale("de-DE");
        KinloftServices.SetAutoConfigBranch("roses");
        Assert.Contains("c_locale=de-DE", NetworkService.DefaultQueryString);
        Assert.Contains("c_ac_branch=roses", NetworkService.DefaultQueryString);
        KinloftServices.ResetAutoConfigBranch();
        Assert.DoesNotContain("c_ac_branch", NetworkService.DefaultQueryString);
    }

    [Fact]
    public void Draining_lets_files_be_written()
    {
        DiskBasedCache.Set(CacheKeys.Store, new UserDto());
        bool isDrained = false;
        KinloftServices.DrainAllPendingWork(() => isDrained = true);
        Until(() => isDrained);
        Assert.True(File.Exists(DiskBasedCache.FilePath(CacheKeys.Store)));
    }

    [Fact]
    public void What_still_waited_at_the_end_is_not_sent_after_the_next_start()
    {
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        NetworkService.QueueNetworkRequest(requests.CommodityManifest<CommodityDto>(null, null, NetworkRequestPriority.Low));
        StartAgain();

        int answers = 0;
        Answers["GET config"] = _ => Response.Success();
        Answers["GET commodities/manifest"] = _ => { answers++; return Response.Success(); };
        var factory = CommonServiceFactory.GetService<NetworkRequestFactory>();
        Ended(done => NetworkService.QueueNetworkRequest(factory.GetStandardSettings(answer => done(answer.Error))));

        Assert.Equal(0, answers);
    }
}
