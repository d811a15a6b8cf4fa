using Kinloft.Common;

namespace Hollyrest;

// Creates the rows of the settings popup. Features fill the rows that are their own.
public partial class SettingsManager
{
    enum CacheState
    {
        CalculatingData,
        CalculatingDataComplete,
        ClearingData,
        ClearingDataComplete,
    }

    CacheState currentCacheState;
    double cacheSize;
    bool isMeasuring, clearCacheSuccess;

    /// Unread answers of the support.
    public static int SettingsBadgeCount => Engine.Get<HelpshiftManager>()?.NotificationCount ?? 0;

    public static void ShowSettingsPopup() => CanvasManager.Instance?.PushPopup<SettingsPopup>(Engine.Get<SettingsManager>()?.GetSettingsData());

    public SettingsData GetSettingsData()
    {
        currentCacheState = CacheState.CalculatingData;
        Engine.Get<HelpshiftManager>()?.UpdateNotificationCount();
        return new()
        {
            Facebook = CreateSignIn(SsoType.Facebook, StringConstants.SSO.SignInWithFacebook),
            Google = CreateSignIn(SsoType.GooglePlayGame, StringConstants.SSO.ConnectWithGoogle),
            Contacts = CreateContacts(),
            Notifications = CreateNotifications(),
            Language = LanguageSettingsHelper.CreateLanguageData(),
            AudioMusic = CreateMusic(),
            AudioSfx = CreateSfx(),
            Support = CreateSupport(),
            Cache = CreateCache(),
            TermsOfServiceData = Link(StringConstants.Legal.TermsOfService, GameConstants.Configs.TermsOfServiceURL),
            PrivacyPolicyData = Link(StringConstants.Legal.PrivacyPolicy, GameConstants.Configs.PrivacyPolicyURL),
            CpraData = new() { Name = StringConstants.Legal.CPRAButton, ButtonAction = Open<CPRAPopup> },
            DeleteAccount = new() { Name = StringConstants.Account.DeleteAccount, ButtonAction = Open<DeleteAccountPopup> },
            DesignerID = new() { Name = StringConstants.Settings.DesignerIDLabel, Info = $"{GlobalData.UserId}" },
            Version = new() { Name = TextFormat.GetVersion() },
        };
    }

    static SettingsItemData Link(string name, string address) => new() { Name = name, ButtonAction = () => CanvasManager.Instance?.OpenWebView(address) };

    static void Open<T>() where T : Panel => CanvasManager.Instance?.OpenPopup<T>();

    static SettingsItemData CreateSupport() => new()
    {
        Name = StringConstants.Settings.Support,
        Info = StringConstants.Settings.NeedHelp,
        BadgeValue = SettingsBadgeCount,
        ButtonAction = static () => Engine.Get<HelpshiftManager>()?.FAQ(),
        RefreshAction = CreateSupport,
    };

    // ---- external accounts ----

    static SettingsItemData? CreateSignIn(SsoType ssoType, string invitation) => SSOUtilities.GetProvider(ssoType) is not { } provider ? null : new()
    {
        IsLinked = provider.IsConnected,
        Name = !provider.IsConnected ? invitation
            : ssoType == SsoType.Facebook ? StringConstants.SSO.FacebookSignOut : StringConstants.SSO.GooglePlaySignOut,
        Info = provider.IsConnected ? StringConstants.SSO.Linked : "",
        ActionText = provider.IsConnected ? StringConstants.SSO.SignOut : "",
        ButtonAction = provider.IsConnected ? () => CanvasManager.Instance?.OpenPopup<SignOutPopup>(ssoType) : () => SignIn(provider),
        RefreshAction = () => CreateSignIn(ssoType, invitation),
    };

    /// Restarts the game if the external account belongs to an existing player.
    static async void SignIn(ISingleSignOn provider)
    {
        await provider.Login();
        if (UserManager.ShouldSyncUser) EventManager.Invoke(EngineEvent.Restart, provider);
    }

    static SettingsItemData? CreateContacts()
    {
        if (!FriendsManager.IsFeatureEnabled || Engine.Get<FriendsManager>() is not { } friends) return null;
        bool isLinked = friends.IsContactsLinked;
        return new()
        {
            Name = StringConstants.Friends.Contacts,
            Info = isLinked ? StringConstants.SSO.Linked : StringConstants.Friends.Unlinked,
            ActionText = isLinked ? StringConstants.Friends.Disconnect : StringConstants.Sync,
            ButtonAction = isLinked ? Open<UnlinkContactsPopup> : friends.BeginContactSyncFlow,
            RefreshAction = CreateContacts,
        };
    }

