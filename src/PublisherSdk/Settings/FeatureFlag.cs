namespace Aldervane.Common;

/// Enables a feature for a percentage of all installations. Each installation saves its random number, so that the result doesn't change between starts.
public sealed class FeatureFlag(ICorrowinPlayerPrefs playerPrefs)
{
    /// Exclusive upper limit of the random numbers, so that 99 percent includes every installation.
    const int Buckets = 99;

    public bool ShouldEnableFeature(string featureName, int reportPercentage, bool forceRefresh = false)
    {
        string key = $"Aldervane.FeatureFlag.{featureName}";
        if (forceRefresh || !playerPrefs.HasKey(key)) playerPrefs.SetInt(key, Random.Shared.Next(Buckets));
        return playerPrefs.GetInt(key) < reportPercentage;
    }
}
