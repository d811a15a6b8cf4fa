namespace Hollyrest;

/// The potting bench: on it stands the plant that is growing, or a pot that waits for a seed.
public class NurtureCollectionHeaderLayout : Layout
{
    readonly NurtureOpenSelectionPopupLayout nurtureOpenSelectionPopupLayout = null!;
    readonly NurtureProgressLayout nurtureProgressLayout = null!;

    /// Pictures of the plants that were completed last, beside the growing one.
    readonly List<ImageLoader> others = [];

    public override void OnCreate() => this.Listen(UIEvent.OnNurtureProgressPopupClosed, SetDirty, whileEnabled: true);

    public override void Refresh()
    {
        base.Refresh();
        var growing = NurtureUtils.GetGrowingCollection();
        if (growing is not null) nurtureProgressLayout.SetData(growing.GrowingGuid);
        nurtureProgressLayout.SetActive(growing is not null);
        nurtureOpenSelectionPopupLayout.SetActive(growing is null);
        if (growing is not null) nurtureProgressLayout.Refresh();
        else nurtureOpenSelectionPopupLayout.Refresh();
        ShowCompletedPlants(growing?.GrowingGuid);
    }

    void ShowCompletedPlants(string? growing)
    {
        if (Engine.Get<NurtureManager>() is not { } manager) return;
        int? grown = manager.GetNurtureData(growing)?.Id;
        var latest = manager.CompletedDict.Values.OrderByDescending(static one => one.CompletedOn).Select(static one => one.Id).Distinct();
        NurtureData[] plants = [.. latest.Where(id => id != grown)
            .Select(manager.GetNurtureData)
            .Where(static plant => plant.CurrentStage is not null)
            .Take(others.Count)];
        for (int i = 0; i < others.Count; i++)
        {
            others[i].Object.Parent!.ActiveSelf = i < plants.Length;
            if (i < plants.Length) others[i].SetData(AssetManager.GetPath(plants[i].CurrentStage!.ImageId));
        }
    }

    public override void Clear()
    {
        base.Clear();
        nurtureOpenSelectionPopupLayout.Clear();
        nurtureProgressLayout.Clear();
        others.ForEach(static one => one.Clear());
    }
}
