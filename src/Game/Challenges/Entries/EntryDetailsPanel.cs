namespace Hollyrest;

/// A garden that somebody sent in, as a screen: whose it is, and how it did.
public class EntryDetailsPanel : Panel
{
    readonly ImageLoader picture = null!;
    readonly Label titleLabel = null!, scoreLabel = null!;

    EntryResultData? entry;

    public override void OnCreate() => picture.Format = ImageLoader.AssetFormat.Render;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref entry)) return;
        titleLabel.Text = GlobalData.GameData?.Challenges.GetLocalized(entry.EventId)?.Name ?? "";
        picture.SetData(entry.LargeImage);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (entry is not null) scoreLabel.Text = TextFormat.ToDesignButtonTimeLabel(entry);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        entry = null;
    }
}
