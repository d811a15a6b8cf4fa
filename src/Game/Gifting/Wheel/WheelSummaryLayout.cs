using Tollmere.Transactions;

namespace Hollyrest;

/// All that a wheel has brought, to be taken home.
public class WheelSummaryLayout : Layout<SpinStatusData>
{
    readonly SceneObject rewards = null!;
    readonly Layout rewardTemplate = null!;
    readonly Button claimButton = null!;

    public IEnumerable<SceneObject> Rewards => rewards.Children;

    /// Everything has flown to where it belongs.
    public Action? OnSummaryEnd { get; set; }

    /// Spins have been used up.
    List<LineItem> Won => Shown?.Rewards.FindAll(static reward => !reward.IsSpins()) ?? [];

    /// The purse is there for what flies to it.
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
        // It was taken before the player went to look at somebody.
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
