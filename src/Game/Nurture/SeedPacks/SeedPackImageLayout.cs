namespace Hollyrest;

/// A packet of seeds in layers: the paper of its rarity, the land of its collection in a window, what is printed on the paper, and the plant.
public class SeedPackImageLayout : Layout
{
    /// Stands there until the pictures come.
    readonly Box paper = null!;

    readonly ImageLoader backgroundImage = null!, tintImage = null!, patternImage = null!, plantThumbnailImage = null!;

    /// White, for the collection's colour.
    readonly Image land = null!;

    NurtureData? plant;

    /// The land of a collection whose colour can't be read.
    public Color Unreadable { get; set; } = Color.White;

    /// Once the packet has all its pictures.
    public Action? OnImagesLoaded { get; set; }

    ImageLoader[] Layers => [backgroundImage, tintImage, patternImage, plantThumbnailImage];

    bool IsLoaded => plant is not null && !Array.Exists(Layers, static layer => layer.IsPending);

    public override void OnCreate()
    {
        foreach (var layer in Layers) layer.OnImageLoaded = CheckAllImagesLoaded;
    }

    /// For paper that is cut by somebody else.
    public void LeaveCorners()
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
        // Pictures that are there at once count only when all have been asked for.
        plant = given;
        land.Color = Color.TryParse(given.Collection?.Color, out var color) ? color : Unreadable;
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
        foreach (var layer in Layers) layer.Clear();
    }
}
