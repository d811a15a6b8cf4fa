namespace Hollyrest;

/// A garden to share, with its score and the keys of its image and video.
public sealed record DesignScreenshotData(int UserId, string? UserName, int ChallengeId, float Score = 0, string? ImageKey = null, string? VideoKey = null)
{
    public bool HasAllStars => Score > 4.99f;

    public static DesignScreenshotData Of(EntryResultData entry, string? userName = null) =>
        new(entry.UserId, userName ?? GlobalData.UserData?.Profile?.Name, entry.EventId, entry.Score, entry.LargeImage, entry.LargeVideo);
}
