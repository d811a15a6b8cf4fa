using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Tells of the neighbours' wood, and once enough trees stand there how many, and which of them are the player's.
public class OneTreePlantedInfoPopup : Panel<OneTreePlantedStatusData>
{
    const int EnoughTrees = 100;

    readonly Selector selector = null!;
    readonly TreesInfoLayout treesInfoLayout = null!;
    readonly TreesAboutLayout treesAboutLayout = null!;

    /// In the order of the tabs.
    List<Layout> layouts = [];

    public override void OnCreate() => selector.OnTabPressed = Show;

    protected override void Take(OneTreePlantedStatusData data)
    {
        bool hasTrees = Configs.OtpShowUserTreesTab && data.CommunityCount >= EnoughTrees;
        layouts = hasTrees ? [treesInfoLayout, treesAboutLayout] : [treesAboutLayout];
        selector.SetData(hasTrees ? new List<string> { "YourTrees", "AboutTheProject" } : ["AboutTheProject"]);
        treesInfoLayout.SetData(data);
        treesAboutLayout.SetData(data);
        Select(0);
    }

    /// The last one when there are fewer.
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
