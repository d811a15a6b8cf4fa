using System.Text;
using Aldervane.Ads;
using Aldervane.Ads.Api.Internal;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Util;

/// Tests the start of the ads SDK, from its initialisation to the first available ad.
public class AdsStartTests : AdsTest
{
    const string TooEarly = "Ads SDK being called before completing initialization. Consider implementing callbacks";

    readonly List<string> warnings = [];

    void ListenToWarnings()
    {
        var handler = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            if (kind == OutputKind.Warning) warnings.Add(text);
            else handler(kind, text, exception);
        };
    }

    [Fact]
    public void The_offer_wall_starts_first_and_the_others_when_it_is_done()
    {
        Phone.Slow.UnionWith(["initTapjoy", "initMax"]);
        Start(init: false);
        Assert.DoesNotContain("initTapjoy", Phone.Calls);
        ListenToWarnings();
        Assert.False(Api.IsRewardedEligible(Store));
        Api.Init(false);
        Assert.Contains("initTapjoy", Phone.Calls);
        Assert.DoesNotContain("initMax", Phone.Calls);
        Assert.True(Api.IsRewardedEligible(Store));
        Assert.Single(warnings, one => one.EndsWith(TooEarly));
        Assert.Equal("Ads Package not initialized", AdsPackage.AdsExperimentalApi!.GetAdUnitIdString(AdType.REWARDED));
        Assert.False(Api.IsRewardedAvailable(Store));
        Assert.Equal(3, warnings.Count(one => one.EndsWith(TooEarly)));

        Phone.Tell("Tapjoy", "Mediator", "InitializationFailure");
        Assert.Equal("OfferWallInitFailure", TakeTold());
        Assert.Equal(1, Phone.Calls.Count(static call => call == "initMax"));
        Assert.False(Api.IsInitialized());
        Phone.Tell("Max", "Mediator", "InitializationSucceeded");
        Assert.Equal("InitializationFinished", TakeTold());
        Assert.Equal("unit", AdsPackage.AdsExperimentalApi.GetAdUnitIdString(AdType.REWARDED));
        Assert.Equal("Not Valid Ad Type", AdsPackage.AdsExperimentalApi.GetAdUnitIdString(AdType.NONE));
        Api.Init(false);
        Assert.Equal(1, Phone.Calls.Count(static call => call == "initMax"));
    }

    [Fact]
    public void Ads_load_themselves_when_the_settings_say_so()
    {
        Set("AdsConfig-android", "init_delay_seconds", "3", "type_rewarded");
        Set("AdsConfig-android", "init_delay_seconds", "-1", "type_offerwall");
        Start();
        Assert.Equal(["loadInterstitialMax"], Phone.Calls.Where(static call => call.StartsWith("load")));
        Pass(3);
        Assert.Equal(["loadInterstitialMax", "loadRewardedMax"], Phone.Calls.Where(static call => call.StartsWith("load")));
    }

    [Fact]
    public void A_player_who_is_spared_ads_meets_no_network()
    {
        Set("PlayerShieldConfig-android", "young", "{", "rule_static");
        Set("PlayerShieldConfig-android", "young", """{"predicate":"1 == 1"}""", "rule_static");
        Start();
        Assert.True(Api.AreAdsBlocked);
        Assert.Equal("InitializationFinished", TakeTold());
        Assert.Empty(Phone.Calls);
        const string Skipped = "load_opp_skipped AD_DISABLED";
        Assert.Equal($"{Skipped}, {Skipped}, {Skipped}", TakeEvents("reason")["init_completed, ".Length..]);
    }

    [Fact]
    public void A_run_that_is_not_chosen_tells_only_the_most_important()
    {
        Set("AdsConfig-android", "events_sampling_ratio", "0");
        Set("AdsConfig-android", "events_mandatory", " sys.ad_rewarded, ,sys.ad_will_display ");
        Start();
        Phone.Load("Max", "Rewarded");
        Api.ShowRewarded(Store);
        Phone.Tell("Max", "Rewarded", "UserRewarded");
        Assert.Equal("will_display False, rewarded", TakeEvents("is_tracked_session"));
    }

    [Fact]
    public void Networks_hear_what_the_player_answers_and_who_he_is()
    {
        Start();
        Phone.Calls.Clear();
        Aldervane.Core.CorePackage.ConsentApi!.SetGdprGranted(true);
        Assert.Equal(["grantGdprConsentMax", "setGdprConsentStatusTapjoy", "setNimbusGdprConsent"], Phone.Calls.Order());
        Phone.Calls.Clear();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("rosa");
        Assert.Equal(["setUserIdTapjoy", "setUserInfoMax"], Phone.Calls.Order());
        TakeEvents();
        Api.RevokeGdprConsent();
        Assert.Equal("gdpr_revoked", TakeEvents(""));
    }

    [Fact]
    public void Without_native_code_there_is_never_an_ad()
    {
        INativeCode.Current = new NoNativeCode();
        Start();
        Assert.IsType<AdsApiStub>(Api);
        Assert.Equal((false, "none"), (Api.IsRewardedAvailable(Store), Api.CreatePlacement(null).Primary));
        Assert.Equal("", TakeTold());
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("f", "MY======")]
    [InlineData("foobar", "MZXW6YTBOI======")]
    public void Base32_is_read_as_it_is_written(string text, string expected)
    {
        if (text == "")
        {
            Assert.Throws<ArgumentNullException>(() => StringUtils.ConvertToBase32String(text));
            return;
        }
        Assert.Equal(expected, StringUtils.ConvertToBase32String(text));
        Assert.Equal(text, Encoding.UTF8.GetString(Base32Encoding.ToBytes(expected.ToLowerInvariant())));
    }
}
