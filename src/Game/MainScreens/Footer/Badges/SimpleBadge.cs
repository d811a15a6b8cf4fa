namespace Hollyrest;

/// Shows on its tab what is counted.
public class SimpleBadge<T> : TabBadge where T : AdditiveBadge, new()
{
    readonly T additiveBadge = new();

    public override void OnCreate()
    {
        GameEvent[] changes =
            [GameEvent.OnUnreadChanged, GameEvent.OnFriendsUpdated, GameEvent.OnGiftingStateUpdated, GameEvent.OnInventoryChanged];
        foreach (var news in changes) this.Listen(news, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (count, color) = additiveBadge.Shown;
        Show(count, color);
        SelectorTab.Badge?.SetGradient(Styles.Get<Gradient>(additiveBadge.Style));
        SelectorTab.Badge?.SetTextColor(color == Color.White ? Styles.Get<Color>("ink") : Color.White);
        // Also where the player's level is too low for the tab.
        SelectorTab.Badge.SetActive(count > 0);
        if (additiveBadge.DistanceToLabel is > 0 and var distance) Selector.SetBadgeNextToLabel(SelectorTab, distance);
    }
}
