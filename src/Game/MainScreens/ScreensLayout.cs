namespace Hollyrest;

/// The bars around the screens: they stay while screens come and go, and each screen says how they look meanwhile.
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
