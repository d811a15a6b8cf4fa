using System.Text.Json.Serialization;

namespace Hollyrest;

/// Is written as a JSON object with a member for each entry, whatever its keys are. It can't be read back.
public sealed class JsonDictionary<K, V> where K : notnull
{
    readonly Dictionary<K, V> dict = [];

    public V this[K key] { get => dict[key]; set => dict[key] = value; }

    public void Add(K key, V value) => dict.Add(key, value);

    [JsonExtensionData]
    public Dictionary<string, object?> Members
    {
        get => dict.ToDictionary(static one => $"{one.Key}", static one => (object?)one.Value);
        set => throw new NotSupportedException($"A {nameof(JsonDictionary<,>)} can't be read.");
    }
}
