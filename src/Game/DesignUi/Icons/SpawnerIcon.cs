namespace Hollyrest;

/// Lies over a slot of the garden and tells what belongs there. A press chooses the slot.
public class SpawnerIcon : Layout
{
    DesignData? design;

    public IconViewState ViewState { get; set; }

    /// The tutorial wants this one to be pressed.
    public bool IsPulsing { get; private set; }

    public bool IsSelected => GetSpawner() is { } spawner && design!.SelectedSpawner == spawner;
    public bool IsRequired => SpawnerUtilities.IsRequired(GetSpawner());
    public bool IsPreview => design?.EntryData.Previews.Contains(Index) == true;
    public bool IsBorrowed => design?.EntryData.Borrowed.Contains(Index) == true;

    /// What stands in the slot, and whose it is.
    public int ItemId => design?.EntryData.Items.Get(Index) ?? 0;
    public int UserId => design?.EntryData.Users.Get(Index) ?? 0;

    public bool AssetLoadingFinished => GetSpawner() is not { IsLoading: true };

    /// Null beyond the garden's last slot.
    public Spawner? GetSpawner() => design?.SceneData.Spawners.Get(Index);

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref design);
    }

    public override void Clear()
    {
        base.Clear();
        design = null;
    }

    public void SetSpawnerIconPulsing(bool pulsing) => IsPulsing = pulsing;

    /// True when the icon begins to show or to hide.
    public bool UpdateVisibility() => false;

    public void OnPressed() => OnPressed(userInput: true);

    /// Without a user, the icon only shows that it was pressed.
    public void OnPressed(bool userInput)
    {
        if (GetSpawner() is not { IsFloating: false } spawner) return;
        EventManager.Invoke(InputEvent.OnButtonPressed, this);
        if (userInput) EventManager.Invoke(DesignEvent.OnSpawnerPressed, spawner);
        EventManager.Invoke(AudioEvent.OnSpawnerPressed);
        if (!IsPulsing) return;
        EventManager.Invoke(NUFEvent.PulsingSpawnerSelected);
        IsPulsing = false;
    }
}
