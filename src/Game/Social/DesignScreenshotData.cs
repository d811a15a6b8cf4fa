namespace Hollyrest;

/// A garden to show around: whose it is, for which challenge, how it did, where its picture lies, and where there is a video of it.
public sealed record DesignScreenshotData(int UserId, string? UserName, int ChallengeId, float Score = 0, string? ImageKey = null, string? VideoKey = null)
{
    public bool HasAllStars => Score > 4.99f;

    public static DesignScreenshotData Of(EntryResultData entry, string? userName = null) =>
        new(entry.UserId, userName ?? GlobalData.UserData?.Profile?.Name, entry.EventId, entry.Score, entry.LargeImage, entry.LargeVideo);
}
