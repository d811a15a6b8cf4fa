using Tollmere.Econ;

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

    /// Where there is no box any more, there are seeds.
    public async void OnOpenPressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.WelcomeSeedPackBoxPopupClosed);
        if (Engine.Get<NurtureSeedPackBoxManager>() is { } boxes && await boxes.TryOpenSeedPackBoxesWithRetry(force: true)) return;
        if (Engine.Get<NurtureManager>() is { } plants) await plants.TryStartNurture(Inventory?.GetOwned(Table.Nurture).FirstOrDefault() ?? 0);
    }

    /// The button is the only way on.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
