namespace Hollyrest;

// Without the server.
public partial class MailManager
{
    /// Returns letters that were read, with rewards already claimed.
    public static List<MailData> MockInbox() => [.. Enumerable.Range(0, 4).Select(static i => MailData.Mock($"abc{i}"))];
}
