using System.Text.Json;

namespace Hollyrest.Backend.Publisher;

/// An entry of the logs that developers can list: an analytics event, an install tracking call or a transaction.
public sealed record LoggedEvent(DateTime Time, int Type, string Name, string? Player, IReadOnlyDictionary<string, JsonElement> Parameters)
{
    public override string ToString()
    {
        var parameters = Parameters.Select(static parameter => $"{parameter.Key}={parameter.Value.GetRawText()}");
        return $"{Time:yyyy-MM-dd HH:mm:ss.fff} {Player ?? "nobody"} {Name} {string.Join(' ', parameters)}";
    }
}
