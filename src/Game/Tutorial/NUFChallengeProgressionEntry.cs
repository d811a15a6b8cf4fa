namespace Hollyrest;

/// Challenges of the tutorial that open together, and what the player chooses from in them.
public sealed record NUFChallengeProgressionEntry(int Level, List<int> ChallengeIds, List<int> ItemCollections)
{
    public static NUFChallengeProgressionEntry? Create(object? progressionData)
    {
        if (progressionData is Dictionary<string, object?> written)
        {
            // Nobody could make a garden without a number, nor get past its tier.
            var ids = written.GetIntList("challengeIds");
            return ids.Count == 0 || ids.Contains(0) ? null : new(written.GetInt("level"), ids, written.GetIntList("itemCollections"));
        }
        Log.LogError("DeserializeProgressionEntry: progressionData was null!", Log.Channel.NUF);
        return null;
    }
}
