namespace Stage;

/// Desktops have no service for it, and no token. Whoever hears of a message in another way hands it over here.
public sealed class DesktopPushMessages : IPushMessages
{
    public event Action<string>? TokenReceived { add { } remove { } }
    public event Action<string>? TokenFailed { add { } remove { } }
    public event Action<string>? Received;
    public event Action<string>? Opened;

    /// The player sees it only if he allows that.
    public void Arrive(string title, string text, string content, bool isShown)
    {
        Received?.Invoke(content);
        if (isShown) _ = INotices.Current.Show(new(title, text, () => Opened?.Invoke(content)));
    }
}
