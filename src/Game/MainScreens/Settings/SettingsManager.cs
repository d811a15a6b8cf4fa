using Aldervane;
using Aldervane.Common.Providers;
using Aldervane.Core;
using Aldervane.Core.Models;

namespace Hollyrest;

/// Keeps the player's consents to data sharing, and creates the rows of the settings popup.
public partial class SettingsManager : Component
{
    const string Filename = SaveKeys.Settings.FileName, IsGDPRShown = SaveKeys.Settings.IsGDPRShownKey,
        IsGDPRGranted = SaveKeys.Settings.IsGDPRGrantedKey, IsCPRAConsentGranted = SaveKeys.Settings.IsAdConsentGrantedKey;

    readonly ReadWriteServerData flags = new(Filename);

    /// Consent to share the player's data with third parties for personalised ads.
    public bool IsAdsConsentGranted { get; private set; } = true;

    /// Whether the player has ever answered the consent popup at the start of the game.
    public bool IsGDPRAnswered => flags.GetFlag(IsGDPRShown, false);

    static IDataSharingConsentProvider? DataSharingConsentProvider => AldervaneServiceFactory.GetServiceIfExists<IDataSharingConsentProvider>();

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnDataLoaded, SendAnalytics);
        this.Listen(EngineEvent.OnDataLoaded, SetAdsConsent);
        this.Listen(EngineEvent.OnDataLoaded, SetGDPRConsent);
        // By now the configuration is the one that decided whether to show the consent popup.
        this.Listen(EngineEvent.OnGameLoaded, static () => CorePackage.ConsentApi?.ShouldAskForGdprConsent = GameConstants.Configs.IsGDPR);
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
        // Until the player has answered, third parties get no data.
        CorePackage.ConsentApi?.ShouldAskForGdprConsent = true;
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

    /// The consent may have changed on another device. An answer on this device that the server doesn't know yet takes precedence.
    void OnConsentChanged(bool isGranted)
    {
        if (flags.IsDirty && flags.GetFlag(IsCPRAConsentGranted, isGranted) != isGranted) DataSharingConsentProvider?.SetConsentGranted(!isGranted);
        else
        {
            IsAdsConsentGranted = isGranted;
            flags.SaveFlag(IsCPRAConsentGranted, isGranted);
        }
    }

    /// The player's saved answer overrides the state of the publisher's SDK.
    void SetAdsConsent()
    {
        bool believed = DataSharingConsentProvider?.IsConsentGranted ?? true;
        IsAdsConsentGranted = flags.GetFlag(IsCPRAConsentGranted, believed);
        if (IsAdsConsentGranted != believed) DataSharingConsentProvider?.SetConsentGranted(IsAdsConsentGranted);
    }

    /// Without consent, only the game's own server gets data.
    public void SetGDPRGranted(bool isGranted)
    {
        flags.SaveFlag(IsGDPRGranted, isGranted);
        CorePackage.ConsentApi?.SetGdprGranted(isGranted);
    }

    /// Applies the saved GDPR answer, which may come from another device. Older answers have no flag of their own: for them, the consent to ads counts for
    /// both.
    void SetGDPRConsent()
    {
        if (CorePackage.ConsentApi is not { } consents) return;
        bool? known = consents.GetStatus(PlayerConsentData.Gdpr).IsGranted;
        if (!IsGDPRAnswered)
        {
            // The SDK's answer belongs to another player on this device.
            if (known is not null) consents.ResetGdprConsent();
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
