using Tollmere.Transactions;
using Verrow.Common.Vote;

namespace Hollyrest;

/// A round is over: what it paid flies to the purse, and there is the next one.
public class VotingPopup : Panel<SubmitVoteResponse>
{
    const int IconSize = 52;

    readonly Label rewardLabel = null!;
    readonly Label? nextRewardsLabel;
    readonly RewardPicture picture = null!;
    readonly SceneObject reward = null!, unpaid = null!;
    readonly Button claimButton = null!;

    List<LineItem> rewards = [];

    protected override void Take(SubmitVoteResponse response)
    {
        rewards = [.. StoreUtilities.ToLineItems(response.Transaction?.Adjustments?.Adjustments).Where(static one => !one.IsDefault)];
        reward.ActiveSelf = rewards.Count > 0;
        unpaid.ActiveSelf = rewards.Count == 0;
        if (rewards.Count > 0) picture.SetData(rewards[0]);
        rewardLabel.Text = TextFormat.ToEarnedLabelWithSizedIcon(rewards, IconSize);
        nextRewardsLabel?.Text = TextFormat.GetNextVotingRewardTime(response.CapValidationEndTime);
        claimButton.Interactable = true;
        FlyUpAnimationController.Controller?.SetWaiting(this, rewards);
        if (rewards.Count > 0) EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
    }

    public void OnClaimPressed()
    {
        claimButton.Interactable = false;
        FlyUpAnimationController.Controller?.SetWaiting(this, []);
        if (rewards.Count > 0 && EffectsLayerController.Controller is { } effects)
        {
            effects.PlayCurrencyAnimation(rewards, picture.Object.Position, CloseVoting);
            EventManager.Invoke(AudioEvent.OnCollectCoins);
        }
        else CloseVoting();
    }

    public void CloseVoting()
    {
        EventManager.Invoke(UIEvent.OnVotingPopupClosed);
        base.OnClosePressed();
        CanvasManager.Instance?.ClearScreenStack();
        CanvasManager.Instance?.Transition<VotePreScreen>();
        EventManager.Invoke(NUFEvent.VotingRoundComplete);
    }

    /// A tap beside it takes the reward as well: behind it there is nothing left to judge.
    public override void OnClosePressed()
    {
        if (claimButton.Interactable) OnClaimPressed();
    }

    public override bool OnBackPressed()
    {
        CloseVoting();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        FlyUpAnimationController.Controller?.SetWaiting(this, []);
    }
}
