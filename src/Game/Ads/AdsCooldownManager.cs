using Hollyrest;

namespace Tollmere.Ads;

/// When there was last something at each place: between two videos there is a pause. It is kept for each player by himself.
public sealed class AdsCooldownManager(AdsManager ads)
{
    static string GetPlacementKey(string placement) => $"placement_cooldown_{placement}";
    static string GetRestKey(string placement) => $"placement_rest_{placement}";

    static long GetLastActionTime(string placement) => LocalStorage.GetFlag(AdsManager.File, GetPlacementKey(placement), 0L);
    static long GetRest(string placement) => LocalStorage.GetFlag(AdsManager.File, GetRestKey(placement), 0L);

    /// A clock that was ahead leaves a time that is still to come. It holds up nothing.
    public bool HasCooldownFinished(string placement)
    {
        long last = GetLastActionTime(placement);
        long left = last + Math.Max(ads.GetVideoData(placement).Cooldown, GetRest(placement)) - Time.Now;
        Log.LogChannel($"Seconds left for {placement}: {left}", Log.Channel.Ads);
        return left <= 0 || last > Time.Now + Time.Minute;
    }

    /// Whoever doesn't want any isn't asked again for a while.
    public static void Rest(string placement, long seconds) => Save(placement, Time.Now, seconds);

    /// Returns what takes it back, for when nothing came of it.
    public static Action SetLastActionTime(string placement)
    {
        var (last, rest) = (GetLastActionTime(placement), GetRest(placement));
        Save(placement, Time.Now, rest: 0);
        return () => Save(placement, last, rest);
    }

    static void Save(string placement, long time, long rest) =>
        LocalStorage.SaveFlags(AdsManager.File, new Dictionary<string, object?> { [GetPlacementKey(placement)] = time, [GetRestKey(placement)] = rest });
}
