namespace Hollyrest;

public static class FriendsUtils
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromDays(14);

    /// How long somebody has been away. After two weeks it is kinder to say nothing.
    public static void SetLastLoginTime(Pill pill, DateTime lastLoginTime)
    {
        var away = Time.DateTimeNow - lastLoginTime;
        bool shows = away > TimeSpan.Zero && away <= longestAbsence;
        pill.SetActive(shows);
        if (shows) pill.Set(TextFormat.GetTimeReallyShort(away));
    }
}
