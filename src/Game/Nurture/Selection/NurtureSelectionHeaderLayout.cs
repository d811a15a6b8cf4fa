namespace Hollyrest;

/// Header above the seed packs of a collection, with its name and how many of its plants are grown.
public class NurtureSelectionHeaderLayout : Layout
{
    readonly Label title = null!;
    readonly NurtureCollectionProgressBarv2 progressBar = null!;

    /// Takes the collection's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out int id) || Engine.Get<NurtureManager>() is not { } manager) return;
        var collection = manager.GetCollectionData(id);
        title.Text = collection.CMSData?.Name ?? "";
        progressBar.SetData(collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        progressBar.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        progressBar.Clear();
    }
}
