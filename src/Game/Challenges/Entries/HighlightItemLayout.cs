namespace Hollyrest;

/// A plant of a garden with its picture, and the way to all that is known about it.
public class HighlightItemLayout : Layout<ItemData>
{
    readonly ImageLoader picture = null!;
    readonly Label title = null!, latinName = null!;
    readonly SceneObject readMore = null!;

    /// The picture is on the left.
    public bool Flip { get; set; }

    protected override void Take(ItemData item)
    {
        picture.Object.SiblingIndex = Flip ? 0 : int.MaxValue;
        // Lessons lead elsewhere.
        readMore.ActiveSelf = !NUFManager.IsNUFFlowActive;
        (title.Text, latinName.Text) = (item.Name, item.GetDetailsData()?.LatinName ?? "");
        picture.SetData(AssetManager.GetPath(item.GetPlantData()?.ImageId ?? 0) ?? item.Thumbnail);
        EventManager.Invoke(NUFEvent.ViewedDesignHighlights);
    }

    public void OnReadMorePressed() => CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(Shown);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
