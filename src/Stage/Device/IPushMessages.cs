namespace Stage;

/// Remote push messages, which reach the device whether the game is running or not.
public interface IPushMessages
{
    static IPushMessages Current { get; set; } = new DesktopPushMessages();

    /// Raised with the device's push token whenever it changes. TokenFailed tells why there is none.
    event Action<string>? TokenReceived;
    event Action<string>? TokenFailed;

    /// Raised with a message's JSON content when it arrives. Opened is raised when the player taps it.
    event Action<string>? Received;
    event Action<string>? Opened;
}
