using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kinloft.Common.Infrastructure.Serialization;

namespace Kinloft.Client.Services;

/// Reads and writes the JSON of realtime events.
public class PusherSerializer : IJsonSerializer
{
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    public string MimeType => "application/json";

    public string SerializeToString(object? obj, bool beautify) => JsonSerializer.Serialize(obj, beautify ? indented : JsonSerializerOptions.Default);

    public string Serialize<T>(T obj) => JsonSerializer.Serialize(obj);

    public byte[] Serialize(object obj) => JsonSerializer.SerializeToUtf8Bytes(obj);

    public void Serialize(Stream stream, object obj) => stream.Write(Serialize(obj));

    public object? Deserialize(string json, Type type) => JsonSerializer.Deserialize(json, type);

    public T? Deserialize<T>(string json) => JsonSerializer.Deserialize<T>(json);

    public object? Deserialize(byte[] data, Type type) => Deserialize(data, data.Length, type);

    public object? Deserialize(byte[] data, int length, Type type) => Deserialize(Encoding.UTF8.GetString(data, 0, length), type);

    public T? Deserialize<T>(byte[] data) => Deserialize<T>(data, data.Length);

    public T? Deserialize<T>(byte[] data, int length) => Deserialize<T>(Encoding.UTF8.GetString(data, 0, length));

    public T? Deserialize<T>(Stream stream) => JsonSerializer.Deserialize<T>(stream);

    public Dictionary<string, object?> DeserializeMetadata(string? metadata) => new MiniJsonSerializer().DeserializeMetadata(metadata);

    /// Returns the same JSON object, with the property's value converted to a string.
    public string GetJsonWithStringProperty(string json, string property)
    {
        var read = JsonNode.Parse(json)!.AsObject();
        if (read.TryGetPropertyValue(property, out var value) && value?.GetValueKind() != JsonValueKind.String)
            read[property] = value?.ToJsonString() ?? "null";
        return read.ToJsonString();
    }
}
