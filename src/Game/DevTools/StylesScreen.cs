namespace Hollyrest;

/// Everything that the style sheet has, page by page, for those who build screens.
public class StylesScreen : Panel
{
    static readonly SelectorTabData[] choices =
    [
        new("all", "All") { Icon = "HomeVariant" },
        new("owned", "Im Besitz") { Icon = "Sprout" },
        new("shop", "Shop") { Icon = "Store" },
        new("friends", "Friends") { Icon = "Account" },
    ];

    /// Parent of the page that is shown.
    readonly Rectangle place = null!;
    readonly List<SceneObject> pages = [];

    readonly Rectangle tabs = null!;
    readonly Button tab = null!;

    public override void OnCreate()
    {
        foreach (var page in pages)
        {
            var button = CreateUtils.AddChild(tabs, tab);
            button.Object.Below<Label>()!.Text = page.Name.Replace("Page", "");
            button.Pressed = () => Show(page);
        }
    }

    /// Takes the name of the page to begin with.
    public override void Open() => Show(pages.Find(page => page.Name == $"{Data}Page") ?? pages[0]);

    void Show(SceneObject page)
    {
        foreach (var (button, own) in tabs.Object.Children.Zip(pages))
        {
            button.Get<Box>()!.Color = Styles.Get<Color>(own == page ? "leaf" : "mist");
            button.Below<Label>()!.Color = Styles.Get<Color>(own == page ? "white" : "leafDark");
        }
        RectTransformUtilities.DestroyChildren(place);
        var shown = page.Copy(place.Object);
        foreach (var choice in shown.AllBelow<Selector>().Where(static one => one.TabDatas.Count == 0))
        {
            choice.SetData(choices);
            choice.Set(1);
        }
        LoadSamplePictures(shown);
    }

    /// Fills the picture frames with samples from the content: gardens where the picture covers the frame, items elsewhere. Avatars generate their own picture.
    static void LoadSamplePictures(SceneObject page)
    {
        if (GlobalData.GameData is not { Items: not null, Challenges: not null } content) return;
        var frames = page.AllBelow<ImageLoader>()
            .Where(static frame => frame.Object.Below<Portrait>() is null)
            .ToLookup(static frame => frame.Object.AllBelow<Image>().Any(static image => image.Fit == Fit.Cover));
        foreach (var (frame, garden) in frames[true].Zip(content.Challenges.SELECT((Sql?)null, limit: 8))) frame.SetData(garden.Image);
        foreach (var (frame, item) in frames[false].Zip(content.Items.SELECT((Sql?)null, limit: 8))) frame.SetData(item.Thumbnail);
    }
}
