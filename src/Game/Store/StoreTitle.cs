namespace Hollyrest;

/// Title above a section of the store.
public class StoreTitle : Layout
{
    readonly Label title = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        title.Text = data as string ?? "";
    }
}
