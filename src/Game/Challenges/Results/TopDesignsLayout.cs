using System.Numerics;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// The best gardens of a challenge, three beside each other. They begin folded, with a way to see all.
public class TopDesignsLayout : Layout<List<TopUserEntryDto>>
{
    /// With fewer, there is no competition to speak of.
    public const int Least = 9;

    const float Folded = 0.5633803f, ExpandSeconds = 0.4f, FadeSeconds = 0.25f, Inset = 32;

    readonly Grid grid = null!;
    readonly Layout thumbnail = null!;
    readonly CanvasGroup footer = null!;
    readonly List<Layout> buttons = [];

    public bool IsExpanded { get; private set; }

    protected override void Take(List<TopUserEntryDto> entries)
    {
        foreach (var old in buttons) old.Object.DestroyNow();
        buttons.Clear();
        foreach (var entry in entries.Take(Least))
        {
            buttons.Add(CreateUtils.AddChild(grid, thumbnail));
            buttons[^1].SetData(entry);
        }
        Show(false);
    }

    void Show(bool expanded)
    {
        IsExpanded = expanded;
        footer.Alpha = expanded ? 0 : 1;
        footer.BlocksPointer = !expanded;
    }

    /// As wide as the list, and square when all show.
    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, HeightFor(container.X, expanded: false));

    static float HeightFor(float width, bool expanded) => (width - 2 * Inset) * (expanded ? 1 : Folded);

    public void Expand()
    {
        if (IsExpanded) return;
        IsExpanded = true;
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
