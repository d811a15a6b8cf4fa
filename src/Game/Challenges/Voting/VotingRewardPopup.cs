using Tollmere.Transactions;
using Verrow.Common.Vote;

namespace Hollyrest;

/// A round is over: what it paid flies to the purse, and there is the next one.
public abstract class VotingRewardPopup : Panel<SubmitVoteResponse>
{
    readonly Button claimButton = null!;

    protected List<LineItem> Rewards { get; private set; } = [];

    /// Where the rewards fly from.
    protected abstract SceneObject Source { get; }

    protected override void Take(SubmitVoteResponse response)
    {
        Rewards = [.. StoreUtilities.ToLineItems(response.Transaction?.Adjustments?.Adjustments).Where(static one => !one.IsDefault)];
        claimButton.Interactable = true;
        FlyUpAnimationController.Controller?.SetWaiting(this, Rewards);
        if (Rewards.Count > 0) EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
    }

    public void OnClaimPressed()
    {
        claimButton.Interactable = false;
        FlyUpAnimationController.Controller?.SetWaiting(this, []);
        if (Rewards.Count > 0 && EffectsLayerController.Controller is { } effects)
            effects.PlayCurrencyAnimation(Rewards, Source.Position, () => CloseOnceOnTop(CloseVoting));
        else CloseVoting();
    }

    public void CloseVoting()
    {
        EventManager.Invoke(UIEvent.OnVotingPopupClosed);
        base.OnClosePressed();
        CanvasManager.Instance?.ClearScreenStack();
        CanvasManager.Instance?.Transition<VotePreScreen>();
        AfterClosing();
        _ = Unpacking.Open(Rewards);
    }

    protected virtual void AfterClosing() { }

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
        FlyUpAnimationController.Controller?.SetWaiting(this, []);
        // The next screen's purse was there before, and lacks what was left here.
        EventManager.Invoke(GameEvent.SyncWithInventory);
    }
}
