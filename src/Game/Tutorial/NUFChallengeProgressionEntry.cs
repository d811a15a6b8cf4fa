using System.Globalization;

namespace Hollyrest;

/// Challenges of the tutorial that open together, and what the player chooses from in them.
public sealed record NUFChallengeProgressionEntry(int Level, List<int> ChallengeIds, List<int> ItemCollections)
{
    public static NUFChallengeProgressionEntry? Create(object? progressionData)
    {
        if (progressionData is Dictionary<string, object?> written)
        {
            // Nobody could make a garden without a number, nor get past its tier.
            var ids = written.GetList("challengeIds").ConvertAll(static id => int.TryParse(Convert.ToString(id, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out int read) ? read : 0);
            if (ids.Contains(0)) Log.LogError("A tier of the tutorial names a challenge that is no number", Log.Channel.NUF);
            return ids.Count == 0 || ids.Contains(0) ? null : new(written.GetInt("level"), ids, written.GetIntList("itemCollections"));
        }
        Log.LogError("DeserializeProgressionEntry: progressionData was null!", Log.Channel.NUF);
        return null;
    }
}
