namespace Hollyrest;

/// Says what went wrong and what the player can do.
public class ErrorMessagePopup : MessageBox
{
    /// The icons that are there without a connection, by the names that messages know.
    static readonly Dictionary<string, string> offlineIcons = new() { ["No WifiSprite"] = "WifiOff" };

    readonly Icon svgIcon = null!;
    readonly ImageLoader iconLoader = null!;
    readonly SceneObject sign = null!;

    protected override void Set(MessageData message)
    {
        base.Set(message);
        bool isOffline = !string.IsNullOrEmpty(message.OfflineIconAddress) || Machine.Network == Reachability.None;
        ShowOffline(isOffline ? message.OfflineIconAddress is { Length: > 0 } own ? own : message.IconAddress : null);
        iconLoader.SetActive(!isOffline && !string.IsNullOrEmpty(message.IconAddress));
        iconLoader.SetData(isOffline ? null : message.IconAddress);
        sign.ActiveSelf = svgIcon.Object.ActiveSelf || iconLoader.Object.ActiveSelf;
    }

    void ShowOffline(string? name)
    {
        string? kind = offlineIcons.GetValueOrDefault(name ?? "");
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
