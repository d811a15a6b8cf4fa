namespace Hollyrest;

/// Says why there is nothing to choose from, and offers a way out where there is one.
public class EmptyListNote : GrowingRow<EmptyListNote.Note>
{
    /// The filter that a press takes off, if that helps.
    public sealed record Note(string Title, string Hint, FilterData? InTheWay = null);

    readonly Column wayOut = null!;
    readonly Label title = null!, hint = null!, way = null!;

    protected override void Write(Note note)
    {
        (title.Text, hint.Text) = (note.Title, note.Hint);
        hint.SetActive(note.Hint.Length > 0);
        way.Text = note.InTheWay is { } filter ? string.Format(Loc.Get("RemoveThisFilter"), filter.Name) : "";
        wayOut.SetActive(note.InTheWay is not null);
    }

    public void OnWayOutPressed()
    {
        if (Shown?.InTheWay is { } filter) Object.Above<SelectionPanel>()?.SearchBar.HandleRemoveFilter(filter);
    }
}
