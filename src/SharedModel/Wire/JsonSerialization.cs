using System.Text;
using Kinloft.Common.Infrastructure.Serialization;

namespace Kinloft.Common;

/// Maps as JSON text, by whichever serializer the game has registered.
public static class JsonSerialization
{
    static IJsonSerializer Json => CommonServiceFactory.GetServiceIfExists<IJsonSerializer>() ?? new MiniJsonSerializer();

    public static string SerializeJsonMap(Dictionary<string, object?> data) => Encoding.UTF8.GetString(Json.Serialize(data));

    public static Dictionary<string, object?>? DeserializeJsonMap(string json) => Json.Deserialize<Dictionary<string, object?>>(json);
}
