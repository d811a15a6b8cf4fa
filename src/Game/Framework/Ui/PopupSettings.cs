namespace Hollyrest;

/// Easing curves for opening and closing popups, read from PopupSettings.xml.
public sealed class PopupSettings
{
    public Ease OpenEase { get; set; } = Ease.OutBack;
    public Ease SoftOpenEase { get; set; } = Ease.OutBack;
    public Ease CloseEase { get; set; } = Ease.InBack;
    public Ease SlowOpenEase { get; set; } = Ease.OutBack;
}
