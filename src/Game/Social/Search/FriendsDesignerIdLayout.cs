namespace Hollyrest;

/// The number by which friends find the player. A tap copies it.
public class FriendsDesignerIdLayout : Layout
{
    const double SecondsOfMark = 1.5;

    readonly Label idLabel = null!;
    readonly Icon mark = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is string id) idLabel.Text = id;
    }

    public void OnPressed()
    {
        Clipboard.Text = idLabel.Text;
        mark.Kind = "CheckBold";
        Tweens.After(SecondsOfMark, () => mark.Kind = "ContentCopy").With(this);
    }
}
