using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kinloft.Common;

/// What travels over a realtime connection, either way: an event, and the channel that it belongs to when it isn't about the connection itself.
[method: JsonConstructor]
public sealed record ChannelMessage(string? Event, string? Channel, JsonElement Data)
{
    public static JsonSerializerOptions Options { get; } = new(JsonSerializerDefaults.Web)
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// A text is sent as it is, anything else as JSON.
    public ChannelMessage(string name, object data, string? channel = null) : this(name, channel, JsonSerializer.SerializeToElement(data, Options)) { }

    /// Some senders put their data into a text, some don't.
    [JsonIgnore]
    public string Text => Data.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => "{}",
        JsonValueKind.String => Data.GetString()!,
        _ => Data.GetRawText(),
    };

    /// Never null: data that says nothing can't be read.
    public T Read<T>() where T : class => JsonSerializer.Deserialize<T>(Text, Options) ?? throw new JsonException("The message says nothing");

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, Options);

    public static ChannelMessage? FromBytes(ReadOnlySpan<byte> bytes) => JsonSerializer.Deserialize<ChannelMessage>(bytes, Options);

    public static string ToText(object data) => JsonSerializer.Serialize(data, Options);
}
