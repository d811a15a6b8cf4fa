namespace Stage;

/// Messages from afar that reach the device whether the game runs or not.
public interface IPushMessages
{
    static IPushMessages Current { get; set; } = new DesktopPushMessages();

    /// By which senders know the device, whenever it is a new one; or why there is none.
    event Action<string>? TokenReceived;
    event Action<string>? TokenFailed;

    /// One has come, or the player has followed it. What it carries is JSON.
    event Action<string>? Received;
    event Action<string>? Opened;
}
