namespace Hollyrest;

/// Store button for the invitation achievement: invites friends, and hands out the reward once a friend has joined.
public class StoreButtonInviteReward : Layout
{
    readonly Column row = null!;
    readonly Layout inviteTemplate = null!, readyTemplate = null!;

    bool isOutdated;

    public override void OnCreate() => this.Listen(UIEvent.OnAchievementsUpdated, () => isOutdated = true);

    public override void SetData(object? data)
    {
        base.SetData(data);
        isOutdated = true;
    }

    /// An update waits until the claim animation of the current row has ended.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isOutdated || Object.Below<AchievementItemLayout>() is { IsClaiming: true }) return;
        isOutdated = false;
        if (Engine.Get<AchievementsManager>()?.InviteAchievement is { } achievement)
            CreateUtils.Fill(row, achievement.IsReadyToClaim ? readyTemplate : inviteTemplate, [achievement]);
    }
}
