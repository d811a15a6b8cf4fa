namespace Hollyrest;

/// On the tab of friends: who waits for an answer, or else how many friends there are.
public class FriendsCountBadge : TabBadge
{
    const float BesideLabel = 30;

    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.OnFriendsUpdated]) this.Listen(news, SetDirty);
        this.Listen(UIEvent.OnPendingFetch, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        var friends = Engine.Get<FriendsManager>();
        int waiting = friends?.UnrepliedPendingCount ?? 0;
        if (NUFManager.IsNUFFlowActive || friends is null) Show(0, GameConstants.Colors.NotificationRed);
        else if (waiting > 0) Show(waiting, GameConstants.Colors.NotificationRed);
        else Show(friends.FriendsCount, Styles.Get<Color>("faint"));
        if (Get<SelectorTab>() is { } tab) Selector.SetBadgeNextToLabel(tab, BesideLabel);
    }
}
