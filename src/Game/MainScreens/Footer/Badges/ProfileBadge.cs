namespace Hollyrest;

/// Badge of the profile tab: unread inbox messages, unread replies from support, and titles that the player hasn't seen.
public class ProfileBadge : TabBadge
{
    /// Whether the badge counted news at its last refresh. The start of a tutorial refreshes it only if that has changed, so that a number set by the tutorial
    /// stays.
    bool counts;

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.InviteRewardsUpdated]) this.Listen(news, SetDirty);
        UIEvent[] changes = [UIEvent.OnSettingsBadgeCountUpdated, UIEvent.OnProfileDataChanged, UIEvent.OnTitlesSeenUpdated];
        foreach (var news in changes) this.Listen(news, SetDirty);
        this.Listen(NUFEvent.NUFFlowStarted, () => { if (counts != NUFManager.IsInboxBadgeEnabled) SetDirty(); });
    }

    public override void Refresh()
    {
        base.Refresh();
        counts = NUFManager.IsInboxBadgeEnabled;
        if (!counts)
        {
            SelectorTab.SetBadge(0);
            return;
        }
        int letters = Engine.Get<MailManager>()?.UnreadCount ?? 0;
        Show(letters + SettingsManager.SettingsBadgeCount + UserManager.GetUnseenTitles(), GameConstants.Colors.NotificationRed);
    }
}
