namespace Hollyrest;

/// Toast above the popups that says why something there can't be done.
public class PopupsWarningLayout : Component
{
    readonly FooterWarningLayout warningLayout = null!;

    public override void OnCreate()
    {
        this.Listen(UIEvent.PopupWarningMessage, warning => { if (SafeSet.CheckType(warning, out string? text)) warningLayout.SetData(text); });
        this.Listen(EngineEvent.OnPopupClosed, warningLayout.Clear);
    }
}