    /// The toggle returns to the current state until the player has answered the popup.
    static SettingsItemData? CreateNotifications() => Engine.Get<PushNotificationManager>() is not { } notifications ? null : new()
    {
        Name = StringConstants.Notifications.NotificationsString,
        Info = !notifications.IsSupported ? StringConstants.Notifications.NotificationsUnsupported
            : PushNotificationManager.IsNotifEnabled ? StringConstants.On : StringConstants.Off,
        ToggleValue = notifications.IsSupported && PushNotificationManager.IsNotifEnabled,
        ButtonAction = !notifications.IsSupported ? null : () =>
        {
            if (PushNotificationManager.IsNotifEnabled) notifications.ShowSettingsOptOutPopup();
            else notifications.ShowSettingsOptInPopup();
            EventManager.Invoke(UIEvent.OnSettingsUpdated);
        },
        RefreshAction = CreateNotifications,
    };

    // ---- volume: 0 turns the sound off ----

    static SettingsItemData? CreateMusic() => Engine.Get<AudioManager>() is { } audio
        ? CreateVolume(StringConstants.Settings.Music, audio.MusicVolume, CreateMusic, volume =>
        {
            bool wasEnabled = audio.MusicEnabled;
            (audio.MusicVolume, audio.MusicEnabled) = (volume, volume > 0);
            if (audio.MusicEnabled != wasEnabled) EventManager.Invoke(AudioEvent.OnMusicToggle);
        })
        : null;

    static SettingsItemData? CreateSfx() => Engine.Get<AudioManager>() is { } audio
        ? CreateVolume(StringConstants.Settings.Sound, audio.SfxVolume, CreateSfx, volume => (audio.SfxVolume, audio.SfxEnabled) = (volume, volume > 0))
        : null;

    static SettingsItemData? CreateVolume(
        string name, float volume, Func<SettingsItemData?> refresh, Action<float> set) => !AudioManager.ConfigEnabled ? null : new()
        {
            Name = name,
            Info = volume > 0 ? $"{MathF.Round(volume * 100)}%" : StringConstants.Off,
            SliderValue = volume,
            SliderAction = value =>
            {
                set(value);
                EventManager.Invoke(UIEvent.OnSettingsUpdated);
            },
            RefreshAction = refresh,
        };

    // ---- cache of downloaded files ----

    SettingsItemData CreateCache()
    {
        if (currentCacheState == CacheState.CalculatingData && !isMeasuring) Measure();
        return new()
        {
            Name = StringConstants.Settings.Cache,
            Info = currentCacheState switch
            {
                CacheState.CalculatingData => StringConstants.Settings.CalculatingSize,
                CacheState.CalculatingDataComplete => string.Format(TextFormat.GetCurrentCulture(), StringConstants.Settings.CacheSize, cacheSize),
                CacheState.ClearingData => StringConstants.Settings.ClearingCacheData,
                _ => clearCacheSuccess ? StringConstants.Settings.ZeroSize : StringConstants.Settings.CantClearCache,
            },
            ShowElipsis = currentCacheState == CacheState.ClearingData,
            ActionText = StringConstants.Settings.Clear,
            ButtonAction = currentCacheState == CacheState.CalculatingDataComplete ? ClearCache : null,
            RefreshAction = CreateCache,
        };
    }

    /// Measures the cache. After a failure, the next refresh of the row tries again.
    async void Measure()
    {
        isMeasuring = true;
        try
        {
            cacheSize = await LocalStorage.GetCacheMBSize();
            SetCacheState(CacheState.CalculatingDataComplete);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { Log.LogException(exception); }
        finally { isMeasuring = false; }
    }

    async void ClearCache()
    {
        SetCacheState(CacheState.ClearingData);
        try { clearCacheSuccess = await LocalStorage.ClearCache(); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            clearCacheSuccess = false;
            Log.LogException(exception);
        }
        SetCacheState(CacheState.ClearingDataComplete);
        EventManager.Invoke(GameEvent.CacheCleared);
    }

    void SetCacheState(CacheState state)
    {
        currentCacheState = state;
        EventManager.Invoke(UIEvent.OnSettingsUpdated);
    }
}
