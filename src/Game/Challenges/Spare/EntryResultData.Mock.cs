namespace Hollyrest;

// Sample data for use without a server.
public sealed partial class EntryResultData
{
    /// Sample entry with a good score and no picture.
    public static EntryResultData Mock() => new()
    {
        EntryId = "103535_challenges_1383", EventTable = "challenges", EventId = 1383, UserId = 100,
        Items = [1323, 1323, 1577, 1577, 1688, 0, 0, 0], Score = 4.3f, Boost = 0.1f,
    };
}
