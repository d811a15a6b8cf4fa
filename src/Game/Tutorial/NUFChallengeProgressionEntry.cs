namespace Hollyrest;

/// Challenges of the tutorial that open together, and what the player chooses from in them.
public sealed record NUFChallengeProgressionEntry(int Level, List<int> ChallengeIds, List<int> ItemCollections)
{
    public static NUFChallengeProgressionEntry? Create(object? progressionData)
    {
        if (progressionData is Dictionary<string, object?> written)
            return written.GetIntList("challengeIds") is { Count: > 0 } ids ? new(written.GetInt("level"), ids, written.GetIntList("itemCollections")) : null;
        Log.LogError("DeserializeProgressionEntry: progressionData was null!", Log.Channel.NUF);
        return null;
    }
}
