namespace Hollyrest;

/// The number by which friends find the player. A tap copies it.
public class FriendsDesignerIdLayout : Layout<string>
{
    const double SecondsOfMark = 1.5;

    readonly Label idLabel = null!;
    readonly Icon mark = null!;

    protected override void Take(string id) => idLabel.Text = id;

    public void OnPressed()
    {
        Clipboard.Text = idLabel.Text;
        mark.Kind = "CheckBold";
        Tweens.After(SecondsOfMark, () => mark.Kind = "ContentCopy").With(this);
    }
}
