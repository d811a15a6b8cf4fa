using Hollyrest;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

// Rewarded videos: shows them and claims their rewards.
public partial class AdsManager
{
    public AdRequestData? LastRequest { get; private set; }

    /// Shows a video, or a message that says why there is none. The tapped object has the analytics data to send.
    public AdRequestData TryShowVideo(string placement = ConstAdsPlacements.StoreVideo, SceneObject? tapped = null)
    {
        var request = new AdRequestData(placement) { VideoData = GetVideoData(placement), IsAvailable = CheckAdsAvailable(placement) };
        if (!request.IsAvailable) return request;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, tapped?.Get<GTIAnalytics>());
        ShowVideo(request);
        tapped?.Get<UIAnalytics>()?.Send();
        return request;
    }

    bool CheckAdsAvailable(string placement)
    {
        if (!IsAdsReady(placement))
        {
            Refuse("Video Reward is not available yet.");
            ShowUnavailable(StringConstants.Ads.VideoNotAvailableTitle, "videos_not_available");
        }
        else if (GetVideoData(placement).IsUsedUp)
        {
            Refuse(LimitReachedMessage);
            Tell(StringConstants.Ads.MaxWatchTitle, StringConstants.Ads.MaxWatchBody);
        }
        else return true;
        return false;
    }

    void ShowVideo(AdRequestData request)
    {
        var (api, takeBack) = (Api!, AdsCooldownManager.SetLastActionTime(request.Placement));
        LastRequest = request;
        api.Callbacks.OnRewardedRewardGiven = _ => OnWatched(request);
        api.Callbacks.OnRewardedFinished = () =>
        {
            OnVideoClosed(request);
            // The ads SDK may allow no further video for a while, so the store has to remove its offer.
            if (!HasVideos) RefreshStore();
        };
        // A video that fails to show counts neither towards the daily limit nor for the cooldown.
        api.Callbacks.OnRewardedShowFailed = reason =>
        {
            Note($"Rewarded Show Failed with error: {reason}");
            takeBack();
            request.IsFinished = true;
            EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed);
            ShowUnavailable(StringConstants.Ads.VideoNotAvailableTitle, "videos_not_available");
            api.LoadRewarded();
        };
        FlyUpAnimationController.Controller?.PrepareAdRewardAnimation();
        api.ShowRewarded(At(request.Placement));
    }

    void OnWatched(AdRequestData request)
    {
        if (request.VideoCompleted) return;
        Note("Store Rewarded Reward C2C: Commodity");
        request.VideoCompleted = true;
        request.WatchCount++;
        _ = Claim(request, VideoClaims.Begin(request.Placement));
    }

    static void OnVideoClosed(AdRequestData request)
    {
        Note("Store Rewarded Finished");
        if (request.VideoCompleted || request.IsFinished) return;
        request.IsFinished = true;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed);
        Tell(StringConstants.Ads.VideoInterruptedTitle, StringConstants.Ads.VideoInterruptedBody);
    }

    /// Claims the reward. Without a response, the claim is sent again after the next successful LoadRewardedAdsConfig.
    async Task Claim(AdRequestData request, string token)
    {
        try
        {
            request.Response = await claims.Claim(token, request.Placement);
            if (!this.Exists()) return;
            if (request.IsSuccess) Give(request);
            else
            {
                Refuse("Store Rewarded Video Claim Failed");
                // Claims that are sent again later fail silently. They don't have IsAvailable set.
                if (request is { IsAvailable: true, Response.Error: { } refusal }) ShowRefusal(refusal);
                LoadRewardedAdsConfig();
            }
            request.IsFinished = true;
            EventManager.Invoke(GameEvent.OnAdsRewardedReward, request.VideoData);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Explains why the server refused a claim. The player may have reached the daily limit on another device.
    static void ShowRefusal(Error refusal)
    {
        if (refusal.ErrorCode == Errors.Offerwall.ReachedAllowedLimit.ErrorCode) Tell(StringConstants.Ads.MaxWatchTitle, StringConstants.Ads.MaxWatchBody);
        else ErrorUtils.HandleError(refusal, showDefaultError: true);
    }

    void Give(AdRequestData request)
    {
        SetWatchCounts(request.Response!.Data!.WatchCountsByPlacement);
        GlobalData.UserData?.Inventory?.ApplyTransaction(request.Response.Data.InventoryTransactionResponse, raiseEvent: false, saveFlags: true);
        Note($"rewarded! {JSONUtils.ToJsonString(request.Rewards)}");
        if (request.Rewards is not { Count: > 0 } rewards) return;
        FlyUpAnimationController.Controller?.PlayAdRewardAnimation(rewards);
        _ = RewardOpener.Open(rewards);
    }

    // ---- bonus videos ----

    /// Whether to offer a video after the player has won something. Also true when the daily limit was just reached: the tap then shows a message about the
    /// limit.
    public bool ShouldShowBonusPopup(string placement) => GlobalData.Level >= Configs.Ads.BonusMinLevel && IsPaid(placement)
        && (BuildSettings.IsDebugBuild || IsAdsReady(placement)) && GetVideoData(placement) is var video && video.WatchCount <= video.DailyWatchLimit;

    /// <param name="from">Object with the analytics data of the current view, which is sent if the player accepts.</param>
    public void TryShowBonusAdsPopup(string placement, SceneObject? from = null)
    {
        if (ShouldShowBonusPopup(placement)) CanvasManager.Instance?.OpenPopup<RvBonusPopup>(new RvBonusPopup.Data(placement, AnalyticsUtils.GetUIAnalyticsData(from)));
    }
}
