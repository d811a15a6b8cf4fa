namespace Hollyrest;

/// How likely each rarity is in a box of seed packs.
public class SeedPackBoxProbabilityPopup : Panel
{
    readonly Label title = null!;
    readonly ImageLoader image = null!;
    readonly Column container = null!;
    readonly SeedPackBoxProbabilityLayout seedPackBoxProbabilityLayout = null!;

    readonly List<SceneObject> rows = [];
    SeedPackBoxCMSData? box;

    /// Takes the box's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out int id)) box = GlobalData.GameData?.SeedPackBoxes[id];
    }

    public override async void Refresh()
    {
        base.Refresh();
        Forget();
        if (box is not { } shown) return;
        title.Text = shown.ShortenedName;
        image.SetData(AssetManager.GetPath(shown.BoxImageId));
        var chances = Engine.Get<NurtureSeedPackBoxManager>() is { } manager ? await manager.GetRarityProbabilities(shown.Id, isTapped: true) : null;
        if (chances is null || !this.Exists() || box != shown) return;
        Forget();
        foreach (var rarity in GlobalData.GameData?.NurtureRarities.GetAll() ?? [])
        {
            var row = CreateUtils.AddChild(container, seedPackBoxProbabilityLayout);
            row.SetData(new SeedPackBoxProbabilityLayout.Data(chances.GetValueOrDefault(rarity.Id), rarity));
            rows.Add(row.Object);
        }
    }

    void Forget()
    {
        rows.ForEach(static row => row.DestroyNow());
        rows.Clear();
    }

    public void OnFAQPressed() => LinkManager.OpenURL(GameConstants.Configs.Nurture.CollectionBoxFAQLink);

    public override void Clear()
    {
        base.Clear();
        Forget();
        image.Clear();
        box = null;
    }
}
