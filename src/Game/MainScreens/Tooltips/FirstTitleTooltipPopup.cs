namespace Hollyrest;

/// Tooltip about the player's first title, with the picture that all titles share.
public class FirstTitleTooltipPopup : TooltipPopup
{
    readonly ImageLoader imageLoader = null!;

    public int TitleImageId { get; set; } = GameConstants.Images.TitleId;

    public override void SetData(object? data)
    {
        base.SetData(data);
        imageLoader.SetData(AssetManager.GetPath(TitleImageId));
    }
}
