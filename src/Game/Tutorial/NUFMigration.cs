using System.Globalization;

namespace Hollyrest;

/// Sets the tutorial's flags for players who completed its challenges before these flags existed.
public static class NUFMigration
{
    const string IsDone = SaveKeys.NUFFlags.MigratedOldChallenges;

    static readonly int[] originalChallengeIds = [1032, 1033, 1383, 1035, 1382, 1040, 1041, 1043, 1042];

    public static void Migrate()
    {
        if (NUFManager.GetFlag(IsDone, false)) return;
        UpdateOriginalChallengeSaves();
        NUFManager.SaveFlag(IsDone, true);
    }

    static void UpdateOriginalChallengeSaves()
    {
        foreach (var (i, id) in originalChallengeIds.Index())
            if (ChallengeUtils.IsSubmitted(id))
                NUFManager.SaveFlag(SaveKeys.NUFFlags.ChallengeCompleted(string.Create(CultureInfo.InvariantCulture, $"NUF{i + 1}")), true);
    }
}
