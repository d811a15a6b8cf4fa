namespace Kinloft.Client.Services;

/// Which features are on: the server rolls them out by name, and some need a client of at least a certain version.
public class FeatureService : Singleton<FeatureService>
{
    readonly NetworkRequestFactory requests = CommonServiceFactory.GetService<NetworkRequestFactory>();

    /// The oldest client that can do a feature; any can do one that isn't here.
    readonly Dictionary<string, ClientVersion> features = [];

    HashSet<string> featureRollout = [.. DiskBasedCache.Get<FeatureManifestResponse>(CacheKeys.FeatureManifestResponseKey)?.Manifest ?? []];

    /// The server's list has come since the start.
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

    /// Tells of the features that the last run left.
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

    /// Switches on a feature that has a version.
    public void SetFeature(string feature)
    {
        if (!IsValidFeature(feature)) return;
        featureRollout.Add(feature);
        DomainEvents.Raise(new VersionUpdatedEvent());
        DomainEvents.Raise(new FeaturesUpdatedEvent());
    }

    public bool IsValidVersion(string version) => Versions().Contains(version);

    public IEnumerable<string> Versions() => features.Values.Select(version => version.VersionString);

    /// Lets the device pass for another version, one that some feature begins with.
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
