namespace Hollyrest;

/// What inviting a friend brings. A tap does it.
public class StoreButtonInviteReward : StoreButton
{
    readonly AchievementItemGroup rewardlayout = null!;
    readonly Label textInviteBtn = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        rewardlayout.SetData(Engine.Get<AchievementsManager>()?.InviteAchievement);
        textInviteBtn.Text = StringConstants.Invite;
    }

    public override void Clear()
    {
        base.Clear();
        rewardlayout.Clear();
    }

    protected override void TransitionToPurchase() => Engine.Get<InviteManager>()?.Invite("achievements");
}
