using System.Numerics;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// The best entries of a challenge in a grid of three columns. Collapsed at first, with a button that shows all.
public class TopDesignsLayout : Layout<TopDesignsLayout.LayoutData>
{
    /// The entries, and whether the grid is expanded. The data keeps that state, since the view is reused when it scrolls out of sight.
    public sealed record LayoutData(List<TopUserEntryDto> Entries)
    {
        public bool IsExpanded { get; set; }
    }

    /// Number of entries in the grid. Challenges with fewer show no ranking, since there is hardly any competition.
    public const int EntryCount = 9;

    const float CollapsedHeightRatio = 0.5633803f, ExpandSeconds = 0.4f, FadeSeconds = 0.25f, Inset = 32;

    readonly Grid grid = null!;
    readonly Layout thumbnail = null!;
    readonly CanvasGroup footer = null!;
    readonly List<Layout> buttons = [];

    protected override void Take(LayoutData shown)
    {
        foreach (var old in buttons) old.Object.DestroyNow();
        buttons.Clear();
        foreach (var entry in shown.Entries.Take(EntryCount))
        {
            buttons.Add(CreateUtils.AddChild(grid, thumbnail));
            buttons[^1].SetData(entry);
        }
        footer.Alpha = shown.IsExpanded ? 0 : 1;
        footer.BlocksPointer = !shown.IsExpanded;
    }

    /// Full width of the list. Expanded, the grid is square.
    public override Vector2 GetSize(Vector2 container, object? data) =>
        new(container.X, HeightFor(container.X, data is LayoutData { IsExpanded: true }));

    static float HeightFor(float width, bool expanded) => (width - 2 * Inset) * (expanded ? 1 : CollapsedHeightRatio);

    public void Expand()
    {
        if (Shown is not { IsExpanded: false } shown) return;
        shown.IsExpanded = true;
        footer.BlocksPointer = false;
        footer.FadeTo(0, FadeSeconds).With(this);
        Object.Above<Container>()?.AnimateRectSize(Index, HeightFor(Rectangle.Width, expanded: true), ExpandSeconds, Ease.InOutCubic);
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var button in buttons) button.Clear();
    }
}
