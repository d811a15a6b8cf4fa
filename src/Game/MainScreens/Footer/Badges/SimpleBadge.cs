namespace Hollyrest;

/// Shows the count and colour of an additive badge on its tab.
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
        // Tabs that are locked by level hide their badges. This one shows on them, too.
        SelectorTab.Badge.SetActive(count > 0);
        if (additiveBadge.DistanceToLabel is > 0 and var distance) Selector.SetBadgeNextToLabel(SelectorTab, distance);
    }
}
