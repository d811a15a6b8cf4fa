namespace Kinloft.Client.Services;

/// Feature flags: the server enables features by name, and some require a minimum client version.
public class FeatureService : Singleton<FeatureService>
{
    readonly NetworkRequestFactory requests = CommonServiceFactory.GetService<NetworkRequestFactory>();

    /// Minimum client version of each feature. Features that aren't listed work in all versions.
    readonly Dictionary<string, ClientVersion> features = [];

    HashSet<string> featureRollout = [.. DiskBasedCache.Get<FeatureManifestResponse>(CacheKeys.FeatureManifestResponseKey)?.Manifest ?? []];

    /// Whether the server's list has arrived since the start.
    public bool HasRefreshed { get; private set; }

    public Predicate<string> CanClientSupportFeature { get; set; } = _ => true;

    public Dictionary<string, bool> FeatureStatus
    {
        get
        {
            var status = featureRollout.ToDictionary(feature => feature, _ => true);
            foreach (string feature in features.Keys) status[feature] = HasFeature(feature);
            return status;
        }
    }

    /// Announces the features that are known from the last run.
    public void Initialize() => DomainEvents.Raise(new FeaturesUpdatingEvent());

    public bool HasFeature(string feature) =>
        CanClientSupportFeature(feature) && featureRollout.Contains(feature)
        && (!features.TryGetValue(feature, out var minimum) || minimum <= DeviceInfo.Instance.ClientVersion);

    public void SetFeatureVersions(IReadOnlyDictionary<string, ClientVersion> featureVersions)
    {
        foreach (var (feature, version) in featureVersions) features[feature] = version;
        DomainEvents.Raise(new FeaturesUpdatedEvent());
    }

    public void RefreshFeatures() => NetworkService.QueueNetworkRequest(requests.RefreshFeatures(HandleManifest));

    public bool IsValidFeature(string feature) => features.ContainsKey(feature);

    /// Enables a feature that has a minimum version. Others are ignored.
    public void SetFeature(string feature)
    {
        if (!IsValidFeature(feature)) return;
        featureRollout.Add(feature);
        DomainEvents.Raise(new VersionUpdatedEvent());
        DomainEvents.Raise(new FeaturesUpdatedEvent());
    }

    public bool IsValidVersion(string version) => Versions().Contains(version);

    public IEnumerable<string> Versions() => features.Values.Select(version => version.VersionString);

    /// Overrides the client version. Only the minimum version of some feature is accepted.
    public void SetVersion(string version)
    {
        if (!IsValidVersion(version) || DeviceInfo.Instance.Version == version) return;
        DeviceInfo.Instance.Version = version;
        DomainEvents.Raise(new VersionUpdatedEvent());
    }

    void HandleManifest(Response<FeatureManifestResponse> answer)
    {
        if (!answer.IsSuccess) return;

        HashSet<string> manifest = [.. answer.Data?.Manifest ?? []];
        DiskBasedCache.Set(CacheKeys.FeatureManifestResponseKey, manifest.Count > 0 ? answer.Data : null, serializeInMainThread: true);
        if (!manifest.SetEquals(featureRollout))
        {
            featureRollout = manifest;
            DomainEvents.Raise(new FeaturesUpdatingEvent());
            DomainEvents.Raise(new FeaturesUpdatedEvent());
        }
        HasRefreshed = true;
    }
}
