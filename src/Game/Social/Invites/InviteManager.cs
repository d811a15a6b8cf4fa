using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.LoginRewards;
using Verrow.Common.SocialInvites;

namespace Hollyrest;

/// Invites friends into the game, and collects what that brings the player.
public partial class InviteManager : Component, ILoadable
{
    /// Level from which on rewards for invitations are offered: before that, the player has other things to do.
    const int MinLevel = 2;

    /// Guards the reward track against stale responses.
    readonly StaleResponseGuard changes = new();

    bool isSharing;
    RewardTrackData? track;

    public Task? Loadable { get; private set; }
    public InviteRewardConfigData ConfigData { get; } = new();

    /// Its reward track is null if there are no rewards for invitations.
    public IncentivizedInviteData Data => new() { RewardTrackData = track };
    public int ClaimableCount => track?.GetClaimableCount() ?? 0;
    public bool IsCompleted => track?.IsCompleted ?? true;

    public static bool IsFeatureEnabled => GameConstants.Configs.IncentivizedInvite.FeatureEnabled;

    public override void OnCreate()
    {
        ConfigData.Set();
        this.Listen(GameEvent.OnGameConfigChanged, ConfigData.Set);
        this.Listen<SocialInvitesTrackProgressEvent>(change =>
        {
            changes.Add();
            if (change.Progress is { } progress) UpdateRewardsTrack(progress);
            _ = Engine.Get<UserManager>()?.FetchWallet();
        });
        this.Listen(GameEvent.OnPlayerLevelUp, () => { if (track is null) _ = FetchProgress(); });
        this.Listen<UserChannelJoinedEvent>(joined => _ = FetchProgress());
        Loop.PauseChanged += OnPause;
        Loadable = Task.WhenAll(FetchProgress(), FetchWelcomePopupData());
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = FetchProgress();
    }

    // ---- rewards ----

    public async Task FetchProgress()
    {
        if (GlobalData.Level < MinLevel) return;
        if (!IsFeatureEnabled) UpdateRewardsTrack(null);
        else await this.Ask(FetchStatus, answer => { if (answer.IsSuccess) UpdateRewardsTrack(answer.Data?.Progress); });
    }

    Task<Response<GetSocialInvitesStatusResponse>> FetchStatus() => changes.Ask(InviteServices.GetInviteStatus);

    void UpdateRewardsTrack(RewardTrackProgressDto? progress)
    {
        if (!this.Exists()) return;
        var row = progress is null ? null : GlobalData.GameData?.RewardTracks[progress.TrackId];
        if (row is null) track = null;
        else
        {
            track ??= new();
            track.Set(row);
            track.Set(progress);
        }
        EventManager.Invoke(GameEvent.InviteRewardsUpdated, track is null ? null : Data);
    }

