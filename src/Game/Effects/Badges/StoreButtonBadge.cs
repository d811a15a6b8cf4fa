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
        badge.SetActive(storeItemData is not null && StoreUtils.UseForBadge(storeItemData));
        if (storeItemData is null) return;
        bool isRed = StoreUtils.UseForRedBadge(storeItemData);
        badge.Set(isRed ? 1 : 0, hideAtZero: true);
        badge.SetColor(isRed ? Colors.NotificationRed : Colors.EnabledGreen);
    }
}
