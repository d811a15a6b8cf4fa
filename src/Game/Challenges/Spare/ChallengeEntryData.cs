namespace Hollyrest;

/// An entry as it is read from JSON.
public sealed class ChallengeEntryData
{
    public long Id { get; private set; }
    public string EventTable { get; private set; } = "";
    public int EventId { get; private set; }
    public List<int> Items { get; private set; } = [];
    public int UserId { get; private set; }
    public int Score { get; private set; }
    public string Image { get; private set; } = "";

    public void Set(IReadOnlyDictionary<string, object?>? written)
    {
        if (written is null) return;
        (Id, UserId, EventId, Score) = (written.GetLong("id"), written.GetInt("userId"), written.GetInt("eventId"), written.GetInt("score", 450));
        (EventTable, Image, Items) = (written.GetString("eventTable") ?? "", written.GetString("image") ?? "", written.GetIntList("items"));
    }

    public static ChallengeEntryData Mock(long id) => new() { Id = id, EventTable = "challenges", EventId = 100, UserId = 100, Score = 300 };
}
