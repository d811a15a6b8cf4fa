namespace Hollyrest;

/// The garden that is being designed: the challenge, the scene, and what stands in its slots.
public sealed class DesignData(ChallengeData challenge)
{
    public string Name => challenge.Name;
    public ChallengeData ChallengeData => challenge;

    /// There from the moment when the design is open.
    public SceneData SceneData { get; internal set; } = null!;
    public EntryData EntryData { get; internal set; } = null!;

    public Spawner? SelectedSpawner { get; set; }

    /// That of the slot, or the one chosen last.
    public ItemData? SelectedItem { get; set; }

    public UndoController UndoController { get; } = new();

    /// Opened by a developer.
    public bool IsDebug { get; init; }

    /// Tells the screen that it shows something else now.
    public event Action? OnChanged;

    public int SpawnerIndex => SceneData.Spawners.IndexOf(SelectedSpawner!);
    public bool IsSelectedSpawnerPreview => EntryData.Previews.Contains(SpawnerIndex);
    public bool IsSelectedSpawnerBorrowed => EntryData.Borrowed.Contains(SpawnerIndex);

    /// One purchase brings several pieces: what is tried on in more places than one has its price in the chosen place, or else in the oldest.
    public bool IsPaidElsewhere(int slot)
    {
        var same = Enumerable.Reverse(EntryData.Previews).Where(other => EntryData.Items[other] == EntryData.Items[slot]);
        return same.OrderByDescending(other => other == SpawnerIndex).ToList().IndexOf(slot) % ItemUtils.PiecesPerPurchase > 0;
    }

    /// They cost stars.
    public int EmptyPlaces => EntryData.Items.Count(static item => item == 0);

    public string DescribeEmptyPlaces() =>
        string.Format(Loc.Get(EmptyPlaces switch { 0 => "Design_NoEmptyPlace", 1 => "Design_OneEmptyPlace", _ => "Design_EmptyPlaces" }), EmptyPlaces);

    /// Without what belongs there, the garden can't be handed in.
    public int EmptyRequiredPlaces => SceneData.GetAllRequiredSpawnersIds().Count(slot => EntryData.Items[slot] == 0);

    public bool AllRequiredSpawnersFilled()
    {
        if (EmptyRequiredPlaces > 0) return false;
        EventManager.Invoke(NUFEvent.AllRequiredFilled);
        return true;
    }

    internal void Change() => OnChanged?.Invoke();

    public void Destroy() => SceneData.Object.Destroy();

    public override string ToString() => Name;
}
