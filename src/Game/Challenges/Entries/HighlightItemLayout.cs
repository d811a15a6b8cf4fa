namespace Hollyrest;

/// A plant in an entry's garden, with its picture and a button that opens the plant's details.
public class HighlightItemLayout : Layout<ItemData>
{
    readonly SceneObject pictures = null!;
    readonly Column texts = null!;
    readonly ImageLoader bedPicture = null!, alone = null!;
    readonly Label title = null!, latinName = null!;
    readonly SceneObject readMore = null!;

    /// The picture is on the left.
    public bool Flip { get; set; }

    protected override void Take(ItemData item)
    {
        pictures.SiblingIndex = Flip ? 0 : int.MaxValue;
        texts.Align = title.Align = latinName.Align = Flip ? Alignment.Right : Alignment.Left;
        // No button during the tutorial, which leads the player elsewhere.
        readMore.ActiveSelf = !NUFManager.IsNUFFlowActive;
        (title.Text, latinName.Text) = (item.Name, item.GetDetailsData()?.LatinName ?? "");
        string? bed = AssetManager.GetPath(item.GetPlantData()?.ImageId ?? 0);
        bedPicture.SetActive(bed is not null);
        alone.SetActive(bed is null);
        if (bed is not null) bedPicture.SetData(bed);
        else alone.SetData(item.Thumbnail);
        EventManager.Invoke(NUFEvent.ViewedDesignHighlights);
    }

    public void OnReadMorePressed() => CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(Shown);

    public override void Clear()
    {
        base.Clear();
        bedPicture.Clear();
        alone.Clear();
    }
}
