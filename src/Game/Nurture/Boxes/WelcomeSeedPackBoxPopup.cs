using Tollmere.Econ;
using Tollmere.ErrorMessages;

namespace Hollyrest;

/// Lets a new player open the first box of seed packs.
public class WelcomeSeedPackBoxPopup : Panel
{
    readonly ImageLoader image = null!;

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;

    public override void SetData(object? data)
    {
        base.SetData(data);
        int box = Inventory?.GetOwned(Table.SeedPackBox).FirstOrDefault() ?? 0;
        image.SetData(AssetManager.GetPath(GlobalData.GameData?.SeedPackBoxes[box]?.BoxImageId ?? 0));
    }

    /// Opens the box. If that fails, this popup comes back, or the tutorial starts again later if the player has moved on. If the box has been opened before,
    /// its seed is planted.
    public async void OnOpenPressed()
    {
        var screen = CanvasManager.Instance?.TopScreen;
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.WelcomeSeedPackBoxPopupClosed);
        if (Engine.Get<NurtureSeedPackBoxManager>() is { } boxes && await boxes.TryOpenSeedPackBoxesWithRetry(force: true)) return;
        if (Inventory?.GetOwned(Table.SeedPackBox).Count > 0)
        {
            if (CanvasManager.Instance is { } canvas && canvas.TopScreen == screen)
            {
                canvas.QueuePopup<WelcomeSeedPackBoxPopup>();
                canvas.ErrorMessage(ErrorMessages.ConnectionRequired);
            }
            else NUFManager.Instance?.InterruptFlow(NurtureSeedPackBoxPopup.FirstPlantingFlow);
            return;
        }
        // The box was opened without its popup, which normally raises this event. The tutorial waits for it.
        EventManager.Invoke(NUFEvent.SeedPackBoxOpened);
        if (Engine.Get<NurtureManager>() is { } plants) await plants.TryStartNurture(Inventory?.GetOwned(Table.Nurture).FirstOrDefault() ?? 0);
    }

    /// The popup can only be left with its button.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;
    public override bool IsNeededByTutorial => true;

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
