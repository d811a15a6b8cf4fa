namespace Hollyrest;

/// Header of the event's popups, with its background and goals.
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
