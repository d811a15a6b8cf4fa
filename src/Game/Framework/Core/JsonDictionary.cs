using System.Text.Json.Serialization;

namespace Hollyrest;

/// A dictionary that is serialised as a JSON object whatever the type of its keys is. Deserialisation isn't supported.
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
