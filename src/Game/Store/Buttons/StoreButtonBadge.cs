using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Marks something in the store that is free, or new and soon gone.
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
        int count = storeItemData is { } item ? Count(item) : 0;
        badge.Set(count, hideAtZero: true);
        badge.SetColor(Colors.NotificationRed);
        badge.SetActive(count > 0);
    }

    /// What was seen counts no more.
    protected virtual int Count(StoreItemData item) => StoreUtils.UseForRedBadge(item) ? 1 : 0;
}
