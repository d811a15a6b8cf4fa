namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Inbox
        {
            public static int InboxFetchCount => GetConfig("inbox_fetch_count", 100);
        }
    }
}
