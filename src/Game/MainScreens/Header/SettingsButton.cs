namespace Hollyrest;

/// Opens the settings. Its badge counts unread replies from support.
public class SettingsButton : Layout
{
    readonly Badge notificationBadge = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnSettingsBadgeCountUpdated, SetDirty);
    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        notificationBadge.Set(SettingsManager.SettingsBadgeCount, hideAtZero: true);
        notificationBadge.SetActive(notificationBadge.Count > 0);
    }

    public void OnSettingsPressed()
    {
        if (!NUFManager.IsProfileRefreshDisabled) SettingsManager.ShowSettingsPopup();
    }
}
