using System.Globalization;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Managers;

/// Tests the publisher's forecast of the mediator's prices, and the minimum bid that follows from it.
public class ForecastTests : ServiceTest
{
    readonly List<FaultyServer.Request> asked = [];
    string forecast = """
        [{"adUnitId":"b","lineItems":[{"networkLineItemId":"1","networkName":"admob","estimatedCpm":4.5,"paddingPercentage":10},
        {"networkLineItemId":"2","networkName":"admob","shouldIgnore":true},
        {"networkLineItemId":"3","networkName":"admob","isBackfill":true}]},{"adUnitId":"a","lineItems":[]}]
        """;

    public ForecastTests()
    {
        Folders.Resources = Directory.CreateDirectory(Path.Combine(Folders.Data, "resources")).FullName;
        AtomicFile.Write(Path.Combine(Folders.Resources, "AldervaneConfig", "default-config.json"), """
            {"AdsConfig-android":{"properties":[{"key":"quillmarsh_enabled","value":"true","configType":""},
            {"key":"quillmarsh_auth_token","value":"token","configType":""},
            {"key":"quillmarsh_signature_secret","value":"secret","configType":""}],"timestamp":"2020-01-01T00:00:00Z"}}
            """);
        string services = CommonConfig.GetConfig().Services!;
        Templates.Source = new TemplateTexts(("CommonConfig",
            $"""<CommonConfig apiKey="garden" services="{services}" nonMobileBundleId="garden.test"/>"""))
        { Behind = Templates.Source };
    }

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (!request.Path.StartsWith("/v2/product")) return new(404);
        asked.Add(request);
        return new(200, forecast);
    }

    RtbManager Start()
    {
        CorrowinSdk.Start();
        var units = new Dictionary<AdType, AdTypeDemandConfig> { [AdType.INTERSTITIAL] = UnitOf("b"), [AdType.REWARDED] = UnitOf("a") };
        var rtb = new RtbManager(
            new(new NimbusGeneralDemandConfig(true, "key", "we")),
            new(new(ProviderType.MAX, true, "key"), units),
            new(), null, AldervaneServiceFactory.GetService<IEngineFacade>(), AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>());
        rtb.FetchRtbAdUnitsInfo("D&E");
        Pass(3);
        return rtb;

        static MaxAdTypeDemandConfig UnitOf(string id) => new(true, [new("other", "elsewhere"), new(id, "garden.test")], null);
    }

    [Fact]
    public void Prices_are_asked_for_signed_and_kept_for_some_hours()
    {
        Start();
        var request = Assert.Single(asked);
        Assert.Equal("/v2/product/garden/ad-units?adUnitId=b&adUnitId=a&country=D%26E", request.Path);
        Assert.Equal("Bearer token", request.Headers["Authorization"]);
        Assert.Equal("79b2783175bd529d664de7bab824b8b8cc6ebdc7dff10230dc95dd007e3d6d9e", request.Headers["X-Quillmarsh-Signature"]);
        Loop.UtcNow += TimeSpan.FromHours(7);
        Start();
        Assert.Single(asked);
        forecast = """[{"adUnitId":"b","lineItems":[]}]""";
        Loop.UtcNow += TimeSpan.FromHours(2);
        Start();
        // The forecast lacks one of the ad units, so it is requested again.
        Start();
        Assert.Equal(3, asked.Count);
    }

    [Theory]
    [InlineData("1", "PUBLISHER_DEFINED", 0.003, "4.95")]
    [InlineData("1", "exact", 0.003, "3.3")]
    [InlineData("1", "estimated", 0.009, "4.95")]
    [InlineData("2", "exact", 0.003, "")]
    [InlineData("3", "exact", 0.003, "0")]
    [InlineData("9", "exact", 0.003, "3")]
    [InlineData("9", "estimated", 0.003, "")]
    [InlineData(null, "", 0, "0")]
    public void A_bidder_has_to_pay_more_than_the_mediator(string? lineItem, string precision, double revenue, string expected)
    {
        var rtb = Start();
        var main = new LoadFunnel(new(new AdsConfig()), AdMediator.MAX, AdType.INTERSTITIAL);
        main.SetIsLoading("b");
        if (lineItem is null) main.SetIsFailed(FailureInfo.Parse("{}"));
        else main.SetIsLoaded(new() { NetworkLineItemId = lineItem, Network = "admob", Precision = precision, Revenue = revenue });
        Assert.Equal(expected, rtb.CalculateFloorPrice(main)?.ToString("0.####", CultureInfo.InvariantCulture) ?? "");
    }
}
