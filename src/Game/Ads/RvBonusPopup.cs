using Hollyrest;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// Popup that offers a video for an extra reward, right after the player has won something.
public class RvBonusPopup : Panel
{
    /// Placement of the video, and the analytics data of the view below the popup.
    public new sealed record Data(string Placement, UIAnalyticsData? Place = null);

    readonly ImageLoader diamondImage = null!, clackboardImage = null!;
    readonly Label rewardLabel = null!;

    Data? offer;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref offer);
        diamondImage.SetData(Images.GetImage(Images.Diamonds2Id));
        clackboardImage.SetData(Images.GetImage(Images.VideoStoreId));
        var video = offer is null ? null : Engine.Get<AdsManager>()?.GetVideoData(offer.Placement);
        rewardLabel.Text = video is { NextReward.IsDefault: false } ? RewardedVideoButton.GetRewardText(video) : "";
        rewardLabel.SetActive(rewardLabel.Text.Length > 0);
    }

    public void OnYesPressed()
    {
        var wanted = offer;
        offer = null;
        OnClosePressed();
        if (wanted is null || Engine.Get<AdsManager>()?.TryShowVideo(wanted.Placement) is not { IsAvailable: true } || wanted.Place is not { } place) return;
        EventManager.Invoke(AnalyticsEvent.TrackUI,
            place with { InteractionType = UIAnalyticsEnums.UIInteractionType.Tap, InteractionObject = "watch_video" });
    }
}
