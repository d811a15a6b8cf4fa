namespace Hollyrest;

/// A garden that somebody sent in, and how it did.
public class DesignButton : Layout
{
    readonly ImageLoader picture = null!;
    readonly Label label = null!;

    /// The player hasn't seen yet how it did.
    readonly SceneObject news = null!;

    EntryResultData? entry;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref entry)) return;
        picture.Format = ImageLoader.AssetFormat.Render;
        picture.SetData(entry.Thumbnail);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        news.ActiveSelf = entry is { Rewarded: true, RewardsClaimed: false };
        label.Text = news.ActiveSelf ? "" : TextFormat.ToDesignButtonTimeLabel(entry);
    }

    public void OnPressed() => Engine.Get<CanvasManager>()?.Transition<EntryDetailsPanel>(entry);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        entry = null;
    }
}
