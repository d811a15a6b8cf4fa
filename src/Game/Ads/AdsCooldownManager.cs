using Hollyrest;

namespace Tollmere.Ads;

/// Enforces a cooldown between two videos at the same placement. Its times are saved for each player separately.
public sealed class AdsCooldownManager(AdsManager ads)
{
    static long GetLastActionTime(string placement) => LocalStorage.GetFlag(SaveKeys.Ads.Filename, SaveKeys.Ads.PlacementCooldown(placement), 0L);

    /// Clock changes: a saved time in the future comes from a clock that was ahead, and is ignored.
    public bool HasCooldownFinished(string placement)
    {
        long last = GetLastActionTime(placement);
        long left = last + ads.GetVideoData(placement).Cooldown - Time.Now;
        Log.LogChannel($"Seconds left for {placement}: {left}", Log.Channel.Ads);
        return left <= 0 || last > Time.Now + Time.Minute;
    }

    /// Starts the cooldown. Returns an action that restores the previous state, for a video that fails to show.
    public static Action SetLastActionTime(string placement)
    {
        long last = GetLastActionTime(placement);
        Save(placement, Time.Now);
        return () => Save(placement, last);
    }

    static void Save(string placement, long time) => LocalStorage.SaveFlag(SaveKeys.Ads.Filename, SaveKeys.Ads.PlacementCooldown(placement), time);
}
