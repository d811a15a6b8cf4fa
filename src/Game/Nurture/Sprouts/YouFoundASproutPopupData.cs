namespace Hollyrest;

/// A sprout to give away, and what the player gets for it.
public sealed class YouFoundASproutPopupData
{
    public int NurtureId { get; set; }

    /// The plant's climate, after which the invitation chooses its picture.
    public string ShareImageKey { get; set; } = "";
    public string ImageAddress { get; set; } = "";
    public int WaterReward { get; set; }

    /// In unix seconds.
    public long EndTime { get; set; }
}
