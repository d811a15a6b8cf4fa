using Hollyrest;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// Button that offers a video at one placement and shows its reward, or a loading text until a video is available.
public class RewardedVideoButton : Layout
{
    const double PollIntervalSeconds = 1;

    readonly Button button = null!;
    readonly SceneObject shinyMask = null!;
    readonly ImageLoader imageLoader = null!;
    readonly Label claimButtonLabel = null!;
    readonly EllipsisLabelAnimation ellipsisLabelAnimation = null!;

    string? placement;
    bool isReady, isChecking;
    double nextPollTime;

    /// Called after a tap has started a video.
    public Action? Pressed { get; set; }

    static AdsManager? Ads => Engine.Get<AdsManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnAdsRewardedReward, SetDirty);
        this.Listen(GameEvent.OnAdsVideoAdsConfigurationLoaded, SetDirty);
        this.Listen(UIEvent.OnDesignScreenOpened, () => SetEnabled(true));
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref placement)) return;
        imageLoader.SetData(Images.GetImage(Images.VideoStoreId));
        ellipsisLabelAnimation.SetData(StringConstants.Loading);
        SetReady(Ads?.IsAdsReady(placement) == true);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (placement is not null && Ads?.GetVideoData(placement) is { } video) claimButtonLabel.Text = GetRewardText(video);
    }

    internal static string GetRewardText(VideoData video)
    {
        if (video is { IsRandomReward: true, IsRewardsSameCurrency: false }) return StringConstants.Ads.RVExtraRewards;
        var reward = LineItemUtils.UpdateVisualReward(video.NextReward);
        return string.Format(StringConstants.Ads.RVRewardsBonus, TextFormat.GetCurrencyIcon(reward.id),
            video.IsRandomReward ? TextFormat.ToCurrencyName(reward) : TextFormat.CurrencyFormat(reward.c));
    }

    void SetReady(bool ready)
    {
        isReady = ready;
        nextPollTime = Loop.Now + PollIntervalSeconds;
        claimButtonLabel.SetActive(ready);
        ellipsisLabelAnimation.SetActive(!ready);
        SetEnabled(ready);
    }

    public void SetEnabled(bool enabled) => button.Interactable = shinyMask.ActiveSelf = enabled;

    /// Polls until a video is available, for views in which the player waits for one.
    public void BeginCheckingStatePeriodically() => isChecking = true;

    /// Polling ends once a video is available. If it is gone when the player taps, a message says so.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isChecking || isReady || placement is null || Loop.Now < nextPollTime) return;
        SetReady(Ads?.IsAdsReady(placement) == true);
    }

    public void OnButtonPressed()
    {
        if (!button.Interactable || placement is null || Ads?.TryShowVideo(placement, Object).IsAvailable != true) return;
        Pressed?.Invoke();
    }
}
