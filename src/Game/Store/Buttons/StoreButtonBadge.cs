using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Badge on a store button whose listing is free or available for a limited time.
public class StoreButtonBadge : Layout
{
    readonly Badge badge = null!;

    StoreItemData? storeItemData;

    public override void OnCreate() => this.Listen(GameEvent.OnStoreBadgeCountUpdated, changed => { if (changed is true) SetDirty(); });

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref storeItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (shows, count) = storeItemData is { } item ? Judge(item) : default;
        badge.Set(count, hideAtZero: true);
        badge.SetColor(count > 0 ? Colors.NotificationRed : Colors.EnabledGreen);
        badge.SetActive(shows);
    }

    /// Whether the badge is shown, and its count. With a count the badge is red, with 0 green.
    protected virtual (bool Shows, int Count) Judge(StoreItemData item) => (StoreUtils.UseForBadge(item), StoreUtils.UseForRedBadge(item) ? 1 : 0);
}
