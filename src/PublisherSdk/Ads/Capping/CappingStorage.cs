using System.Text.Json;
using System.Text.Json.Serialization;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Capping;

/// Saves the ad impression counts, in one file per player.
public sealed class CappingStorage
{
    const string AdsStatsFolder = "AdsStats", AdsStatsFileName = "AdsStatsContent";

    static readonly JsonSerializerOptions options = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    readonly MountPoint mountPoint = MountPointService.GetMountPointForLocalPersistentStorage("corrowin-ads");

    public void Store(string? userId, IReadOnlyDictionary<string, FrequencyState> adsStats) => Try(() =>
    {
        mountPoint.CreateDirectory(Path.GetDirectoryName(FileOf(userId))!);
        mountPoint.WriteAllText(FileOf(userId), JsonSerializer.Serialize(new UserStats([.. adsStats.Select(static one => new State(one.Key, one.Value))])));
        return 0;
    });

    /// Empty where nothing can be read.
    public IReadOnlyDictionary<string, FrequencyState> Restore(string? userId) =>
        Try(() => mountPoint.Exists(FileOf(userId)) ? JsonSerializer.Deserialize<UserStats>(mountPoint.ReadAllText(FileOf(userId)), options)?.Stats : null)
            ?.DistinctBy(static one => one.Id).ToDictionary(static one => one.Id, static one => one.FrequencyState) ?? [];

    public void Reset()
    {
        if (mountPoint.Exists(AdsStatsFolder)) mountPoint.DeleteDirectory(AdsStatsFolder, recursive: true);
    }

    static string FileOf(string? userId) => Path.Combine(AdsStatsFolder, string.IsNullOrEmpty(userId) ? "EMPTY" : userId, AdsStatsFileName);

    static T? Try<T>(Func<T> action)
    {
        try { return action(); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            XKWLogger.LogError($"Failed to persist: {exception.Message}");
            return default;
        }
    }

    sealed record UserStats([property: JsonPropertyName("stats")] IReadOnlyList<State> Stats);
    sealed record State([property: JsonPropertyName("id")] string Id, [property: JsonPropertyName("frequencyState")] FrequencyState FrequencyState);
}
