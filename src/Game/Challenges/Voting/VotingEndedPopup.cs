using Verrow.Common.Vote;

namespace Hollyrest;

/// Shown after a round of voting once the day's reward limit is reached, with the time of the next rewards.
public class VotingEndedPopup : VotingRewardPopup
{
    readonly Label rewardLabel = null!, nextRewardsLabel = null!;
    readonly RewardPicture picture = null!;
    readonly SceneObject reward = null!;

    protected override SceneObject Source => picture.Object;

    protected override void Take(SubmitVoteResponse response)
    {
        base.Take(response);
        reward.ActiveSelf = Rewards.Count > 0;
        if (Rewards is [var paid, ..])
        {
            picture.SetData(paid);
            rewardLabel.Text = $"{TextFormat.ToCurrencyLabelRichIcon(paid, GameConstants.RichTextTags.VotingPopupRewards)} {TextFormat.ToCurrencyName(paid)}";
        }
        nextRewardsLabel.Text = TextFormat.GetNextVotingRewardTime(response.CapValidationEndTime);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
