using Aldervane.Common.Providers;
using Aldervane.Core;
using Aldervane.Core.Models;
using Corrowin.Core.Api.Package;

public class ConsentTests : SdkTest
{
    [Fact]
    public void What_the_player_has_consented_to_survives_a_restart()
    {
        CorrowinSdk.Start();
        Assert.Equal(["granted", "unknown", "unknown"], Answers);
        CorePackage.ConsentApi!.SetDataSharingGranted(false);
        CorePackage.ConsentApi.SetCoppaGranted(true);
        CorrowinSdk.Start();
        Assert.Equal(["revoked", "granted", "unknown"], Answers);
    }

    [Fact]
    public void Everyone_hears_of_a_new_answer_once()
    {
        CorrowinSdk.Start();
        var heard = new List<string>();
        var dataSharing = AldervaneServiceFactory.GetService<IDataSharingConsentProvider>();
        CorePackage.ConsentApi!.OnConsentStatusChanged += consent => heard.Add($"{consent.Data.Name} {consent.IsGranted}");
        dataSharing.OnIsConsentGrantedChanged += granted => heard.Add($"sharing {granted}");
        for (int i = 0; i < 2; i++)
        {
            CorePackage.ConsentApi.SetGdprGranted(true);
            // Sharing is granted by default, but the player's own answer is reported nevertheless.
            dataSharing.SetConsentGranted(true);
        }
        Assert.Equal(["GDPR True", "share_data True", "sharing True"], heard);
    }

    [Fact]
    public void Whoever_acts_on_a_yes_hears_that_the_next_player_has_not_said_it()
    {
        CorrowinSdk.Start();
        var heard = new List<bool>();
        CorePackage.ConsentApi!.OnConsentStatusChanged += consent => heard.Add(consent.IsGranted);
        CorePackage.ConsentApi.ResetGdprConsent();
        CorePackage.ConsentApi.SetGdprGranted(true);
        CorePackage.ConsentApi.ResetGdprConsent();
        CorePackage.ConsentApi.ResetGdprConsent();
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void A_platform_for_consents_asks_in_the_games_place()
    {
        var platform = new ConsentPlatform();
        CorrowinSdk.Start();
        var heard = new List<string>();
        CorePackage.ConsentApi!.ShowGdprConsentDialog(status => heard.Add(status.Status));
        Assert.False(CorePackage.ConsentApi.ShouldShowGdprConsentDialog());

        ProvidersApi.SetupProvider<IConsentManagementPlatformService>(platform, isOverride: true);
        new CorePackage().AfterInit();
        CorePackage.ConsentApi.OnConsentStatusChanged += consent => heard.Add($"{consent.Data.Name} {consent.IsGranted} {consent.Data.ConsentString}");
        Assert.True(CorePackage.ConsentApi.ShouldShowGdprConsentDialog());
        platform.IsConsentManagementPlatformInitialized = true;
        CorePackage.ConsentApi.ShowGdprConsentDialog(status => heard.Add(status.Status));
        platform.Tell(new(true, "ABC"));
        CorePackage.ConsentApi.SetGdprGranted(false);
        platform.Tell(new(true, "ABD"));
        Assert.Equal(["unknown", "GDPR True ABC", "granted", "GDPR True ABD"], heard);

        CorrowinSdk.Start();
        Assert.Equal((PlayerConsentStatus.Granted, "ABD"), (CorePackage.ConsentApi.GetStatus(PlayerConsentData.Gdpr), PlayerConsentData.Gdpr.ConsentString));
        CorePackage.ConsentApi.ResetGdprConsent();
        CorrowinSdk.Start();
        Assert.Equal((PlayerConsentStatus.Unknown, null), (CorePackage.ConsentApi.GetStatus(PlayerConsentData.Gdpr), PlayerConsentData.Gdpr.ConsentString));
    }

    sealed class ConsentPlatform : IConsentManagementPlatformService
    {
        public bool IsConsentManagementPlatformInitialized { get; set; }

        public event Action? OnInitializationCompleted;
        public event Action<CmpConsentData>? OnConsentUpdated;

        public bool ShouldShowGdprConsentDialog() => true;
        public bool ShouldShowGdprPreferencesDialog() => false;
        public void ShowGdprPreferencesDialog(Action<PlayerConsentStatus> listener) => OnInitializationCompleted?.Invoke();

        public void ShowGdprConsentDialog(Action<PlayerConsentStatus> listener)
        {
            Tell(new(true, "ABC"));
            listener(PlayerConsentStatus.Granted);
        }

        public void Tell(CmpConsentData consent) => OnConsentUpdated?.Invoke(consent);
    }

    static IEnumerable<string> Answers => PlayerConsentData.ConsentsData.Select(static data => CorePackage.ConsentApi!.GetStatus(data).Status);
}
