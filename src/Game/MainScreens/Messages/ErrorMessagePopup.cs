namespace Hollyrest.MainScreens.Messages;

/// Says what went wrong and what the player can do.
public class ErrorMessagePopup : MessagePanel
{
    /// The pictures that are there without a connection.
    static readonly Dictionary<string, string> offlineIcons = new() { ["No WifiSprite"] = "WifiOff" };

    readonly Icon svgIcon = null!;

    protected override void Set(MessageData message)
    {
        base.Set(message);
        string? kind = offlineIcons.GetValueOrDefault(message.OfflineIconAddress is { Length: > 0 } own ? own : message.IconAddress ?? "");
        if (kind is not null) svgIcon.Kind = kind;
        svgIcon.SetActive(kind is not null);
    }

    /// Closes last, whatever the answer does, so that no error stays on the screen.
    protected override void Answer(Action action)
    {
        try { action(); }
        finally { OnClosePressed(); }
    }
}
