namespace Hollyrest;

/// Somebody from the address book who doesn't play yet.
public class ContactButtonLayout : Layout<FriendButtonData>
{
    readonly Label nameLabel = null!, sendLabel = null!;
    readonly Portrait face = null!;

    protected override void Take(FriendButtonData row) => (nameLabel.Text, sendLabel.Text, face.Seed) = (row.Text, row.ButtonText, row.Text);

    public void OnSendPressed() => Shown?.OnButtonPressed?.Invoke();
}
