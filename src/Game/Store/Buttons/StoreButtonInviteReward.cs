namespace Hollyrest;

/// What inviting friends brings, as among the achievements: it invites, and hands over the reward once somebody has come.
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

    /// The check mark of a reward that was taken is seen first.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isOutdated || Object.Below<AchievementItemLayout>() is { IsClaiming: true }) return;
        isOutdated = false;
        if (Engine.Get<AchievementsManager>()?.InviteAchievement is { } achievement)
            CreateUtils.Fill(row, achievement.IsReadyToClaim ? readyTemplate : inviteTemplate, [achievement]);
    }
}
