namespace Hollyrest;

/// Row of buttons for web pages about the game, which the server's configuration can replace.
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
