using System.Numerics;

namespace Hollyrest;

/// Ten thousand plants in sections, to try what lists do.
public class ListPage : Panel
{
    const int Plants = 10_000;
    const double LoadingSeconds = 1.5;

    static readonly (string Name, string Icon, string Color, string[] Kinds)[] sections =
    [
        ("Trees", "Tree", "leafDark", ["Maple", "Birch", "Hornbeam", "Lime", "Rowan"]),
        ("Flowers", "Flower", "bloom", ["Aster", "Tulip", "Cornflower", "Vergissmeinnicht", "Peony", "Foxglove"]),
        ("Herbs", "Sprout", "leaf", ["Thyme", "Sage", "Lovage", "Lemon balm"]),
        ("Decor", "BenchBack", "sun", ["Bench", "Birdbath", "Lantern", "Arbour"]),
    ];

    static readonly string[] notes =
    [
        "Likes the sun.",
        "Flowers from May until the first frost.\nWater it in the evening.",
        "Grows slowly and stays small.\nGoes well with stones and grasses.\nBees love it.",
    ];

    readonly Label title = null!;
    readonly SnapSlider withNotes = null!;
    readonly Selector selector = null!;
    readonly ScrollView scroll = null!;
    readonly Container container = null!;
    readonly ScrollPulldownRefresher refresher = null!;
    readonly ScrollAutoSelect autoSelect = null!;

    /// Templates.
    readonly Layout row = null!, cell = null!, header = null!;

    int loads;

    public override void OnCreate()
    {
        // A pinned header would cover the loading animation while the list is pulled down.
        container.PinFirstHeader = false;
        withNotes.SetSliderImmediate(true);
        withNotes.IsOnChanged += _ => SetDirty();
        selector.OnTabPressed += tab => container.ScrollToHeader(tab);
        refresher.OnPulldown += () => Tweens.After(LoadingSeconds, Reload).With(this);
    }

    public override void Refresh()
    {
        base.Refresh();
        Fill();
    }

    public override void Open()
    {
        selector.SetData(Selector.ToBasicData(sections.Select(static section => section.Name), setDisplayName: true));
        selector.Set(0);
        scroll.SetToTop();
    }

    void Reload()
    {
        loads++;
        Refresh();
        refresher.Clear();
    }

    void Fill()
    {
        title.Text = loads == 0 ? $"{Plants:N0} plants" : $"{Plants:N0} plants, {loads + 1}";
        container.Clear();
        container.SetCapacity(Plants + sections.Length);
        for (int i = 0; i < sections.Length; i++)
        {
            bool isGrid = i == sections.Length - 1;
            container.PushHeader(sections[i].Name, header);
            container.ChildLayout = isGrid
                ? LayoutUtils.SetGridWithDynamicSpacing(cell, container.ContentSize.X, new(16, 16, 0, 8))
                : new ListLayout(spacing: new(16), padding: new(32, 8));
            container.PushList(Grow(sections[i]), isGrid ? cell : row);
        }
        autoSelect.SetData(container.Headers.ToList());
        container.RefreshLayouts();
    }

    IEnumerable<Plant> Grow((string Name, string Icon, string Color, string[] Kinds) section)
    {
        var color = Styles.Get<Color>(section.Color);
        for (int i = 0; i < Plants / sections.Length; i++)
            yield return new($"{section.Kinds[i % section.Kinds.Length]} {i + 1}", section.Icon, color, withNotes.IsOn ? notes[i * 7 % 5 % notes.Length] : "");
    }
}
