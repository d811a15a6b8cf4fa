using Kinloft.Common;
using Verrow.Common.Inventory;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Sends the player notifications while the window is minimised. They need the system's permission, the player's own setting, and a service on this device that
/// can show them.
public partial class PushNotificationManager : Component, ILoadable
{
    public const string Permission = "notifications";

    const string AccountFilename = SaveKeys.PushNotificationFlags.PlayerSettingsFileName,
        DeviceFilename = SaveKeys.DeviceFlags.Filename, Setting = SaveKeys.DeviceFlags.Enabled;

    /// Seconds after the player's consent in which the reward may still open at once.
    const double ImmediateRewardSeconds = 3;

    readonly ReadWriteServerData account = new(AccountFilename);

    double consentTime = double.NegativeInfinity;
    bool isRewardPending;

    /// Receives the answer to a prompt; null while nobody waits for one.
    public Action<bool>? OnChanged { get; set; }

    public bool HasAgreedInStore { get; set; }

    /// Whether this device has a service that can show notifications.
    public bool IsSupported { get; internal set; }

    public static bool NativeEnabled => IDevice.Current.IsPermitted(Permission);

    public static bool LocalEnabled
    {
        get => LocalStorage.GetFlag(DeviceFilename, Setting, NativeEnabled);
        private set => LocalStorage.SaveFlag(DeviceFilename, Setting, value);
    }

    public static bool IsNotifEnabled => NativeEnabled && LocalEnabled;

    public Task? Loadable { get; private set; }

    public override void OnCreate()
    {
        Loadable = CheckSupport();
        _ = Load();
        Loop.PauseChanged += OnPause;
        this.Listen(EngineEvent.OnGameLoaded, OnGameLoaded);
        // A caller that waits for the answer to a prompt shows the reward itself.
        this.Listen(UIEvent.OnAchievementsUpdated, () => { if (isRewardPending && OnChanged is null) TryShowReward(); });
        this.Listen(DesignEvent.OnChallengeCompleted, OnNUFChallengeCompleted);
        this.Listen(UIEvent.OnResultsClaimed, OnResultsClaimed);
        ListenToPublisher();
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    public override void OnDestroy()
    {
        Loop.PauseChanged -= OnPause;
        _ = INotices.Current.Clear();
    }

    /// The player may have turned notifications on while the server couldn't be reached, so report it again.
    async Task Load()
    {
        await Loadable!;
        await SetNotificationsEnabledInServer();
    }

    /// Checks for the service that shows notifications, which may start or stop while the game is running.
    public async Task CheckSupport()
    {
        bool isThere = await INotices.Current.IsAvailable();
        if (!this.Exists() || isThere == IsSupported) return;
        IsSupported = isThere;
        EventManager.Invoke(UIEvent.OnSettingsUpdated);
    }

    // ---- one-time reward for turning notifications on ----

    public static AchievementItemData? FindReward() =>
        Engine.Get<AchievementsManager>()?.FindAchievement(static one => one.CmsData.Type == AchievementTypes.NotificationOptIn);

    public static bool HasReward =>
        Configs.Notifications.NotifOptInDiamondRewardEnable
        && Engine.Get<PushNotificationManager>()?.IsSupported == true
        && FindReward() is { CurrentAmount: 0, IsFinished: false };

    public static List<Tollmere.Transactions.LineItem> GetPermissionRewards() =>
        [new(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.Diamonds, Configs.NotifOptInDiamondRewardAmount)];

    public async Task SetNotificationsEnabledInServer()
    {
        if (IsNotifEnabled) await this.Ask(ReportNotificationsEnabled, static _ => { });
    }

    static async Task<Response<VerrowInventoryResponse>> ReportNotificationsEnabled()
    {
        var answer = await UserServices.RewardNotificationsEnabled(CanvasManager.Instance?.TopScreen?.Name ?? "");
        if (answer.IsSuccess && HasReward && Engine.Get<AchievementsManager>() is { } achievements) await achievements.FetchAchievementProgress();
        return answer;
    }

    /// Shows the reward once the server has granted it; true if that is now. Some seconds after the consent, the popup is queued so that it doesn't interrupt
    /// the player.
    public bool TryShowReward()
    {
        isRewardPending = FindReward() is not { IsClaimable: true };
        if (!isRewardPending) ShowIncentiveRewardPopup(queuePopup: Loop.UnscaledNow > consentTime + ImmediateRewardSeconds);
        return !isRewardPending;
    }

    public void ShowIncentiveRewardPopup(bool queuePopup)
    {
        var earned = IncentiveRewardsUtils.Create(
            StringConstants.Notifications.NotificationsString, Incentives.EnabledNotifications, GetPermissionRewards(), AchievementTypes.NotificationOptIn);
        if (queuePopup) IncentiveRewardsUtils.Queue(earned);
        else CanvasManager.Instance?.OpenPopup<IncentiveRewardsPopup>(earned);
    }

    /// Shows an unclaimed reward to beginners again, because the list of achievements, where others can claim it, is still locked for them.
    void OnGameLoaded()
    {
        if (!IsNotifEnabled || GlobalData.Level >= Configs.Achievements.AchievementsLevelUnlocked || !HasSeen(ChallengeSubmitSeen)) return;
        isRewardPending = true;
        _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }
}
