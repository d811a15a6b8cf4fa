namespace Hollyrest;

/// A packet of seeds: paper in the colours of its rarity, a band in that of its collection, and the plant on it.
public class SeedPackImageLayout : Layout
{
    readonly Box paper = null!, seam = null!;
    readonly Graphic band = null!;

    /// Lies over the paper, where the content has one.
    readonly ImageLoader patternImage = null!;
    readonly ImageLoader plantThumbnailImage = null!;

    NurtureData? plant;

    /// Once the packet has all its pictures.
    public Action? OnImagesLoaded { get; set; }

    /// For paper that is cut by somebody else.
    public void LeaveCorners() => paper.Radius = seam.Radius = 0;

    bool IsLoaded => plant is not null && !patternImage.IsPending && !plantThumbnailImage.IsPending;

    public override void OnCreate() => patternImage.OnImageLoaded = plantThumbnailImage.OnImageLoaded = CheckAllImagesLoaded;

    public override void SetData(object? data)
    {
        base.SetData(data);
        plant = null;
        NurtureData? given = null;
        if (!CheckData(data, ref given)) return;
        paper.Gradient = RarityLook.Of(given).Paper;
        band.Color = Color.TryParse(given.Collection?.Color, out var color) ? color : Color.White;
        patternImage.SetData(AssetManager.GetPath(given.Rarity?.SeedpackPattern ?? 0));
        plantThumbnailImage.SetData(given.ItemData?.Thumbnail);
        // Pictures that are there at once count only when all have been asked for.
        plant = given;
        CheckAllImagesLoaded();
    }

    /// For whoever begins to listen late.
    public void CheckAllImagesLoaded()
    {
        if (IsLoaded) OnImagesLoaded?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        plant = null;
        patternImage.Clear();
        plantThumbnailImage.Clear();
    }
}
