using System.Numerics;

namespace Hollyrest;

/// Row of the feed with the player's co-op teams. It has no height while they are collapsed.
public class FeedTeamsLayout : Layout<FeedTeams>
{
    const float SideMargin = 32, EndMargin = 16;

    readonly CoopTeamsLayout teams = null!;

    public override void OnCreate() => this.Listen(GameEvent.OnCoopStateUpdated, SetDirty, whileEnabled: true);

    public override Vector2 GetSize(Vector2 container, object? data) =>
        new(container.X, data is FeedTeams { IsExpanded: true } && FeedTeams.Event is not null ? teams.GetHeight(container.X - 2 * SideMargin) + EndMargin : 0);

    protected override void Take(FeedTeams feed) => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        teams.Rectangle.Height = teams.GetHeight(teams.Rectangle.Width);
        if (Shown is { } feed && FeedTeams.Event is { } coop) teams.SetData(new CoopTeamsLayout.Data(coop, () => feed.SetExpanded(false)));
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        teams.SetActive(Rectangle.Height > 1);
    }

    public override void Clear()
    {
        base.Clear();
        teams.Clear();
    }
}
