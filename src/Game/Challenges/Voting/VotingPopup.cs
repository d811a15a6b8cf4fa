using Verrow.Common.Vote;

namespace Hollyrest;

/// Shows the rewards of a round of voting.
public class VotingPopup : VotingRewardPopup
{
    readonly Row rewards = null!;
    readonly Layout reward = null!;

    protected override SceneObject Source => rewards.Object;

    protected override void Take(SubmitVoteResponse response)
    {
        base.Take(response);
        CreateUtils.Fill(rewards, reward, Rewards);
    }

    public override void Open()
    {
        if (Rewards.Count > 0) return;
        Log.LogError("Reward Data for Voting Popup is empty or null");
        CloseVoting();
    }

    protected override void AfterClosing() => EventManager.Invoke(NUFEvent.VotingRoundComplete);
}
