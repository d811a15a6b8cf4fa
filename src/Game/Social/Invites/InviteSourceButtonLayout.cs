namespace Hollyrest;

/// A way to find friends: Facebook, the address book, a link.
public class InviteSourceButtonLayout : Layout<FriendButtonData>
{
    static readonly Color facebookMist = Color.Parse("#E1EBFC"), facebookBlue = Color.Parse("#1F5BC4");

    readonly Label nameLabel = null!, description = null!, buttonLabel = null!, incentiveLabel = null!;
    readonly SceneObject incentiveReward = null!;
    readonly Button button = null!;

    /// Icons by name; the one named after the source is visible.
    readonly List<SceneObject> icons = [];

    protected override void Take(FriendButtonData row)
    {
        (nameLabel.Text, description.Text, buttonLabel.Text, incentiveLabel.Text) = (row.Text, row.Description, row.ButtonText, row.IncentiveText);
        description.SetActive(row.Description.Length > 0);
        incentiveReward.ActiveSelf = row.IncentiveText.Length > 0;
        (button.Object.Get<Box>()!.Color, buttonLabel.Color) = row.Style == "facebook"
            ? (facebookMist, facebookBlue)
            : (Styles.Get<Color>("mist"), Styles.Get<Color>("leafDark"));
        foreach (var icon in icons) icon.ActiveSelf = icon.Name == row.Image;
    }

    public void OnPressed() => Shown?.OnButtonPressed?.Invoke();
}
