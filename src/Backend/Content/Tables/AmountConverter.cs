using System.Text.Json;
using System.Text.Json.Serialization;
using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Content;

/// Converts prices and rewards to the game's format for tables and settings: five times "2_1001" is {"t":2,"id":1001,"c":5}.
sealed class AmountConverter : JsonConverter<LineItemAdjustmentDto>
{
    public override void Write(Utf8JsonWriter json, LineItemAdjustmentDto amount, JsonSerializerOptions options)
    {
        string[] key = amount.CommodityKey!.Split('_');
        json.WriteStartObject();
        json.WriteNumber("t", int.Parse(key[0]));
        json.WriteNumber("id", int.Parse(key[1]));
        json.WriteNumber("c", amount.Quantity);
        json.WriteEndObject();
    }

    public override LineItemAdjustmentDto Read(ref Utf8JsonReader json, Type type, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<Amount>(ref json, options) is { } read ? Goods.Some(Goods.Key(read.T, read.Id), read.C) : throw new JsonException();

    sealed record Amount(int T, int Id, long C);
}
