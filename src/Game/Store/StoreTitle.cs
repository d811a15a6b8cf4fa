namespace Hollyrest;

/// Says what the shelf below it holds.
public class StoreTitle : Layout
{
    readonly Label title = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        title.Text = data as string ?? "";
    }
}
