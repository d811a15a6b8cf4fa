namespace Hollyrest;

/// Line of text in the list of regions.
public class TreeLabelLayout : Layout
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = data as string ?? "";
    }
}
