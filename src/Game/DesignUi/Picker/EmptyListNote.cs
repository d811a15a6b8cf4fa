using System.Numerics;

namespace Hollyrest;

/// Says why there is nothing to choose from, and offers a way out where there is one. As high as its texts need.
public class EmptyListNote : Layout
{
    /// The filter that a press takes off, if that helps.
    public sealed record Note(string Title, string Hint, FilterData? InTheWay = null);

    readonly Column texts = null!, wayOut = null!;
    readonly Label title = null!, hint = null!, way = null!;

    Note? note;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref note)) Show(note);
    }

    void Show(Note shown)
    {
        (title.Text, hint.Text) = (shown.Title, shown.Hint);
        hint.SetActive(shown.Hint.Length > 0);
        way.Text = shown.InTheWay is { } filter ? string.Format(Loc.Get("RemoveThisFilter"), filter.Name) : "";
        wayOut.SetActive(shown.InTheWay is not null);
    }

    /// Asked of the template, whose texts measure themselves.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (data is not Note given) return GetSize();
        Show(given);
        return new(container.X, texts.HeightFor(container.X + texts.Rectangle.SizeDelta.X));
    }

    public void OnWayOutPressed()
    {
        if (note?.InTheWay is { } filter) Object.Above<SelectionPanel>()?.SearchBar.HandleRemoveFilter(filter);
    }
}
