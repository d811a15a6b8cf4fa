using Tollmere.Econ;
using Tollmere.ErrorMessages;

namespace Hollyrest;

/// The player's first box of seed packs. It wants to be opened.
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

    /// Where there is no box any more, there are seeds. One that stays closed comes back: here, or on the next screen of a player who is elsewhere by then.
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
            else NUFManager.Instance?.InterruptFlow(NurtureSeedPackBoxPopup.FirstPlanting);
            return;
        }
        // Nobody has seen what was in it, and the lesson goes on with the seeds.
        EventManager.Invoke(NUFEvent.SeedPackBoxOpened);
        if (Engine.Get<NurtureManager>() is { } plants) await plants.TryStartNurture(Inventory?.GetOwned(Table.Nurture).FirstOrDefault() ?? 0);
    }

    /// The button is the only way on.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;
    public override bool IsAwaited => true;

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
