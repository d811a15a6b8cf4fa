using System.Text;
using System.Text.Json;

namespace Kinloft.Common.Infrastructure.Serialization;

/// Reads JSON into plain maps, lists, texts, numbers and flags, whatever type is asked for.
public class MiniJsonSerializer : IJsonSerializer
{
    public string MimeType => "application/json";

    public byte[] Serialize(object? obj) => JsonSerializer.SerializeToUtf8Bytes(obj);

    public void Serialize(Stream stream, object? obj) => stream.Write(Serialize(obj));

    public string SerializeToString(object? obj, bool beautify) => JsonSerializer.Serialize(obj);

    public object? Deserialize(byte[] data, Type type) => Deserialize(data, data.Length, type);

    public object? Deserialize(byte[] data, int length, Type type) => Deserialize(Encoding.UTF8.GetString(data, 0, length), type);

    public object? Deserialize(string json, Type type)
    {
        using var document = JsonDocument.Parse(json, new JsonDocumentOptions { AllowTrailingCommas = true });
        return Tree(document.RootElement);
    }

    public T? Deserialize<T>(byte[] data) => Deserialize<T>(data, data.Length);

    public T? Deserialize<T>(byte[] data, int length) => (T?)Deserialize(data, length, typeof(T));

    public T? Deserialize<T>(Stream stream)
    {
        using var document = JsonDocument.Parse(stream);
        return (T?)Tree(document.RootElement);
    }

    public T? Deserialize<T>(string json) => (T?)Deserialize(json, typeof(T));

    public Dictionary<string, object?> DeserializeMetadata(string? metadata) =>
        string.IsNullOrEmpty(metadata) ? [] : Deserialize<Dictionary<string, object?>>(metadata) ?? [];

    static object? Tree(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => Map(element),
        JsonValueKind.Array => element.EnumerateArray().Select(Tree).ToList(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    static Dictionary<string, object?> Map(JsonElement element)
    {
        var map = new Dictionary<string, object?>();
        foreach (var property in element.EnumerateObject()) map[property.Name] = Tree(property.Value);
        return map;
    }
}
