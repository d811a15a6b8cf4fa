namespace Stage;

/// What the player should see although the window is away. Whoever clicks it wants to go there.
public sealed record Notice(string Title, string Text, Action? Clicked = null);

/// Shows notices among those of all other programs.
public interface INotices
{
    static INotices Current { get; set; } = new DesktopNotices();

    /// Whether there is anybody who would show one.
    Task<bool> IsThere();

    /// False when nobody shows it.
    Task<bool> Show(Notice notice);

    /// Takes back what still shows, or is about to.
    Task Clear();
}
