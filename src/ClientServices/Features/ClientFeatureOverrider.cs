namespace Kinloft.Client.Services;

/// Keeps features switched on for a tester on this device, whatever the server says.
public static class ClientFeatureOverrider
{
    static readonly CacheKey persistentOverridesCacheKey = new("Kinloft.PersistentFeatureOverrides", 1);

    static PersistentFeatureOverrideCollection persistentOverrides = new();

    public static void Initialize()
    {
        persistentOverrides = DiskBasedCache.Get<PersistentFeatureOverrideCollection>(persistentOverridesCacheKey) ?? new();
        DomainEvents.RegisterDomainEventHandler<KinloftServicesInitializedEvent>(OverrideFeatures);
        DomainEvents.RegisterDomainEventHandler<FeaturesUpdatingEvent>(OverrideFeatures);
        OverrideFeatures(null);
    }

    /// Saves an override. Like its removal, it takes effect at the next start or change of the rollout.
    public static void SetPersistentFeatureOverride(string feature)
    {
        persistentOverrides.PersistentFeaturesOverrides.Add(feature);
        Save();
    }

    public static void ClearPersistentFeatureOverride(string feature)
    {
        persistentOverrides.PersistentFeaturesOverrides.Remove(feature);
        Save();
    }

    public static void OverrideFeatures(IDomainEvent? evt)
    {
        foreach (string feature in persistentOverrides.PersistentFeaturesOverrides.ToArray()) FeatureService.Instance.SetFeature(feature);
    }

    static void Save() => DiskBasedCache.Set(persistentOverridesCacheKey, persistentOverrides, serializeInMainThread: true);
}
