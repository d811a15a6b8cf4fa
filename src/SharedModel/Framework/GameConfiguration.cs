namespace Kinloft.Common.GameConfiguration;

/// A configuration key to be created.
public class CreateKeyDefinition
{
    public string? Key { get; set; }
    public string? Type { get; set; }
    public bool UserDependent { get; set; }
    public bool SendToClient { get; set; }
    public string? Details { get; set; }
    public bool Sealed { get; set; }

    public static CreateKeyDefinition GetKeyDefinition(
        string? key, string? type, bool userDependent, bool sendToClient, string? details, bool sealedKey) => new()
        {
            Key = key,
            Type = type,
            UserDependent = userDependent,
            SendToClient = sendToClient,
            Details = details,
            Sealed = sealedKey,
        };
}

/// A value to be set for a configuration key.
public class CreateKeyValue
{
    public int Id { get; set; }
    public string? Key { get; set; }
    public string? Value { get; set; }
    public string? Type { get; set; }
    public string? User { get; set; }
    public List<string>? Tags { get; set; }

    public static CreateKeyValue GetKey(int id, string? key, string? value, string? type, string? user, List<string>? tags) =>
        new() { Id = id, Key = key, Value = value, Type = type, User = user, Tags = tags };
}

public class TimeLength
{
    public int Days { get; set; }
    public int Hours { get; set; }
    public int Minutes { get; set; }

    public static TimeLength FromDays(int days) => new() { Days = days };

    public TimeSpan ToTimeSpan() => new(Days, Hours, Minutes, 0);
}
