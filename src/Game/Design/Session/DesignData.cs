namespace Hollyrest;

/// The garden that is being designed: the challenge, the scene, and what stands in its slots.
public sealed class DesignData(ChallengeData challenge)
{
    public string Name => challenge.Name;
    public ChallengeData ChallengeData => challenge;

    /// Null until the garden's scene has been created, like EntryData.
    public SceneData SceneData { get; internal set; } = null!;
    public EntryData EntryData { get; internal set; } = null!;

    public Spawner? SelectedSpawner { get; set; }

    /// The item in the selected slot, or the item that was selected last.
    public ItemData? SelectedItem { get; set; }

    public UndoController UndoController { get; } = new();

    /// Whether the garden was opened with the developers' tools.
    public bool IsDebug { get; init; }

    /// Raised after a change of the design or the selection, so that the screen refreshes.
    public event Action? OnChanged;

    public int SpawnerIndex => SceneData.Spawners.IndexOf(SelectedSpawner!);
    public bool IsSelectedSpawnerPreview => EntryData.Previews.Contains(SpawnerIndex);
    public bool IsSelectedSpawnerBorrowed => EntryData.Borrowed.Contains(SpawnerIndex);

    /// Whether another slot shows the price for this preview, since one purchase brings several pieces. The selected slot shows it first, then the oldest
    /// previews.
    public bool IsPaidElsewhere(int slot)
    {
        var same = Enumerable.Reverse(EntryData.Previews).Where(other => EntryData.Items[other] == EntryData.Items[slot]);
        return same.OrderByDescending(other => other == SpawnerIndex).ToList().IndexOf(slot) % ItemUtils.PiecesPerPurchase > 0;
    }

    /// Number of empty slots. Filled ones earn stars.
    public int EmptySlotCount => EntryData.Items.Count(static item => item == 0);

    public string DescribeEmptySlots() =>
        string.Format(Loc.Get(EmptySlotCount switch { 0 => "Design_NoEmptyPlace", 1 => "Design_OneEmptyPlace", _ => "Design_EmptyPlaces" }), EmptySlotCount);

    /// Number of empty slots that must be filled before the garden can be submitted.
    public int EmptyRequiredSlotCount => SceneData.GetAllRequiredSpawnersIds().Count(slot => EntryData.Items[slot] == 0);

    public bool AllRequiredSpawnersFilled()
    {
        if (EmptyRequiredSlotCount > 0) return false;
        EventManager.Invoke(NUFEvent.AllRequiredFilled);
        return true;
    }

    internal void Change() => OnChanged?.Invoke();

    public void Destroy() => SceneData.Object.Destroy();

    public override string ToString() => Name;
}
