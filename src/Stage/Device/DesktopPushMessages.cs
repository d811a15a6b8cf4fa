namespace Stage;

/// Push messages on desktops, which have no push service: the game passes on the messages that arrive over its own connection.
public sealed class DesktopPushMessages : IPushMessages
{
    public event Action<string>? TokenReceived;
    public event Action<string>? TokenFailed { add { } remove { } }
    public event Action<string>? Received;
    public event Action<string>? Opened;

    /// Reports that messages can arrive. The device id serves as the push token, since it is all that a sender has to know.
    public void Connect() => TokenReceived?.Invoke(IDevice.Current.DeviceId);

    /// Delivers a message with its JSON content. isShown tells whether the player allows a notification for it.
    public void Deliver(string title, string text, string content, bool isShown)
    {
        Received?.Invoke(content);
        if (isShown) _ = INotices.Current.Show(new(title, text, () => Opened?.Invoke(content)));
    }
}
