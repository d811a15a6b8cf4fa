namespace Hollyrest;

/// An entry in a profile's list of gardens, with its picture, and its score or the time until the results. A tap opens the details.
public class DesignButton : Layout<EntryResultData>
{
    readonly ImageLoader picture = null!;
    readonly Label label = null!;

    /// Banner that announces results which the player hasn't seen yet.
    readonly SceneObject resultsBanner = null!;

    protected override void Take(EntryResultData entry)
    {
        picture.Format = ImageLoader.AssetFormat.Render;
        picture.SetData(entry.Thumbnail);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        resultsBanner.ActiveSelf = Shown is { Rewarded: true, RewardsClaimed: false };
        label.Text = resultsBanner.ActiveSelf ? "" : TextFormat.ToDesignButtonTimeLabel(Shown);
    }

    public void OnPressed() => CanvasManager.Instance?.Transition<EntryDetailsPanel>(Shown);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
