namespace Hollyrest;

/// What inviting friends brings, as among the achievements: it invites, and hands over the reward once somebody has come.
public class StoreButtonInviteReward : Layout
{
    readonly Column row = null!;
    readonly Layout inviteTemplate = null!, readyTemplate = null!;

    AchievementItemData? shown;

    static AchievementItemData? Current => Engine.Get<AchievementsManager>()?.InviteAchievement;

    public override void SetData(object? data)
    {
        base.SetData(data);
        shown = null;
    }

    /// The check mark of a reward that was taken is seen first.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Current is not { } achievement || achievement == shown || Object.Below<AchievementItemLayout>() is { IsClaiming: true }) return;
        shown = achievement;
        CreateUtils.Fill(row, achievement.IsReadyToClaim ? readyTemplate : inviteTemplate, [achievement]);
    }
}
