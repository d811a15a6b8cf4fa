using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using MessagePack;

namespace Hollyrest.Backend.Publisher;

/// Stores the latest analytics events that the game sends to the publisher.
static class EventLog
{
    /// Maximum lengths in characters. The game's longest events have a few hundred.
    const int MaxEventLength = 4000, MaxSessionLength = 100;

    const int Kept = 20_000;

    static readonly long earliest = DateTimeOffset.MinValue.ToUnixTimeMilliseconds(), latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    /// Relaxed escaping keeps the stored parameters readable.
    static readonly JsonSerializerOptions options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    static readonly MessagePackSerializerOptions untrustedOptions = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS EventBatches (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Session TEXT NOT NULL, Sequence INTEGER NOT NULL, UNIQUE (Session, Sequence))
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Events (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Time INTEGER NOT NULL, Type INTEGER NOT NULL,
                Name TEXT NOT NULL, Player TEXT, Parameters TEXT NOT NULL)
            """);
    }

    public static EventBatch? Read(byte[] body)
    {
        try
        {
            var batch = MessagePackSerializer.Deserialize<EventBatch?>(body, untrustedOptions);
            if (batch is not { Session.Length: <= MaxSessionLength, Events: { } events }) return null;
            for (int place = 0; place < events.Length; place++)
                if (!Complete(events[place], events.AsSpan(0, place))) return null;
            return batch;
        }
        catch (MessagePackSerializationException) { return null; }
    }

    /// Idempotent: a batch that is sent again, because its response was lost, is ignored.
    public static void Add(Database data, EventBatch batch)
    {
        if (data.Run($"INSERT INTO EventBatches (Session, Sequence) VALUES ({batch.Session}, {batch.Sequence}) ON CONFLICT DO NOTHING") == 0) return;
        string? player = batch.Context?.GetValueOrDefault("tenant");
        foreach (var one in batch.Events!)
        {
            string parameters = JsonSerializer.Serialize(one!.Parameters, options);
            if (one.Name!.Length + (player ?? "").Length + parameters.Length > MaxEventLength) continue;
            data.Run($"INSERT INTO Events (Time, Type, Name, Player, Parameters) VALUES ({one.Time}, {one.Type}, {one.Name}, {player}, {parameters})");
        }
        data.Run($"DELETE FROM Events WHERE Id <= (SELECT MAX(Id) FROM Events) - {Kept}");
        data.Run($"DELETE FROM EventBatches WHERE Id <= (SELECT MAX(Id) FROM EventBatches) - {Kept}");
    }

    public static List<LoggedEvent> List(Database data, string word) => data.All(
        $"SELECT Time, Type, Name, Player, Parameters FROM Events WHERE instr(Name, {word}) > 0 OR {word} = '' ORDER BY Id",
        static row => new LoggedEvent(
            DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(0)).UtcDateTime, row.GetInt32(1), row.GetString(2), row.TextOrNull(3),
            JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(row.GetString(4))!));

    /// Expands a delta-encoded event by the name and parameters of the earlier one. Returns false if the event is invalid.
    static bool Complete(SentEvent? one, ReadOnlySpan<SentEvent?> earlier)
    {
        if (one is null || one.Time < earliest || one.Time > latest) return false;
        one.Parameters ??= [];
        if (one.Name is not null) return true;
        if (one.Earlier < 0 || one.Earlier >= earlier.Length) return false;
        var first = earlier[one.Earlier]!;
        one.Name = first.Name;
        foreach (var (key, value) in first.Parameters!) one.Parameters.TryAdd(key, value);
        return true;
    }
}
