using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Marks something in the store that is free or new, or that will soon be gone.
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

    /// Red with a count, green without one.
    protected virtual (bool Shows, int Count) Judge(StoreItemData item) => (StoreUtils.UseForBadge(item), StoreUtils.UseForRedBadge(item) ? 1 : 0);
}
