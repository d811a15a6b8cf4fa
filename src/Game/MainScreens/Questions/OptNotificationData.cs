namespace Hollyrest;

/// Texts and callbacks of the popup that asks the player to turn notifications on or off.
public sealed class OptNotificationData
{
    /// Null for the default title.
    public string? Title { get; set; }
    public string Details { get; set; } = "";
    public bool GiveRewards { get; set; }

    public Action? OnAccept { get; set; }
    public Action? OnCancel { get; set; }

    /// Called whenever the popup closes, before the callback for the answer.
    public Action? OnClose { get; set; }
}
