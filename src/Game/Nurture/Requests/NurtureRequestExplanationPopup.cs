namespace Hollyrest;

/// Explains to a player in the friends list that seed packs are requested in the nursery.
public class NurtureRequestExplanationPopup : Panel
{
    /// Example seed packs of different rarities, preferably ones that the player lacks. The last one is drawn on top.
    readonly List<SeedPackImageLayout> packets = [];

    readonly Label body = null!;

    public override void Refresh()
    {
        base.Refresh();
        if (Engine.Get<NurtureManager>() is not { } manager) return;
        var all = (GlobalData.GameData?.Nurtures.GetAll() ?? []).ConvertAll(row => manager.GetNurtureData(row.Id));
        var missing = all.FindAll(static plant => !plant.IsFound);
        body.Text = Loc.Get(missing.Exists(AskForGiftStatusData.IsRarityRequestable) ? "NurtureRequest_Body"
            : missing.Count > 0 ? "NurtureRequest_TooRare" : "NurtureRequest_NothingMissing");
        NurtureData[] plants =
        [
            .. all.OrderBy(static plant => plant.IsCompleted || plant.GetSeedPackCount() > 0)
                .DistinctBy(static plant => RarityLook.Of(plant)).Take(packets.Count),
        ];
        for (int i = 0; i < packets.Count; i++)
        {
            packets[i].SetActive(i < plants.Length);
            if (i < plants.Length) packets[i].SetData(plants[i]);
        }
    }

    public void OnGoPressed() => EventManager.Invoke(InputEvent.OnFooterPressed, nameof(NurseryScreen));

    public override void Clear()
    {
        base.Clear();
        packets.ForEach(static one => one.Clear());
    }
}
