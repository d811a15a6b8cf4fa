using System.Collections.Concurrent;

namespace Aldervane;

/// Device properties that other packages add to the analytics, such as "sys.ads_sdk_version".
public sealed class DevicePropertiesStorage
{
    readonly ConcurrentDictionary<string, string> properties = [];

    public IEnumerable<KeyValuePair<string, string>> All => properties;

    public void Add(string key, string value)
    {
        if (properties.ContainsKey(key)) XKWLogger.LogWarning("DevicePropertiesStorage replacing a key value that was already added.");
        properties[key] = value;
    }
}
