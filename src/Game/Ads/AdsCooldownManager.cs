using Hollyrest;

namespace Tollmere.Ads;

/// When there was last something at each place: between two videos there is a pause. It is kept for each player by himself.
public sealed class AdsCooldownManager(AdsManager ads)
{
    static string GetPlacementKey(string placement) => $"placement_cooldown_{placement}";

    static long GetLastActionTime(string placement) => LocalStorage.GetFlag(AdsManager.File, GetPlacementKey(placement), 0L);

    public bool HasCooldownFinished(string placement)
    {
        long left = GetLastActionTime(placement) + ads.GetVideoData(placement).Cooldown - Time.Now;
        Log.LogChannel($"Seconds left for {placement}: {left}", Log.Channel.Ads);
        return left <= 0;
    }

    /// Whoever doesn't want any isn't asked again for a while.
    public static void Rest(string placement, long seconds) => LocalStorage.SaveFlag(AdsManager.File, GetPlacementKey(placement), Time.Now + seconds);

    /// Returns what takes it back, for when nothing came of it.
    public static Action SetLastActionTime(string placement)
    {
        long last = GetLastActionTime(placement);
        LocalStorage.SaveFlag(AdsManager.File, GetPlacementKey(placement), Time.Now);
        return () => LocalStorage.SaveFlag(AdsManager.File, GetPlacementKey(placement), last);
    }
}
