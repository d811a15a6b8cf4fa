using Tollmere.Ads;
using Verrow.Common.Ads;

namespace Hollyrest;

/// Inbox row that offers a rewarded video (RV), as long as one is available.
public class RVInboxItemLayout : SwipeableRow
{
    readonly RewardedVideoButton rewardedVideoButton = null!;
    readonly Label titleLabel = null!;
    readonly Stamp stamp = null!;

    VideoData? video;

    public override void OnCreate()
    {
        base.OnCreate();
        this.Listen(GameEvent.OnAdsRewardedReward, SetDirty);
        // Analytics: reports the view, to compare the number of offers with that of watched videos.
        Get<UIAnalytics>()?.Send();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref video)) return;
        rewardedVideoButton.SetData(ConstAdsPlacements.InboxRV);
        rewardedVideoButton.BeginCheckingStatePeriodically();
        Refresh();
    }

    static bool IsAvailable => Engine.Get<AdsManager>()?.IsRVAvailable(ConstAdsPlacements.InboxRV) == true;

    public override void Refresh()
    {
        base.Refresh();
        bool isAvailable = IsAvailable;
        rewardedVideoButton.SetActive(isAvailable);
        stamp.IsPostmarked = !isAvailable;
        titleLabel.Text = isAvailable ? StringConstants.Ads.RVInboxLayoutTitle : StringConstants.Ads.RVInboxLayoutTitleWatched;
        titleLabel.Color = Styles.Get<Color>(isAvailable ? "ink" : "quiet");
    }

    protected override void OnPressed()
    {
        if (rewardedVideoButton.Object.ActiveSelf) rewardedVideoButton.OnButtonPressed();
    }

    public void OnDeleteButtonPressed()
    {
        dragRect.ResetPosition();
        EventManager.Invoke(UIEvent.OnRVInboxMessageClosed, video);
    }
}
