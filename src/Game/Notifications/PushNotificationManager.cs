using Kinloft.Common;
using Verrow.Common.Inventory;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Tells the player what happens while the window is away, if he wants that.
/// Notices need the device's permission, the player's own setting, and somebody who shows them.
public partial class PushNotificationManager : Component, ILoadable
{
    public const string Permission = "notifications";

    const string AccountFilename = SaveKeys.PushNotificationFlags.PlayerSettingsFileName,
        DeviceFilename = SaveKeys.DeviceFlags.Filename, Setting = SaveKeys.DeviceFlags.Enabled;

    /// Seconds in which the player still waits for what his yes brings.
    const double Patience = 3;

    readonly ReadWriteServerData account = new(AccountFilename);

    double agreed = double.NegativeInfinity;
    bool isRewardPromised;

    /// Whoever has asked hears the answer.
    public Action<bool>? OnChanged { get; set; }

    public bool HasAgreedInStore { get; set; }

    /// Whether anybody here shows notices.
    public bool IsThere { get; internal set; }

    public static bool NativeEnabled => IPhone.Current.IsPermitted(Permission);

    public static bool LocalEnabled
    {
        get => LocalStorage.GetFlag(DeviceFilename, Setting, NativeEnabled);
        private set => LocalStorage.SaveFlag(DeviceFilename, Setting, value);
    }

    public static bool IsNotifEnabled => NativeEnabled && LocalEnabled;

    public Task? Loadable { get; private set; }

    public override void OnCreate()
    {
        Loadable = Look();
        _ = Load();
        Loop.PauseChanged += OnPause;
        this.Listen(EngineEvent.OnGameLoaded, OnGameLoaded);
        // Whoever waits for the answer to his question hands it over himself.
        this.Listen(UIEvent.OnAchievementsUpdated, () => { if (isRewardPromised && OnChanged is null) HandOverReward(); });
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

    /// The player may have said yes when nobody could hear it.
    async Task Load()
    {
        await Loadable!;
        await SetNotificationsEnabledInServer();
    }

    /// Whoever shows notices may come and go while the game runs.
    public async Task Look()
    {
        bool isThere = await INotices.Current.IsThere();
        if (!this.Exists() || isThere == IsThere) return;
        IsThere = isThere;
        EventManager.Invoke(UIEvent.OnSettingsUpdated);
    }

    // ---- what a yes brings, once ----

    public static AchievementItemData? FindReward() =>
        Engine.Get<AchievementsManager>()?.FindAchievement(static one => one.CmsData.Type == AchievementTypes.NotificationOptIn);

    public static bool HasReward =>
        Configs.Notifications.NotifOptInDiamondRewardEnable
        && Engine.Get<PushNotificationManager>()?.IsThere == true
        && FindReward() is { CurrentAmount: 0, IsFinished: false };

    public static List<Tollmere.Transactions.LineItem> GetPermissionRewards() =>
        [new(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.Diamonds, Configs.NotifOptInDiamondRewardAmount)];

    public async Task SetNotificationsEnabledInServer()
    {
        if (IsNotifEnabled) await this.Ask(TellServer, static _ => { });
    }

    static async Task<Response<VerrowInventoryResponse>> TellServer()
    {
        var answer = await UserServices.RewardNotificationsEnabled(CanvasManager.Instance?.TopScreen?.Name ?? "");
        if (answer.IsSuccess && HasReward && Engine.Get<AchievementsManager>() is { } achievements) await achievements.FetchAchievementProgress();
        return answer;
    }

    /// As soon as the server has it ready. Whoever has gone on to something else by then isn't interrupted. True when it shows now.
    public bool HandOverReward()
    {
        isRewardPromised = FindReward() is not { IsClaimable: true };
        if (!isRewardPromised) ShowIncentiveRewardPopup(queuePopup: Loop.UnscaledNow > agreed + Patience);
        return !isRewardPromised;
    }

    public void ShowIncentiveRewardPopup(bool queuePopup)
    {
        var earned = IncentiveRewardsUtils.Create(
            StringConstants.Notifications.NotificationsString, Incentives.EnabledNotifications, GetPermissionRewards(), AchievementTypes.NotificationOptIn);
        if (queuePopup) IncentiveRewardsUtils.Queue(earned);
        else CanvasManager.Instance?.OpenPopup<IncentiveRewardsPopup>(earned);
    }

    /// Beginners have no list of achievements yet in which the reward would wait for them.
    void OnGameLoaded()
    {
        if (!IsNotifEnabled || GlobalData.Level >= Configs.Achievements.AchievementsLevelUnlocked || !HasSeen(ChallengeSubmitSeen)) return;
        isRewardPromised = true;
        _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }
}
