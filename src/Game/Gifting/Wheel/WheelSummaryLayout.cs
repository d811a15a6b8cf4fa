using Tollmere.Transactions;

namespace Hollyrest;

/// Lists all prizes of a wheel, with a button to claim them.
public class WheelSummaryLayout : Layout<SpinStatusData>
{
    readonly SceneObject rewards = null!;
    readonly Layout rewardTemplate = null!;
    readonly Button claimButton = null!;

    public IEnumerable<SceneObject> Rewards => rewards.Children;

    /// Called when the prizes have been claimed and their animation has ended.
    public Action? OnSummaryEnd { get; set; }

    /// The prizes to list. Extra spins are left out, because they have been used.
    List<LineItem> Won => Shown?.Rewards.FindAll(static reward => !reward.IsSpins()) ?? [];

    /// Shows the purse, as the target of the coins and diamonds that fly there.
    public override void OnCreate() => this.Listen(UIEvent.WheelSummaryLayoutShown, () => StoreManager.RaiseCurrencyButton(this, true), whileEnabled: true);

    public override void OnDisable()
    {
        base.OnDisable();
        StoreManager.RaiseCurrencyButton(this, false);
    }

    protected override void Take(SpinStatusData status)
    {
        CreateUtils.Fill(rewards, rewardTemplate, Won);
        claimButton.Interactable = true;
    }

    public async void OnClaimPressed()
    {
        if (Shown is null || Engine.Get<GiftingManager>() is not { } manager) return;
        var won = Won;
        claimButton.Interactable = false;
        // The prizes were claimed earlier, before the player left for a friend's profile and came back.
        if (Shown.WheelId.Length == 0)
        {
            OnSummaryEnd?.Invoke();
            return;
        }
        bool isClaimed = await Busy.While(claimButton, manager.ClaimSpinRewards(Shown.WheelId));
        if (!this.Exists()) return;
        if (!isClaimed)
        {
            claimButton.Interactable = true;
            return;
        }
        FlyUpAnimationUtils.PlayFlyUpAnimation(this, TransactionUtilities.Condense(won));
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
        StoreManager.RaiseCurrencyButton(this, false);
        if (this.Exists()) OnSummaryEnd?.Invoke();
    }
}
