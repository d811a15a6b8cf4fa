using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Describes the neighbours' wood. Once it has enough trees, a second tab shows their number and where the player's own trees grow.
public class OneTreePlantedInfoPopup : Panel<OneTreePlantedStatusData>
{
    const int MinTreesForTab = 100;

    readonly Selector selector = null!;
    readonly TreesInfoLayout treesInfoLayout = null!;
    readonly TreesAboutLayout treesAboutLayout = null!;

    /// In the order of the tabs.
    List<Layout> layouts = [];

    public override void OnCreate() => selector.OnTabPressed = Show;

    protected override void Take(OneTreePlantedStatusData data)
    {
        bool hasTrees = Configs.OtpShowUserTreesTab && data.CommunityCount >= MinTreesForTab;
        layouts = hasTrees ? [treesInfoLayout, treesAboutLayout] : [treesAboutLayout];
        selector.SetData(hasTrees ? new List<string> { "YourTrees", "AboutTheProject" } : ["AboutTheProject"]);
        treesInfoLayout.SetData(data);
        treesAboutLayout.SetData(data);
        Select(0);
    }

    /// Selects a tab, or the last one if there are fewer.
    public void Select(int tab)
    {
        int shown = Math.Clamp(tab, 0, layouts.Count - 1);
        selector.Set(shown);
        Show(shown);
    }

    void Show(int tab)
    {
        foreach (var layout in (Layout[])[treesInfoLayout, treesAboutLayout]) layout.SetActive(layout == layouts[tab]);
    }

    public override void Clear()
    {
        base.Clear();
        treesInfoLayout.Clear();
        treesAboutLayout.Clear();
    }
}
