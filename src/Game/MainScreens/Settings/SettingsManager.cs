using Aldervane;
using Aldervane.Common.Providers;
using Aldervane.Core;
using Aldervane.Core.Models;

namespace Hollyrest;

/// Knows what the player has decided about his data, and what there is to set.
public partial class SettingsManager : Component
{
    const string Filename = SaveKeys.Settings.FileName, IsGDPRShown = SaveKeys.Settings.IsGDPRShownKey,
        IsGDPRGranted = SaveKeys.Settings.IsGDPRGrantedKey, IsCPRAConsentGranted = SaveKeys.Settings.IsAdConsentGrantedKey;

    readonly ReadWriteServerData flags = new(Filename);

    /// Whether others may have the player's data to choose ads by.
    public bool IsAdsConsentGranted { get; private set; } = true;

    /// Whether he has ever answered what is asked at the start.
    public bool IsGDPRAnswered => flags.GetFlag(IsGDPRShown, false);

    static IDataSharingConsentProvider? DataSharingConsentProvider => AldervaneServiceFactory.GetServiceIfExists<IDataSharingConsentProvider>();

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnDataLoaded, SendAnalytics);
        this.Listen(EngineEvent.OnDataLoaded, SetAdsConsent);
        this.Listen(EngineEvent.OnDataLoaded, SetGDPRConsent);
        // By now the settings are those by which he was asked, or wasn't.
        this.Listen(EngineEvent.OnGameLoaded, static () => CorePackage.ConsentApi?.IsGdprAsked = GameConstants.Configs.IsGDPR);
        this.Listen(UIEvent.OnHelpshiftNotificationCountUpdated, static () => EventManager.Invoke(UIEvent.OnSettingsBadgeCountUpdated));
        foreach (var changed in (UIEvent[])[UIEvent.OnSSOLogin, UIEvent.OnSSOLogout, UIEvent.OnSettingsBadgeCountUpdated])
            this.Listen(changed, static () => EventManager.Invoke(UIEvent.OnSettingsUpdated));
        this.Listen(GameEvent.OnContactsUpdated, static () => EventManager.Invoke(UIEvent.OnSettingsUpdated));
        DataSharingConsentProvider?.OnIsConsentGrantedChanged += OnConsentChanged;
    }

    public override void OnDestroy() => DataSharingConsentProvider?.OnIsConsentGrantedChanged -= OnConsentChanged;

    public bool ShouldShowGDPR()
    {
        if (!GameConstants.Configs.IsGDPR) return false;
        // Until he has answered, nobody else hears of him.
        CorePackage.ConsentApi?.IsGdprAsked = true;
        Log.LogChannel($"ShouldShowGDPR: IsGDPRShownKey {IsGDPRAnswered}", Log.Channel.Permissions);
        return !IsGDPRAnswered;
    }

    public void SetGDPRShown() => flags.SaveFlag(IsGDPRShown, true);

    public void SetConsentGranted(bool isGranted)
    {
        IsAdsConsentGranted = isGranted;
        flags.SaveFlag(IsCPRAConsentGranted, isGranted);
        DataSharingConsentProvider?.SetConsentGranted(isGranted);
    }

    /// Also by what the player has said on another device, unless the server hasn't heard yet what he says here.
    void OnConsentChanged(bool isGranted)
    {
        if (flags.IsDirty && flags.GetFlag(IsCPRAConsentGranted, isGranted) != isGranted) DataSharingConsentProvider?.SetConsentGranted(!isGranted);
        else
        {
            IsAdsConsentGranted = isGranted;
            flags.SaveFlag(IsCPRAConsentGranted, isGranted);
        }
    }

    /// What the player has said goes before what the publisher's packages believe.
    void SetAdsConsent()
    {
        bool believed = DataSharingConsentProvider?.IsConsentGranted ?? true;
        IsAdsConsentGranted = flags.GetFlag(IsCPRAConsentGranted, believed);
        if (IsAdsConsentGranted != believed) DataSharingConsentProvider?.SetConsentGranted(IsAdsConsentGranted);
    }

    /// Without a yes, nobody but the game's own server learns anything.
    public void SetGDPRGranted(bool isGranted)
    {
        flags.SaveFlag(IsGDPRGranted, isGranted);
        CorePackage.ConsentApi?.SetGdprGranted(isGranted);
    }

    /// The answer is the player's, wherever he has given it. Before it had a flag of its own, it was the same as that on ads.
    void SetGDPRConsent()
    {
        if (CorePackage.ConsentApi is not { } consents) return;
        bool? known = consents.GetStatus(PlayerConsentData.Gdpr).IsGranted;
        if (!IsGDPRAnswered)
        {
            // Somebody else must have said it.
            if (known is not null) consents.ForgetGdpr();
        }
        else if (flags.GetFlag(IsGDPRGranted, IsAdsConsentGranted) is var isGranted && known != isGranted) consents.SetGdprGranted(isGranted);
    }

    public static void SendAnalytics()
    {
        var audio = Engine.Get<AudioManager>();
        EventManager.Invoke(AnalyticsEvent.OnGameSettingsChanged, new GameSettingsAnalyticsData
        {
            Alias = GlobalData.UserData?.Profile?.Name,
            Language = GlobalData.LanguageCode,
            FxVolume = audio?.SfxVolume ?? 0,
            MusicVolume = audio?.MusicVolume ?? 0,
            FxEnabled = audio?.SfxEnabled ?? false,
            MusicEnabled = audio?.MusicEnabled ?? false,
            PushEnabled = PushNotificationManager.IsNotifEnabled,
        });
    }
}