    /// Claims all steps that the player has reached.
    public async Task Claim()
    {
        if (!IsFeatureEnabled) track = null;
        if (ClaimableCount == 0) return;
        var answer = await changes.While(InviteServices.ClaimAllInviteRewards());
        if (answer is not { IsSuccess: true, Data: { } claimed })
        {
            UserManager.HandleRefusal(answer.Error);
            await FetchProgress();
            return;
        }
        UpdateRewardsTrack(claimed.Progress);
        GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.InventoryStatus, raiseEvent: true, saveFlags: true);
        EventManager.Invoke(GameEvent.InviteRewardClaimed, Data);
        _ = RewardOpener.Open(StoreUtilities.ToLineItems(claimed.InventoryStatus?.Adjustments?.Adjustments));
    }

    // ---- welcome for invited players ----

    /// Popup that welcomes a player who came by a friend's link; null for all others.
    public WelcomePopupData? WelcomePopupData { get; private set; }

    async Task FetchWelcomePopupData()
    {
        if (Engine.Get<LinkManager>()?.InviteLinkData is not { } link || link["invite"] is not { } reason) return;
        var greetings = LocalStorage.ParseJsonDictionary(GameConstants.Configs.IncentivizedInvite.SocialInviteRewardMappings);
        if (greetings.GetObject<Dictionary<string, object?>>(reason) is not { } written) return;
        var friend = int.TryParse(link["user"], out int id) && Engine.Get<UserManager>() is { } users ? await users.FetchProfile(id) : null;
        var greeting = WelcomePopupData.Of(written.GetDict("Popup"));
        (greeting.Key, greeting.ContextId, greeting.ProfileData) = (reason, link["rewardid"] ?? "", friend);
        greeting.StringFormat["user_name"] = friend?.Name is { Length: > 0 } name ? name : StringConstants.Friends.AFriend;
        greeting.FetchImages();
        WelcomePopupData = greeting;
        NurtureManager.PreDownloadSproutWelcomePopupVideo(greeting);
    }

    // ---- inviting ----

    /// Shares an invitation link. uiContext is the place in the UI, which selects the text; the second tap of a double tap is ignored.
    public async void Invite(
        string uiContext, string? rewardId = null, Action<ShareResult, string>? onComplete = null, IReadOnlyDictionary<string, string?>? format = null)
    {
        if (isSharing) return;
        isSharing = true;
        try
        {
            if (await FormatLink(uiContext, rewardId, format) is not { } text) return;
            var (result, target) = await Sharing.Share(text);
            Log.LogChannel($"On Invite Finished! {target} {result}");
            EventManager.Invoke(GameEvent.OnInviteFinished, result);
            onComplete?.Invoke(result, target);
        }
        finally { isSharing = false; }
    }

    /// The text of an invitation, with its link unless the feature is disabled. Null if the server returned no link.
    public async Task<string?> FormatLink(string uiContext, string? rewardId, IReadOnlyDictionary<string, string?>? format = null)
    {
        string? context = ConfigData.GetRewardContextKey(uiContext);
        if (!IsFeatureEnabled) return Fill("");
        var answer = await InviteServices.GetInviteLink(context, rewardId, null);
        if (answer is { IsSuccess: true, Data.InviteUrl: { } link }) return Fill(link);
        ErrorUtils.HandleError(answer.Error, showDefaultError: true);
        return null;

        string Fill(string link) => SafeSet.Format($"{ConfigData.GetLinkString(context)} {link}", format ?? new Dictionary<string, string?>());
    }

    /// The image for an invitation; null if there is none.
    public async Task<Picture?> FetchShareImage(string? rewardContextKey, string? shareImageKey)
    {
        var package = Engine.Get<AssetManager>()?.GetImageAsset(ConfigData.GetShareImagePath(rewardContextKey, shareImageKey));
        await PackageUtils.AwaitFinished(package);
        return package?.Data as Picture;
    }

    // ---- for developers ----

    void AddTools()
    {
        foreach (var (name, step) in new[] { ("Add 1", 1), ("Add 10", 10), ("Remove 10", -10) })
            DebugMenu.AddButton($"User/Invite Rewards/{name} Progress", () => DebugAddProgress(step));
        DebugMenu.AddButton("User/Invite Rewards/Set Progress", () =>
        {
            int progress = DebugMenu.InputInt;
            DebugSet(id => InviteServices.DebugSetProgress(id, progress));
        });
        DebugMenu.AddButton("User/Invite Rewards/Reset", () => DebugSet(id => InviteServices.DebugResetProgress(id)));
        DebugMenu.AddButton("System/Device/ShareMessage", () => Invite(DebugMenu.InputText is { Length: > 0 } context ? context : "achievements"));
    }

    public void DebugAddProgress(int amount) => DebugSet(id => InviteServices.DebugSetProgress(id, track!.Progress + amount));

    async void DebugSet(Func<int, Task<Response<GetSocialInvitesStatusResponse>>> set)
    {
        if (track is not null && await changes.While(set(track.Id)) is { IsSuccess: true, Data: { } status }) UpdateRewardsTrack(status.Progress);
    }
}
