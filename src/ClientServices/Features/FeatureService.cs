using Kinloft.Common;

namespace Kinloft.Client.Services;

/// Which features the server has rolled out to this player.
public class FeatureService : Singleton<FeatureService>
{
    readonly HashSet<string> featureRollout = DiskBasedCache.Get<FeatureManifestResponse>(CacheKeys.FeatureManifestResponseKey)?.Manifest ?? [];

    public bool HasFeature(string feature) => featureRollout.Contains(feature);
}
