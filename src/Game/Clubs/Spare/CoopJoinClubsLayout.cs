namespace Hollyrest;

/// Offers those who look for a partner a few clubs, side by side.
public class CoopJoinClubsLayout : Layout
{
    const int MaxAvailableClubs = 3;

    readonly Container container = null!;
    readonly Layout row = null!;

    AvailableClubsSectionData? section;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref section);
    }

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(15, 0), padding: new(7.5f, 0));
        container.PushList(section?.AvailableClubs.Take(MaxAvailableClubs), row);
        container.RefreshLayouts();
    }

    public void OnInfoPressed() => ClubsManager.OpenInfoPopup();

    public override void Clear()
    {
        base.Clear();
        container.Clear();
    }
}
