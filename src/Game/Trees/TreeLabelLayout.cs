namespace Hollyrest;

/// A line between the corners of the wood.
public class TreeLabelLayout : Layout
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = data as string ?? "";
    }
}
