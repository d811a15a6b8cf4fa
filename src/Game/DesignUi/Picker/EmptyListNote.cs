namespace Hollyrest;

/// Says why there is nothing to choose from, and offers a way out where there is one.
public class EmptyListNote : AutoHeightRow<EmptyListNote.Note>
{
    /// Texts of the note, and the filters that its button removes if that would bring items back.
    public sealed record Note(string Title, string Hint, IReadOnlyList<FilterData>? BlockingFilters = null);

    readonly Column removeFiltersRow = null!;
    readonly Label title = null!, hint = null!, removeFiltersLabel = null!;

    protected override void Write(Note note)
    {
        (title.Text, hint.Text) = (note.Title, note.Hint);
        hint.SetActive(note.Hint.Length > 0);
        var names = (note.BlockingFilters ?? []).Select(static filter => filter.Name);
        removeFiltersLabel.Text = string.Format(Loc.Get("RemoveThisFilter"), string.Join(", ", names));
        removeFiltersRow.SetActive(names.Any());
    }

    public void OnRemoveFiltersPressed()
    {
        foreach (var filter in Shown?.BlockingFilters ?? []) Object.Above<SelectionPanel>()?.SearchBar.HandleRemoveFilter(filter);
    }
}
