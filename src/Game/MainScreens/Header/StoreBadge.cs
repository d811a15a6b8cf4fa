using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Badge for free or new offers in the store: a red number, or a green dot for offers that the player has already seen.
public class StoreBadge : Layout
{
    readonly Badge badge = null!;

    /// Whether the badge counted offers at its last refresh. The start of a tutorial refreshes it only if that has changed, so that a number set by the
    /// tutorial stays.
    bool counts;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnStoreBadgeCountUpdated, changed => { if (changed is true) SetDirty(); });
        this.Listen(NUFEvent.NUFFlowStarted, () => { if (counts != NUFManager.IsStoreBadgeEnabled) SetDirty(); });
    }

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        counts = NUFManager.IsStoreBadgeEnabled;
        Show(counts ? Engine.Get<StoreManager>()?.BadgeCount ?? -1 : -1);
    }

    /// Shows a red number, a green dot for 0, or nothing for a negative count. The next refresh replaces it with the store's own count.
    public void Show(int count)
    {
        badge.Set(count, hideAtZero: true);
        badge.SetColor(count < 1 ? Colors.EnabledGreen : Colors.NotificationRed);
        badge.SetActive(count >= 0);
    }
}
