namespace Hollyrest;

/// Letters that nobody has read, answers of the support, and titles that were won and not looked at yet.
public class ProfileBadge : TabBadge
{
    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.InviteRewardsUpdated]) this.Listen(news, SetDirty);
        UIEvent[] changes = [UIEvent.OnSettingsBadgeCountUpdated, UIEvent.OnProfileDataChanged, UIEvent.OnTitlesSeenUpdated];
        foreach (var news in changes) this.Listen(news, SetDirty);
        this.Listen(NUFEvent.NUFFlowStarted, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!NUFManager.CountsNews)
        {
            SelectorTab.SetBadge(0);
            return;
        }
        int letters = Engine.Get<MailManager>()?.UnreadCount ?? 0;
        Show(letters + SettingsManager.SettingsBadgeCount + UserManager.GetUnseenTitles(), GameConstants.Colors.NotificationRed);
    }
}
