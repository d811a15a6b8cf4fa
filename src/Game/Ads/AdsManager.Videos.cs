using Hollyrest;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

// From a tap on a video to what it brings.
public partial class AdsManager
{
    /// The video that was shown last, or is now.
    public AdRequestData? LastRequest { get; private set; }

    /// Whoever asks is told why there is none, too. What the publisher hears stands on the object that was tapped.
    public AdRequestData TryShowVideo(string placement = ConstAdsPlacements.StoreVideo, SceneObject? tapped = null)
    {
        var request = new AdRequestData(placement) { VideoData = GetVideoData(placement), IsAvailable = CheckAdsAvailable(placement) };
        if (!request.IsAvailable) return request;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, tapped?.Get<GTIAnalytics>());
        ShowVideo(request);
        tapped?.Get<UIAnalytics>()?.Tell();
        return request;
    }

    bool CheckAdsAvailable(string placement)
    {
        if (!IsAdsReady(placement))
        {
            Refuse("Video Reward is not available yet.");
            TellMissing(StringConstants.Ads.VideoNotAvailableTitle, "videos_not_available");
        }
        else if (GetVideoData(placement).IsUsedUp)
        {
            Refuse(UsedUp);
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
            OnLeft(request);
            // It may have been the last for a while.
            if (!HasVideos) RefreshStore();
        };
        // Nobody has seen anything, so it costs neither a video nor the time until the next.
        api.Callbacks.OnRewardedShowFailed = reason =>
        {
            Note($"Rewarded Show Failed with error: {reason}");
            takeBack();
            request.IsFinished = true;
            EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed);
            TellMissing(StringConstants.Ads.VideoNotAvailableTitle, "videos_not_available");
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

    static void OnLeft(AdRequestData request)
    {
        Note("Store Rewarded Finished");
        if (request.VideoCompleted || request.IsFinished) return;
        request.IsFinished = true;
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed);
        Tell(StringConstants.Ads.VideoInterruptedTitle, StringConstants.Ads.VideoInterruptedBody);
    }

    /// What doesn't arrive now comes as soon as the server speaks again.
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
                // What is still owed from an earlier game says nothing.
                if (request is { IsAvailable: true, Response.Error: { } refusal }) TellRefused(refusal);
                LoadRewardedAdsConfig();
            }
            request.IsFinished = true;
            EventManager.Invoke(GameEvent.OnAdsRewardedReward, request.VideoData);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Another device of the player may have watched the last one of the day.
    static void TellRefused(Error refusal)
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
        _ = Unpacking.Open(rewards);
    }

    // ---- after something was won ----

    /// Also where today's last one was watched: whoever wants another reads so.
    public bool ShouldShowBonusPopup(string placement) => GlobalData.Level >= Configs.Ads.BonusMinLevel && IsPaid(placement)
        && (BuildSettings.IsDebugBuild || IsAdsReady(placement)) && GetVideoData(placement) is var video && video.WatchCount <= video.DailyWatchLimit;

    /// <param name="from">What was looked at: the publisher hears it of whoever says yes.</param>
    public void TryShowBonusAdsPopup(string placement, SceneObject? from = null)
    {
        if (ShouldShowBonusPopup(placement)) CanvasManager.Instance?.OpenPopup<RvBonusPopup>(new RvBonusPopup.Data(placement, AnalyticsUtils.GetUIAnalyticsData(from)));
    }
}
