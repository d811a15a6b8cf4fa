using System.Text;
using Kinloft.Common.Infrastructure.Serialization;

namespace Kinloft.Common;

/// Converts maps to and from JSON, with the registered serializer if there is one.
public static class JsonSerialization
{
    static IJsonSerializer Json => CommonServiceFactory.GetServiceIfExists<IJsonSerializer>() ?? new MiniJsonSerializer();

    public static string SerializeJsonMap(Dictionary<string, object?> data) => Encoding.UTF8.GetString(Json.Serialize(data));

    public static Dictionary<string, object?>? DeserializeJsonMap(string json) => Json.Deserialize<Dictionary<string, object?>>(json);
}
