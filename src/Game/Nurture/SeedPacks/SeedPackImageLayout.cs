namespace Hollyrest;

/// Draws a seed packet in layers: the paper of its rarity, a landscape in its collection's colour, a printed pattern, and the plant.
public class SeedPackImageLayout : Layout
{
    /// Blank paper that shows until the images are loaded.
    readonly Box paper = null!;

    readonly ImageLoader backgroundImage = null!, tintImage = null!, patternImage = null!, plantThumbnailImage = null!;

    /// White image that is tinted with the collection's colour.
    readonly Image land = null!;

    NurtureData? plant;

    /// Tint for a collection whose colour can't be parsed.
    public Color Unreadable { get; set; } = Color.White;

    public Action? OnImagesLoaded { get; set; }

    ImageLoader[] Layers => [backgroundImage, tintImage, patternImage, plantThumbnailImage];

    bool IsLoaded => plant is not null && !Array.Exists(Layers, static layer => layer.IsPending);

    public override void OnCreate()
    {
        foreach (var layer in Layers) layer.OnImageLoaded = CheckAllImagesLoaded;
    }

    /// Removes the paper's margin and round corners, for a 3D packet whose mesh gives it its outline.
    public void SquareCorners()
    {
        paper.Radius = 0;
        paper.Rectangle.Fill();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        plant = null;
        NurtureData? given = null;
        if (!CheckData(data, ref given)) return;
        paper.Gradient = RarityLook.Of(given).Paper;
        backgroundImage.SetData(AssetManager.GetPath(given.Rarity?.SeedpackBackground ?? 0));
        tintImage.SetData(AssetManager.GetPath(given.Rarity?.SeedpackTint ?? 0));
        patternImage.SetData(AssetManager.GetPath(given.Rarity?.SeedpackPattern ?? 0));
        plantThumbnailImage.SetData(given.ItemData?.Thumbnail);
        // Cached images load synchronously: the plant is set last, so that IsLoaded stays false until all layers are requested.
        plant = given;
        land.Color = Color.TryParse(given.Collection?.Color, out var color) ? color : Unreadable;
        CheckAllImagesLoaded();
    }

    public void CheckAllImagesLoaded()
    {
        if (IsLoaded) OnImagesLoaded?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        plant = null;
        foreach (var layer in Layers) layer.Clear();
    }
}
