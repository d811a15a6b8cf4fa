using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What is free or new in the store: a red number. A green dot stands for offers that the player has seen already.
public class StoreBadge : Layout
{
    readonly Badge badge = null!;

    /// As of the last look. A number that a lesson puts there stays.
    bool counts;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnStoreBadgeCountUpdated, changed => { if (changed is true) SetDirty(); });
        this.Listen(NUFEvent.NUFFlowStarted, () => { if (counts != NUFManager.CountsOffers) SetDirty(); });
    }

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        counts = NUFManager.CountsOffers;
        Show(counts ? Engine.Get<StoreManager>()?.BadgeCount ?? -1 : -1);
    }

    /// Until the store has something else to tell.
    public void Show(int count)
    {
        badge.Set(count, hideAtZero: true);
        badge.SetColor(count < 1 ? Colors.EnabledGreen : Colors.NotificationRed);
        badge.SetActive(count >= 0);
    }
}
