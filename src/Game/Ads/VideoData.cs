using Tollmere.Transactions;

namespace Tollmere.Ads;

/// A place in the game where watching a video is rewarded, and what the player has watched there today.
public class VideoData
{
    public LineItem RewardLineItem { get; set; }

    /// For the day's first video, from a certain level on.
    public LineItem FirstWatchRewardLineItem { get; set; }
    public int FirstDailyMinLevel { get; set; }

    /// The server still pays more for the first one.
    public bool FirstWatch { get; set; }

    public int WatchCount { get; set; }
    public int DailyWatchLimit { get; set; }

    /// There is none left today.
    public bool IsUsedUp => WatchCount >= DailyWatchLimit;
}
