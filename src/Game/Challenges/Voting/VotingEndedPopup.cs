using Verrow.Common.Vote;

namespace Hollyrest;

/// The last round that is paid today, or one after it. Says when there is something to earn again.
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
