namespace Tollmere.Ads;

/// Whoever has videos and offers to show that earn something.
public interface IAdNetwork
{
    /// What a video earns at this place, and how often the player has watched one there today. Null where there are none.
    VideoData? GetVideoData(string placement);

    bool IsVideoReady(string placement);
    bool IsOfferWallReady(string placement);

    /// Ends when the video was watched and paid for. False when the player has left early.
    Task<bool> ShowVideo(string placement);

    void ShowOfferWall(string placement);
}
