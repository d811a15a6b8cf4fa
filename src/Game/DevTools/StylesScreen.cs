namespace Hollyrest;

/// Everything that the style sheet has, page by page, for those who build screens.
public class StylesScreen : Panel
{
    /// Pages have no code of their own.
    static readonly SelectorTabData[] choices =
    [
        new("all", "All") { Icon = "HomeVariant" }, new("owned", "Im Besitz") { Icon = "Sprout" }, new("shop", "Shop") { Icon = "Store" }, new("friends", "Friends") { Icon = "Account" },
    ];

    readonly Selector selector = null!;

    /// Shows one of the pages.
    readonly Rectangle place = null!;
    readonly List<SceneObject> pages = [];

    public override void OnCreate() => selector.OnTabPressed += Show;

    public override void Open()
    {
        selector.SetData(Selector.ToBasicData(pages.Select(static page => page.Name.Replace("Page", "")), setDisplayName: true));
        selector.SetFixedLabelSize(15);
        selector.Set(0);
        Show(0);
    }

    void Show(int index)
    {
        RectTransformUtilities.DestroyChildren(place);
        foreach (var choice in pages[index].Copy(place.Object).AllBelow<Selector>())
        {
            choice.SetData(choices);
            choice.Set(1);
        }
    }
}
