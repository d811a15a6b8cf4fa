namespace Hollyrest;

/// A message with a picture and several parts.
public class MessageBody : Layout
{
    public readonly ImageLoader Image = null!;
    public readonly Label MessageHeader = null!;
    public readonly List<Label> Body = [];

    /// The header shows a fixed placeholder text, whatever the data.
    public override void SetData(object? data)
    {
        base.SetData(data);
        MessageHeader.Text = "MessageHeader";
    }
}
