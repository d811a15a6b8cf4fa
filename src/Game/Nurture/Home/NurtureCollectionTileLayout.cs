namespace Hollyrest;

/// Tile of a collection: its picture, the player's progress, and the number of seed packs for it.
public class NurtureCollectionTileLayout : Layout
{
    readonly NurtureCollectionProgressBarv2 progressBar = null!;
    readonly Label titleText = null!;
    readonly SceneObject completedTag = null!, growingTag = null!, commingSoonLayout = null!;
    readonly ImageLoader tileImage = null!;
    readonly SaturationController saturationController = null!;
    readonly NurtureCardCountBadge cardCountBadge = null!;
    readonly NUFTarget nufTarget = null!;
    readonly Button button = null!;

    NurtureCollectionData? collection;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, SetDirty);
        this.Listen(UIEvent.CloseNurtureCollectionPopup, SetDirty);
        this.Listen(GameEvent.SeedPackBoxClosed, SetDirty);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref collection);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (collection?.CMSData is not { } row) return;
        progressBar.SetData(collection);
        tileImage.SetData(AssetManager.GetPath(row.ImageId));
        titleText.Text = row.Name;
        completedTag.ActiveSelf = collection.IsCompleted;
        growingTag.ActiveSelf = collection.IsGrowing;
        progressBar.SetActive(!collection.IsComingSoon && !collection.IsCompleted);
        progressBar.Refresh();
        commingSoonLayout.ActiveSelf = collection.IsComingSoon;
        saturationController.Saturation = collection.IsComingSoon ? 0 : 1;
        button.Interactable = !collection.IsComingSoon;
        SetCardCountBadge(row);
    }

    void SetCardCountBadge(NurtureCollectionCMSData row)
    {
        if (Manager is not { } manager) return;
        List<NurtureData> plants = row.NurtureIds.ConvertAll(manager.GetNurtureData);
        var news = plants.FindAll(static plant => plant.GetSeedPackCount() > 0 && !plant.IsCompleted);
        cardCountBadge.SetData(new NurtureCardCountBadge.Data
        {
            Count = plants.Sum(static plant => plant.GetSeedPackCount()),
            IsNew = news.Count > 0,
            ShowNewBanner = news.Exists(static plant => !SeenSeedPacks.Contains(plant)) && !manager.NewBannersShownThisSession.Contains(row.Id),
        });
        manager.NewBannersShownThisSession.Add(row.Id);
        nufTarget.SetTarget(manager.GetFirstCollectionWithSeedPacks() == row.Id ? "nurtureRegionWithSeedPack" : "");
    }

    public void OnPressed() => CanvasManager.Instance?.OpenPopup<NurtureCollectionPopup>(collection);

    public override void Clear()
    {
        base.Clear();
        tileImage.Clear();
        progressBar.Clear();
        cardCountBadge.Clear();
        titleText.Text = "";
    }
}
