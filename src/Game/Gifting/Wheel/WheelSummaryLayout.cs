using Tollmere.Transactions;

namespace Hollyrest;

/// All that a wheel has brought, to be taken home.
public class WheelSummaryLayout : Layout
{
    readonly SceneObject rewards = null!;
    readonly Layout rewardTemplate = null!;
    readonly Button claimButton = null!;

    SpinStatusData? status;

    /// Everything has flown to where it belongs.
    public Action? OnSummaryEnd { get; set; }

    /// Equal ones are one. Spins have been used up.
    List<LineItem> Won => [.. (status?.Rewards ?? []).Where(static reward => !reward.IsSpins()).GroupBy(static reward => (reward.t, reward.id)).Select(static same => same.First() with { c = same.Sum(static one => one.c) })];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref status)) return;
        CreateUtils.Fill(rewards, rewardTemplate, Won);
        claimButton.Interactable = true;
    }

    public async void OnClaimPressed()
    {
        if (status is null || Engine.Get<GiftingManager>() is not { } manager) return;
        var won = Won;
        claimButton.Interactable = false;
        bool isClaimed = await Busy.While(claimButton, manager.ClaimSpinRewards(status.WheelId));
        if (!this.Exists()) return;
        if (!isClaimed)
        {
            claimButton.Interactable = true;
            return;
        }
        FlyUpAnimationUtils.PlayFlyUpAnimation(this, won);
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
        if (this.Exists()) OnSummaryEnd?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        status = null;
    }
}
