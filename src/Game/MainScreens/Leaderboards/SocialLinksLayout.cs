namespace Hollyrest;

/// Below what players do together: pages where there is more about it. The server can name others.
public class SocialLinksLayout : Layout
{
    readonly Row buttons = null!;
    readonly Layout button = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CreateUtils.Fill(buttons, button, data as List<SocialLinkButton.Data> ?? []);
    }
}
