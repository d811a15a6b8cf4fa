namespace Hollyrest;

/// The head of a popup about the event.
public class CoopPopupHeader : Layout
{
    readonly CoopGroup coopGroup = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        coopGroup.SetData(data);
    }

    public override void Clear()
    {
        base.Clear();
        coopGroup.Clear();
    }
}
