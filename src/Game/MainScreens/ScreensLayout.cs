namespace Hollyrest;

/// Holds the header and the footer, which stay while screens change and adapt to the settings of each screen.
public class ScreensLayout : Component
{
    readonly HeaderLayout header = null!;
    readonly FooterLayout footer = null!;

    public override void OnCreate() => this.Listen(EngineEvent.OnScreenChanged, screen =>
    {
        header.SetData(screen);
        footer.SetData(screen);
    });
}
