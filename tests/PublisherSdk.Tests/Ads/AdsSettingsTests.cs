using System.Globalization;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;

/// Tests how the ads settings are read, including missing and invalid ones.
public class AdsSettingsTests : AdsTest
{
    [Theory]
    [InlineData(null, "False True 5 15 5 60 -1 10")]
    [InlineData("yes", "False False 0 0 0 0 0 0")]
    [InlineData(" TRUE ", "True True 0 0 0 0 0 0")]
    [InlineData("7", "False False 7 7 7 7 7 7")]
    [InlineData("0.5", "False False 0.5 0 0.5 0.5 0.5 0.5")]
    public void What_is_missing_has_its_usual_value_and_what_cannot_be_read_none(string? value, string expected)
    {
        string[] keys = ["should_force_GDPR", "should_forward_placement_mediator", "nimbus_timeout_seconds", "nimbus_min_video_duration_seconds",
            "fullscreen_artificial_dismiss_delay_seconds", "check_fullscreen_ad_visible_native_seconds", "events_sampling_ratio"];
        foreach (string key in keys)
            if (value is not null) Set("AdsConfig-android", key, value);
        Start(init: false);
        Assert.Equal(expected, string.Join(' ', new object[]
        {
            AdsInternalConfig.ShouldForceGDPRConsent, AdsInternalConfig.ShouldForwardPlacementToMediator,
            AdsInternalConfig.GetNimbusTimeout(AdType.REWARDED), AdsInternalConfig.GetNimbusMinVideoDurationSeconds(AdType.REWARDED),
            AdsInternalConfig.GetFullscreenAdArtificialDismissDelaySeconds(AdType.REWARDED, AdMediator.MAX),
            AdsInternalConfig.GetFullscreenAdArtificialDismissDelaySeconds(AdType.REWARDED, AdMediator.NIMBUS),
            AdsInternalConfig.GetCheckFullscreenAdVisibleInNativeSeconds(AdType.REWARDED, AdMediator.MAX), AdsInternalConfig.GetEventsSamplingRatio(10),
        }.Select(static one => Convert.ToString(one, CultureInfo.InvariantCulture))));
    }

    [Fact]
    public void A_provider_is_on_when_it_has_all_that_it_needs()
    {
        Set("AdsDemand-android", "adtype_config", """
            [{"providerType":"max","enabled":true},{"providerType":"MAX","enabled":true,"adUnits":[{"adUnitId":"a"}]},{"providerType":"NIMBUS","enabled":"yes"},
            {"providerType":"AMAZON","enabled":true,"slotUuid":"slot","servingProvider":"NIMBUS"}]
            """, "type_rewarded");
        Set("AdsDemand-android", "general_config", """{"enabled":true,"apiKey":"key"}""", "provider_AMAZON");
        Set("AdsDemand-android", "general_config", """{"enabled":true,"apiKey":"key"}""", "provider_SOOMLA");
        Start(init: false);
        DemandConfig[] configs = [DemandConfigFactory.GetMax(), DemandConfigFactory.GetNimbus(), DemandConfigFactory.GetAmazon()];
        AdType[] types = [AdType.REWARDED, AdType.INTERSTITIAL];
        Assert.Equal("INTERSTITIAL, INTERSTITIAL, REWARDED", string.Join(", ", configs.SelectMany(config => types.Where(config.IsAdTypeEnabled))));
        Assert.True(DemandConfigFactory.GetSoomla().IsProviderEnabled());
        Assert.False(DemandConfigFactory.Get(ProviderType.IRONSOURCE).IsProviderEnabled());
        Assert.Equal((true, false), (IsServedBy(ProviderType.NIMBUS), IsServedBy(ProviderType.MAX)));
        Assert.StartsWith("""[{"i":"general_config-0","p":"max","d":"","v":3},{"i":"general_config-1","p":"nimbus",""",
            DemandConfigFactory.GetTrackingInfo());

        static bool IsServedBy(ProviderType provider) => DemandConfigFactory.GetAmazon().IsAdTypeConfigServedByAmazonProvider(AdType.REWARDED, provider);
    }

    [Fact]
    public void Settings_can_be_lists_and_records()
    {
        Set("AdsSupplyConfig", "levels", "[1,2,3]");
        Set("AdsSupplyConfig", "rule", """{"name":"first","count":2}""");
        Start();
        Assert.Equal([1, 2, 3], AdsDynamicRemoteConfig.GetIntListValue("AdsSupplyConfig", "levels", null)!);
        Assert.Equal(["7"], AdsDynamicRemoteConfig.GetStringListValue("AdsSupplyConfig", "other", ["7"])!);
        Assert.Equal("first", AdsDynamicRemoteConfig.GetJsonStringValue("AdsSupplyConfig", "rule", "name"));
        Assert.Equal([2, 5, 5], new[] { ("rule", "count"), ("rule", "name"), ("other", "count") }
            .Select(static one => AdsDynamicRemoteConfig.GetJsonIntValue("AdsSupplyConfig", one.Item1, one.Item2, 5)));
        Assert.Throws<InvalidDataException>(static () => AdsDynamicRemoteConfig.GetJsonBoolValue("AdsSupplyConfig", "levels", "name", false));
    }
}
