using Tollmere.Ads;

namespace Hollyrest;

// Managers, which live as long as the game. A feature adds its own here; each can use the ones above it as soon as it is created.
public partial class Bootstrap
{
    static new T Add<T>() where T : Component, new()
    {
        Log.LogChannel("Adding " + typeof(T).Name, Log.Channel.Login);
        return Engine.Add<T>();
    }

    static void AddCoreManagers()
    {
        Add<AnalyticsManager>();
        NUFManager.StartAnalytics();
        Add<AssetManager>();
        Add<VersionManager>();
        Add<LocManager>();
    }

    /// Each controller connects the events of a feature with sounds. It exists only once, so that no sound is played twice.
    static void AddAudioControllers()
    {
        Add<GenericUIAudioController>();
        Add<MusicAudioController>();
        Add<EffectsLayerAudioController>();
        Add<DesignAudioController>();
        Add<NurtureAudioController>();
        Add<ProfileAudioController>();
        Add<GiftingAudioController>();
    }

    /// Managers for the screen, sound, input and error messages, which the start itself needs.
    static void AddStartupManagers()
    {
        Add<CanvasManager>();
        Add<AudioManager>();
        AddAudioControllers();
        Add<InputManager>();
        Add<TimeManager>();
        Add<AndroidDeviceManager>();
        Add<ConnectionManager>();
        Add<ServerNotices>();
        Add<DiskWatch>();
        Add<ErrorBreadcrumbs>();
        DebugMenu.AddLabel("System/User", static () => AuthServices.UserId.ToString());
        if (BuildSettings.IsDebugBuild) AddTools();
        Later.AddCommand();
        Grown.AddCommand();
    }

    static void AddTools()
    {
        Add<GameDebugHelper>();
        Add<DebugAdjustHelper>();
        Add<NavigationDebugHelper>();
        NUFTooltipTester.AddCommand();
        ChallengeCreatorToolPlaytestHelper.AddCommand();
        AssetValidatorTextureStorage.AddCommand();
        DebugMenu.AddCommand("api", static _ => Test.ApiTest.ApiDebugButtons.SetupAPITestEnv());
        EventManager.Invoke(EngineEvent.OnConsoleReady);
    }

    /// Managers that are added after sign-in, before the player's data is loaded.
    static void AddPlayerManagers()
    {
        Add<FacebookManager>();
        Add<SignInWithGoogleManager>();
        Add<InMemoryDatabaseManager>();
        Add<UserManager>();
        Add<SettingsManager>();
        Add<GameDataManager>();
        Add<NUFManager>();
        Add<StoreManager>();
        Add<PusherManager>();
    }

    /// Managers that are added when the content and the player's data are loaded.
    static void AddFeatureManagers()
    {
        Add<CategoryIconsManager>();
        Add<UserLevelManager>();
        Add<LinkManager>();
        Add<UploadPhotoManager>();
        Add<DesignManager>();
        Add<ChallengeManager>();
        Add<VoteManager>();
        Add<LeaderboardsManager>();
        Add<MailManager>();
        Add<PushNotificationManager>();
        Add<DesignScreenshotManager>();
        Add<AchievementsManager>();
        Add<OTPManager>();
        Add<LoginRewardManager>();
        Add<SeasonPassManager>();
        Add<InviteManager>();
        Add<TextMessages>();
        Add<FriendsManager>();
        Add<ClubsManager>();
        Add<CoopManager>();
        Add<EndlessOfferManager>();
        Add<ItemSetManager>();
        Add<SpriteAssetManager>();
        Add<CommonResourcesManager>();
        Add<RenderManager>();
        Add<QualitySettingsManager>();
        Add<PendingBlockManager>();
        Add<TooltipManager>();
        Add<NurtureManager>();
        Add<NurtureSelectionManager>();
        Add<NurtureSeedPackBoxManager>();
        Add<GiftingManager>();
        Add<NurtureGiftingManager>();
        Add<RateAppManager>();
        Add<HelpshiftManager>();
        Add<AdsManager>();
    }
}
