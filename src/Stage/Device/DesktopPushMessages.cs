namespace Stage;

/// Desktops have no service for it. Whoever hears of a message in another way hands it over here, and says so when some can come.
public sealed class DesktopPushMessages : IPushMessages
{
    public event Action<string>? TokenReceived;
    public event Action<string>? TokenFailed { add { } remove { } }
    public event Action<string>? Received;
    public event Action<string>? Opened;

    /// Whoever sends them here needs to know no more than which device it is.
    public void Connect() => TokenReceived?.Invoke(IPhone.Current.DeviceId);

    /// The player sees it only if he allows that.
    public void Arrive(string title, string text, string content, bool isShown)
    {
        Received?.Invoke(content);
        if (isShown) _ = INotices.Current.Show(new(title, text, () => Opened?.Invoke(content)));
    }
}
