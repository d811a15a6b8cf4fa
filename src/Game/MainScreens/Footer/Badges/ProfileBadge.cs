namespace Hollyrest;

/// Letters that nobody has read, answers of the support, titles that were won and not looked at yet, and achievements that pay.
public class ProfileBadge : TabBadge
{
    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.InviteRewardsUpdated]) this.Listen(news, SetDirty);
        UIEvent[] changes =
        [
            UIEvent.OnSettingsBadgeCountUpdated, UIEvent.OnProfileDataChanged,
            UIEvent.OnTitlesSeenUpdated, UIEvent.OnClaimedAchievementsAmountUpdated,
        ];
        foreach (var news in changes) this.Listen(news, SetDirty);
        this.Listen(NUFEvent.NUFFlowStarted, SetDirty);
    }

    /// The button that leads to them comes with a level.
    static int ClaimableCount =>
        GlobalData.Level >= GameConstants.Configs.Achievements.AchievementsLevelUnlocked ? Engine.Get<AchievementsManager>()?.ClaimableCount ?? 0 : 0;

    public override void Refresh()
    {
        base.Refresh();
        if (!NUFManager.CountsNews)
        {
            SelectorTab.SetBadge(0);
            return;
        }
        int letters = Engine.Get<MailManager>()?.UnreadCount ?? 0;
        Show(letters + SettingsManager.SettingsBadgeCount + UserManager.GetUnseenTitles() + ClaimableCount, GameConstants.Colors.NotificationRed);
    }
}
