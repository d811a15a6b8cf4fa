namespace Stage;

/// A desktop notification, for when the game's window isn't visible. Clicked runs when the player clicks it.
public sealed record Notice(string Title, string Text, Action? Clicked = null);

/// Shows desktop notifications.
public interface INotices
{
    static INotices Current { get; set; } = new DesktopNotices();

    /// Whether the desktop can show notifications at all.
    Task<bool> IsAvailable();

    /// Returns false if the notification couldn't be shown.
    Task<bool> Show(Notice notice);

    /// Removes all notifications, including those that are just being shown.
    Task Clear();
}
