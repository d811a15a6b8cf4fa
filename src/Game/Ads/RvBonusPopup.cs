using Hollyrest;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// Offers a video for a little more, right after something was won.
public class RvBonusPopup : Panel
{
    readonly ImageLoader diamondImage = null!, clackboardImage = null!;
    readonly Label rewardLabel = null!;

    /// Where in the game that is.
    string? placement;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref placement);
        diamondImage.SetData(Images.GetImage(Images.Diamonds2Id));
        clackboardImage.SetData(Images.GetImage(Images.VideoStoreId));
        var video = placement is null ? null : Engine.Get<AdsManager>()?.GetVideoData(placement);
        rewardLabel.Text = video is { NextReward.IsDefault: false } ? RewardedVideoButton.GetRewardText(video) : "";
        rewardLabel.SetActive(rewardLabel.Text.Length > 0);
    }

    public void OnYesPressed()
    {
        string? wanted = placement;
        placement = null;
        OnClosePressed();
        if (wanted is not null) Engine.Get<AdsManager>()?.TryShowVideo(wanted);
    }
}
