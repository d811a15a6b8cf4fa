namespace Hollyrest;

/// Letters that nobody has read, answers of the support, and titles that were won and not looked at yet.
public class ProfileBadge : TabBadge
{
    /// As of the last look. A number that a lesson puts there stays.
    bool counts;

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.InviteRewardsUpdated]) this.Listen(news, SetDirty);
        UIEvent[] changes = [UIEvent.OnSettingsBadgeCountUpdated, UIEvent.OnProfileDataChanged, UIEvent.OnTitlesSeenUpdated];
        foreach (var news in changes) this.Listen(news, SetDirty);
        this.Listen(NUFEvent.NUFFlowStarted, () => { if (counts != NUFManager.CountsNews) SetDirty(); });
    }

    public override void Refresh()
    {
        base.Refresh();
        counts = NUFManager.CountsNews;
        if (!counts)
        {
            SelectorTab.SetBadge(0);
            return;
        }
        int letters = Engine.Get<MailManager>()?.UnreadCount ?? 0;
        Show(letters + SettingsManager.SettingsBadgeCount + UserManager.GetUnseenTitles(), GameConstants.Colors.NotificationRed);
    }
}
