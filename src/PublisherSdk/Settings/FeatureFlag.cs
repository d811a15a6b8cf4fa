namespace Aldervane.Common;

/// Switches a feature on for a share of all installations. Each stays on the side on which it fell first.
public sealed class FeatureFlag(ICorrowinPlayerPrefs playerPrefs)
{
    /// Numbers below it are drawn, so 99 percent is everybody.
    const int Buckets = 99;

    public bool ShouldEnableFeature(string featureName, int reportPercentage, bool forceRefresh = false)
    {
        string key = $"Aldervane.FeatureFlag.{featureName}";
        if (forceRefresh || !playerPrefs.HasKey(key)) playerPrefs.SetInt(key, Random.Shared.Next(Buckets));
        return playerPrefs.GetInt(key) < reportPercentage;
    }
}
