namespace Hollyrest;

/// A garden that somebody sent in, and how it did.
public class DesignButton : Layout<EntryResultData>
{
    readonly ImageLoader picture = null!;
    readonly Label label = null!;

    /// The player hasn't seen yet how it did.
    readonly SceneObject news = null!;

    protected override void Take(EntryResultData entry)
    {
        picture.Format = ImageLoader.AssetFormat.Render;
        picture.SetData(entry.Thumbnail);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        news.ActiveSelf = Shown is { Rewarded: true, RewardsClaimed: false };
        label.Text = news.ActiveSelf ? "" : TextFormat.ToDesignButtonTimeLabel(Shown);
    }

    public void OnPressed() => CanvasManager.Instance?.Transition<EntryDetailsPanel>(Shown);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
