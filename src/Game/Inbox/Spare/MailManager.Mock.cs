namespace Hollyrest;

// Without the server.
public partial class MailManager
{
    /// Letters that were read, and hold what was taken out.
    public static List<MailData> MockInbox() => [.. Enumerable.Range(0, 4).Select(static i => MailData.Mock($"abc{i}"))];
}
