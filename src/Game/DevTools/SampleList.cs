namespace Hollyrest;

/// Sample of a screen with nothing but a list, for ScreensPage.
public class SampleList : Panel
{
    static readonly string[] names = ["Aster", "Tulip", "Cornflower", "Vergissmeinnicht", "Peony", "Foxglove", "Daisy", "Lavender"];

    readonly Container container = null!;

    /// Template of the rows.
    readonly Layout row = null!;

    public override void OnCreate() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(16), padding: new(32, 8));
        container.PushList(names.Select(static name => new Plant(name, "Flower", Styles.Get<Color>("bloom"), "Likes the sun.")), row);
        container.RefreshLayouts();
    }
}
