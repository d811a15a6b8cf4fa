using Verrow.Common.Vote;

namespace Hollyrest;

/// What a round has paid, side by side.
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

    /// Where nothing was paid there is nothing to say.
    public override void Open()
    {
        if (Rewards.Count > 0) return;
        Log.LogError("Reward Data for Voting Popup is empty or null");
        CloseVoting();
    }

    protected override void AfterClosing() => EventManager.Invoke(NUFEvent.VotingRoundComplete);
}
