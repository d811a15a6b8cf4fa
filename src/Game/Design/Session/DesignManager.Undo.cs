namespace Hollyrest;

public partial class DesignManager
{
    /// Remembers the design as it is before a change, and how to make the change again.
    void CreateUndoSnapshot(Action redo)
    {
        var design = DesignData!;
        var (spawner, entry) = (design.SelectedSpawner, design.EntryData.Clone());
        design.UndoController.LogUndo(new(Undo, redo));

        void Undo()
        {
            design.SelectedSpawner = spawner;
            Restore(entry);
        }
    }

    public void Restore(EntryData entry)
    {
        if (DesignData is not { } design) return;
        design.EntryData.CopyFrom(entry);
        UpdateDesign();
        design.SelectedItem = design.SelectedSpawner is { } chosen ? GetItem(design.EntryData.Items[chosen.SpawnerIndex]) : null;
        design.Change();
    }
}
