using System.Collections;

namespace Hollyrest;

/// Everything that stands in somebody's garden, each thing once.
public class ItemInfoPopup : Panel<EntryResultData>
{
    readonly Container container = null!;
    readonly Layout itemLayout = null!;

    Routine? waitRoutine;

    public LayoutOptions GridOptions { get; set; } = new(new(10, 24), new(20, 24));

    public override void OnCreate() => this.Listen(StoreEvent.OnGameItemPurchased, OnGameItemPurchased);

    protected override void Take(EntryResultData entry) => UpdateContainer();

    public void UpdateContainer()
    {
        container.Clear();
        container.Template = itemLayout;
        container.PushSpace(GridOptions.Padding.Y);
        int columns = Math.Max(1, (int)((container.ContentSize.X - 2 * GridOptions.Padding.X + GridOptions.Spacing.X) / (itemLayout.RectTransform.Width + GridOptions.Spacing.X)));
        container.ChildLayout = new GridLayout(columns) { CellSize = itemLayout.RectTransform.Size, Options = GridOptions with { Padding = new(GridOptions.Padding.X, 0) } };
        container.PushList((Shown?.Items ?? []).Distinct().Where(static id => id != 0).Select(static id => GlobalData.GameData?.Items[id]).OfType<ItemData>());
        container.PushSpace(GridOptions.Padding.Y);
    }

    /// The purchase was made in a popup above this one.
    void OnGameItemPurchased()
    {
        waitRoutine?.Stop();
        waitRoutine = Run(UpdateWhenOnTop());
    }

    IEnumerator UpdateWhenOnTop()
    {
        while (CanvasManager.Instance?.IsTopPopup(Name) != true) yield return null;
        UpdateContainer();
    }
}
