namespace Hollyrest;

/// How popups arrive and leave. The values stand in PopupSettings.xml.
public sealed class PopupSettings
{
    public Ease OpenEase { get; set; } = Ease.OutBack;
    public Ease SoftOpenEase { get; set; } = Ease.OutBack;
    public Ease CloseEase { get; set; } = Ease.InBack;
    public Ease SlowOpenEase { get; set; } = Ease.OutBack;
}
