using Hollyrest;

namespace Tollmere.Ads;

/// When there was last something at each place: between two videos there is a pause. It is kept for each player by himself.
public sealed class AdsCooldownManager(AdsManager ads)
{
    static long GetLastActionTime(string placement) => LocalStorage.GetFlag(SaveKeys.Ads.Filename, SaveKeys.Ads.PlacementCooldown(placement), 0L);

    /// A clock that was ahead leaves a time that is still to come. It holds up nothing.
    public bool HasCooldownFinished(string placement)
    {
        long last = GetLastActionTime(placement);
        long left = last + ads.GetVideoData(placement).Cooldown - Time.Now;
        Log.LogChannel($"Seconds left for {placement}: {left}", Log.Channel.Ads);
        return left <= 0 || last > Time.Now + Time.Minute;
    }

    /// Returns what takes it back, for when nothing came of it.
    public static Action SetLastActionTime(string placement)
    {
        long last = GetLastActionTime(placement);
        Save(placement, Time.Now);
        return () => Save(placement, last);
    }

    static void Save(string placement, long time) => LocalStorage.SaveFlag(SaveKeys.Ads.Filename, SaveKeys.Ads.PlacementCooldown(placement), time);
}
