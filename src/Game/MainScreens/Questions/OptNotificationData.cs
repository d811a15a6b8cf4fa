namespace Hollyrest;

/// Why the player should want to hear from the game, and who is told of the answer.
public sealed class OptNotificationData
{
    /// Unless the question is the usual one.
    public string? Title { get; set; }
    public string Details { get; set; } = "";
    public bool GiveRewards { get; set; }

    public Action? OnAccept { get; set; }
    public Action? OnCancel { get; set; }

    /// After every answer.
    public Action? OnClose { get; set; }
}
