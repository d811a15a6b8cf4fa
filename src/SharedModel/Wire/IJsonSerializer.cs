namespace Kinloft.Common;

public interface IJsonSerializer : ISerializer
{
    string SerializeToString(object? obj, bool beautify);
    object? Deserialize(string json, Type type);
    T? Deserialize<T>(string json);

    /// The settings that a record carries as text; an empty map when there are none.
    Dictionary<string, object?> DeserializeMetadata(string? metadata);
}
