using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kinloft.Common;

/// A message on a realtime connection, in either direction: an event with its data. Events about the connection itself have no channel.
[method: JsonConstructor]
public sealed record ChannelMessage(string? Event, string? Channel, JsonElement Data)
{
    public static JsonSerializerOptions Options { get; } = new(JsonSerializerDefaults.Web)
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// Stores a string as a JSON string, and any other object as nested JSON.
    public ChannelMessage(string name, object data, string? channel = null) : this(name, channel, JsonSerializer.SerializeToElement(data, Options)) { }

    /// The data as JSON text. Some senders encode it as a string, others nest it as an object.
    [JsonIgnore]
    public string Text => Data.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => "{}",
        JsonValueKind.String => Data.GetString()!,
        _ => Data.GetRawText(),
    };

    /// Deserialises the data; missing data counts as an empty object. Never returns null: it throws a JsonException instead.
    public T Read<T>() where T : class => JsonSerializer.Deserialize<T>(Text, Options) ?? throw new JsonException("The message says nothing");

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, Options);

    public static ChannelMessage? FromBytes(ReadOnlySpan<byte> bytes) => JsonSerializer.Deserialize<ChannelMessage>(bytes, Options);

    public static string ToText(object data) => JsonSerializer.Serialize(data, Options);
}
