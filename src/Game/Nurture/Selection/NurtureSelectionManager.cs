using Tollmere.Econ;

namespace Hollyrest;

/// Holds the seed pack that the player has selected for planting.
public class NurtureSelectionManager : Component
{
    public const int InvalidSelectionId = -1;

    public int SelectedNurtureId { get; set; } = InvalidSelectionId;

    public bool IsNurtureSelected() => SelectedNurtureId != InvalidSelectionId;
    public bool IsNurtureSelectedAlreadyGrown() => IsNurtureSelected() && NurtureUtils.IsNurtureGrown(SelectedNurtureId);

    public void SelectNurture(int nurtureId)
    {
        SelectedNurtureId = nurtureId;
        EventManager.Invoke(GameEvent.NurtureSelected, nurtureId);
    }

    public void ClearSelection() => SelectNurture(InvalidSelectionId);

    public void GrowWithSelection()
    {
        CanvasManager.Instance?.ClearPopupStack();
        _ = Engine.Get<NurtureManager>()?.TryStartNurture(SelectedNurtureId);
        ClearSelection();
    }

    public static void OpenSelectionPopup(int preselectedId) =>
        Log.LogError("NurtureSelectionPopup has been disabled (but not fully removed, per Design's wishes). "
            + "Whatever path got us here should be fixed/disabled.");

    public void OnOpenSelectionPopup(int preselectedId)
    {
        if (preselectedId != InvalidSelectionId) SelectNurture(preselectedId);
    }

    public static NurtureSelectionPopup.Data SelectionPopupData() =>
        new(Engine.Get<StoreManager>()?.GetStoreFront("SeedPackBoxContext")?.Items ?? [],
            GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.Nurture) ?? []);
}
