namespace Tollmere.Ads;

/// Nobody has anything to show.
public sealed class NoAdNetwork : IAdNetwork
{
    public VideoData? GetVideoData(string placement) => null;
    public bool IsVideoReady(string placement) => false;
    public bool IsOfferWallReady(string placement) => false;
    public Task<bool> ShowVideo(string placement) => Task.FromResult(false);
    public void ShowOfferWall(string placement) { }
}
