namespace Hollyrest;

/// Somebody from the address book who doesn't play yet.
public class ContactButtonLayout : Layout
{
    readonly Label nameLabel = null!, sendLabel = null!;
    readonly Portrait face = null!;

    FriendButtonData? row;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref row)) (nameLabel.Text, sendLabel.Text, face.Seed) = (row.Text, row.ButtonText, row.Text);
    }

    public void OnSendPressed() => row?.OnButtonPressed?.Invoke();
}
