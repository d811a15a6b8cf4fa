namespace Hollyrest;

/// Says what went wrong and what the player can do.
public class ErrorMessagePopup : MessageBox
{
    /// Built-in icons, which need no download, by the names that messages use for them.
    static readonly Dictionary<string, string> offlineIcons = new() { ["No WifiSprite"] = "WifiOff" };

    readonly Icon svgIcon = null!;
    readonly ImageLoader iconLoader = null!;
    readonly SceneObject sign = null!;

    protected override void Set(MessageData message)
    {
        base.Set(message);
        bool isOffline = !string.IsNullOrEmpty(message.OfflineIconAddress) || Machine.Network == Reachability.None;
        ShowOfflineIcon(isOffline ? message.OfflineIconAddress is { Length: > 0 } own ? own : message.IconAddress : null);
        iconLoader.SetActive(!isOffline && !string.IsNullOrEmpty(message.IconAddress));
        iconLoader.SetData(isOffline ? null : message.IconAddress);
        sign.ActiveSelf = svgIcon.Object.ActiveSelf || iconLoader.Object.ActiveSelf;
    }

    void ShowOfflineIcon(string? name)
    {
        string? kind = offlineIcons.GetValueOrDefault(name ?? "");
        if (kind is not null) svgIcon.Kind = kind;
        svgIcon.SetActive(kind is not null);
    }

    /// Closes the popup even if the action throws, so that no error message stays on the screen.
    protected override void Answer(Action action)
    {
        try { action(); }
        finally { OnClosePressed(); }
    }
}
