using Tollmere.Transactions;
using Verrow.Common.Vote;

namespace Hollyrest;

/// A round is over: what it paid, if anything, and when there is more to earn. Then on to the next one.
public class VotingPopup : Panel
{
    readonly Label rewardLabel = null!;
    readonly Label? nextRewardsLabel;
    readonly SceneObject reward = null!;

    SubmitVoteResponse? response;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref response)) return;
        LineItem earned = StoreUtilities.ToLineItems(response.Transaction?.Adjustments?.Adjustments).FirstOrDefault();
        reward.ActiveSelf = !earned.IsDefault;
        rewardLabel.Text = TextFormat.ToCurrencyLabelBold(earned);
        nextRewardsLabel?.Text = TextFormat.GetNextVotingRewardTime(response.CapValidationEndTime);
    }

    public void OnContinuePressed()
    {
        EventManager.Invoke(UIEvent.OnVotingPopupClosed);
        base.OnClosePressed();
        Engine.Get<CanvasManager>()?.ClearScreenStack();
        Engine.Get<CanvasManager>()?.Transition("VotePreScreen");
        EventManager.Invoke(NUFEvent.VotingRoundComplete);
    }

    public override bool OnBackPressed()
    {
        OnContinuePressed();
        return true;
    }
}
