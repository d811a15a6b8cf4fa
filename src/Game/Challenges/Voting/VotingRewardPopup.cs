using Tollmere.Transactions;
using Verrow.Common.Vote;

namespace Hollyrest;

/// Base of the popups after a round of voting. The rewards fly to the player's currencies, and the screen before the next round opens.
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
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, Rewards);
        if (Rewards.Count > 0) EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
    }

    public void OnClaimPressed()
    {
        claimButton.Interactable = false;
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, []);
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
        _ = RewardOpener.Open(Rewards);
    }

    protected virtual void AfterClosing() { }

    /// Closing the popup claims the rewards, too, since there is nothing left to vote on behind it.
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
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, []);
        // The currency button of the next screen still lacks rewards that didn't fly there.
        EventManager.Invoke(GameEvent.SyncWithInventory);
    }
}
