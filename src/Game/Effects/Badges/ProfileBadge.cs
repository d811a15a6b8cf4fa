namespace Hollyrest;

/// Letters that nobody has read, answers of the support, and titles that were won and not looked at yet.
public class ProfileBadge : TabBadge
{
    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.InviteRewardsUpdated]) this.Listen(news, SetDirty);
        foreach (var news in (UIEvent[])[UIEvent.OnSettingsBadgeCountUpdated, UIEvent.OnProfileDataChanged, UIEvent.OnTitlesSeenUpdated]) this.Listen(news, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        Show((Engine.Get<MailManager>()?.UnreadCount ?? 0) + SettingsManager.SettingsBadgeCount + UserManager.GetUnseenTitles(), GameConstants.Colors.NotificationRed);
    }
}
