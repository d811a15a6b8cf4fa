namespace Hollyrest;

/// A tier of challenges that unlock together, and the item collections that the picker offers in them.
public sealed record NUFChallengeProgressionEntry(int Level, List<int> ChallengeIds, List<int> ItemCollections)
{
    public static NUFChallengeProgressionEntry? Create(object? progressionData)
    {
        if (progressionData is Dictionary<string, object?> written)
        {
            // A challenge without an id can't be completed, and would block all later tiers.
            var ids = written.GetIntList("challengeIds");
            return ids.Count == 0 || ids.Contains(0) ? null : new(written.GetInt("level"), ids, written.GetIntList("itemCollections"));
        }
        Log.LogError("DeserializeProgressionEntry: progressionData was null!", Log.Channel.NUF);
        return null;
    }
}
