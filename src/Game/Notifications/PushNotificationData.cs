using System.Globalization;
using static Hollyrest.AnalyticsStrings.Notifications;

namespace Hollyrest;

/// A local notification: its texts, its time and its analytics data. The notification carries this as JSON, which is read again when the player clicks on it.
public sealed class PushNotificationData
{
    public string? Title { get; set; }
    public string? Body { get; set; }

    /// Seconds from now. A notification with 0 or less is never shown.
    public long Time { get; set; }

    /// When it is due, in unix seconds.
    public long Sent { get; set; }

    public Dictionary<string, object?> AnalyticsData { get; private set; } = [];
    public Dictionary<string, string?> Metadata { get; private set; } = [];

    public string Copy => $"{Title} {Body}";

    public MessageType Type => (MessageType)AnalyticsData.GetInt(Keys.MessageId);

    public object? this[string key]
    {
        get => AnalyticsData.GetValueOrDefault(key);
        set => AnalyticsData[key] = value;
    }

    /// Takes pairs of key and value, and leaves out empty values.
    public void SetMetaData(params ReadOnlySpan<string?> args)
    {
        for (int i = 0; i + 1 < args.Length; i += 2)
            if (!string.IsNullOrEmpty(args[i + 1])) Metadata[args[i]!] = args[i + 1];
    }

    public void AddScheduleData()
    {
        Sent = Tollmere.Time.Now + Time;
        this[Keys.ScheduleDate] = Tollmere.Time.ToAnalyticsString(Sent);
        this[Keys.IsLocal] = true;
    }

    public string ToJSON()
    {
        string title = JSONUtils.ToJsonString(Title), body = JSONUtils.ToJsonString(Body), analytics = JSONUtils.ToJsonString(AnalyticsData);
        string metadata = Metadata.Count > 0 ? JSONUtils.ToJsonString(Metadata) : "null";
        return string.Create(CultureInfo.InvariantCulture,
            $$"""{"time":{{Time}}, "sent":{{Sent}}, "title":{{title}}, "body":{{body}},"analyticsData":{{analytics}},"metaData":{{metadata}}}""");
    }

    /// Invalid JSON results in a notification with the title "parse error".
    public static PushNotificationData FromJSONString(string? json)
    {
        try { return FromJSON(JSONUtils.Parse(json)); }
        catch (System.Text.Json.JsonException exception)
        {
            Log.LogException(exception);
            return FromJSON(null);
        }
    }

    public static PushNotificationData FromJSON(object? o) => o is not Dictionary<string, object?> read ? new() { Title = "parse error" } : new()
    {
        Time = read.Get("time", 0L), Sent = read.Get("sent", 0L), Title = read.Get<string>("title"), Body = read.Get<string>("body"),
        AnalyticsData = read.GetValueOrDefault("analyticsData") as Dictionary<string, object?> ?? [],
        Metadata = (read.GetValueOrDefault("metaData") as Dictionary<string, object?> ?? [])
            .ToDictionary(static one => one.Key, static one => Convert.ToString(one.Value, CultureInfo.InvariantCulture)),
    };

    public override string ToString() => $"{Title} {Tollmere.Time.ToDateTime(Tollmere.Time.Now + Time)}";
}
