namespace Kinloft.Common;

public interface IJsonSerializer : ISerializer
{
    string SerializeToString(object? obj, bool beautify);
    object? Deserialize(string json, Type type);
    T? Deserialize<T>(string json);

    /// Deserialises the JSON metadata of a record. Returns an empty map if there is none.
    Dictionary<string, object?> DeserializeMetadata(string? metadata);
}
