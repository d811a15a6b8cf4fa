using Tollmere.Econ;

namespace Hollyrest;

/// Tells the player what to do while nothing is growing, and how many seed packs there are.
public class NurtureOpenSelectionPopupLayout : Layout
{
    const int EmptyPotImageId = 19743;

    readonly ImageLoader bannerImage = null!;
    readonly Label text = null!, nurturesCount = null!;
    readonly SceneObject emptyPacket = null!, plantButton = null!, getSeedsArrow = null!;

    /// Some of the player's seeds, the last one on top.
    readonly List<SeedPackImageLayout> packets = [];

    public override void OnCreate() => this.Listen(GameEvent.SeedPackBoxClosed, SetDirty);

    public override void Refresh()
    {
        base.Refresh();
        bannerImage.SetData(GameConstants.Images.GetImage(EmptyPotImageId));
        long seeds = NurtureUtils.GetNurturesInInventoryCount();
        text.Text = GetText();
        nurturesCount.Text = $"x{seeds}";
        emptyPacket.ActiveSelf = seeds == 0;
        plantButton.ActiveSelf = seeds > 0 && NurtureUtils.CanStartNurture();
        getSeedsArrow.ActiveSelf = seeds == 0;
        ShowPackets();
    }

    void ShowPackets()
    {
        if (Engine.Get<NurtureManager>() is not { } manager) return;
        var seeds = GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.Nurture) ?? [];
        NurtureData[] owned = [.. seeds.Take(packets.Count).Select(seed => manager.GetNurtureData(seed.id))];
        for (int i = 0; i < packets.Count; i++)
        {
            packets[i].SetActive(i < owned.Length);
            if (i < owned.Length) packets[i].SetData(owned[i]);
        }
    }

    public override void Clear()
    {
        base.Clear();
        bannerImage.Clear();
        packets.ForEach(static one => one.Clear());
    }

    /// Opens a collection with seed packs, or scrolls to the boxes for sale. During the tutorial none are sold, so the challenges open: they bring levels, and
    /// with them new seeds.
    public void OnPressed()
    {
        if (Engine.Get<NurtureManager>() is not { } manager) return;
        if (manager.GetFirstCollectionWithSeedPacks() is > 0 and var id)
            CanvasManager.Instance?.OpenPopup<NurtureCollectionPopup>(manager.GetCollectionData(id));
        else if (NUFManager.IsOver) Object.Above<ScrollView>()?.ScrollToBottom();
        else EventManager.Invoke(InputEvent.OnFooterPressed, Screens.LandingScreen);
    }

    static string GetText() => NurtureUtils.CanStartNurture() ? StringConstants.NurseryPlantASeed : StringConstants.NurseryPlayChallengesToEarn;
}
