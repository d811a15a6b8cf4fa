namespace Hollyrest;

/// New players don't see all challenges at once: the tutorial's open tier by tier, and the others with the last of them.
public sealed class NUFChallengeProgression
{
    readonly NUFProgressionConfigData configData;
    readonly List<NUFChallengeProgressionEntry> tiers = [];
    readonly Dictionary<int, int> tierOfChallenge = [];

    public NUFChallengeProgression(NUFProgressionConfigData configData, Dictionary<string, object?>? dict)
    {
        this.configData = configData;
        if (dict is null) Log.LogError("NUFChallengeProgression - jsonData is null!", Log.Channel.NUF);
        tiers.AddRange(dict?.GetList("challengeProgression").Select(NUFChallengeProgressionEntry.Create).OfType<NUFChallengeProgressionEntry>() ?? []);
        for (int i = 0; i < tiers.Count; i++)
            foreach (int id in tiers[i].ChallengeIds) tierOfChallenge[id] = i;
    }

    public int NUFChallengeCount => tierOfChallenge.Count;
    public int HighestNufLevel => tiers is [.., var last] ? last.Level : 0;

    public bool IsNUFChallenge(int id) => tierOfChallenge.ContainsKey(id);
    public NUFChallengeProgressionEntry? GetNufProgressionData(int id) => tierOfChallenge.TryGetValue(id, out int tier) ? tiers[tier] : null;

    // ---- how far the player is ----

    /// Whoever has made as many gardens elsewhere has learnt enough, too.
    public bool IsCompleted => NUFManager.NUFComplete || ChallengeUtils.EnteredCount >= NUFChallengeCount;

    /// Developers may have switched off what comes next.
    bool IsOver => NUFManager.DisableNUF || IsCompleted;

    public bool IsChallengeCompleted(int id) =>
        ChallengeUtils.IsSubmitted(id) || configData.GetChallengeKey(id) is { Length: > 0 } key && NUFManager.GetFlag(SaveKeys.NUFFlags.ChallengeCompleted(key), false);

    public void Save(int id)
    {
        if (configData.GetChallengeKey(id) is { Length: > 0 } key) NUFManager.SaveFlag(SaveKeys.NUFFlags.ChallengeCompleted(key), true);
    }

    /// The first that isn't done; their number when all are.
    public int GetUnlockedTierIndex() => tiers.TakeWhile(tier => tier.ChallengeIds.TrueForAll(IsChallengeCompleted)).Count();

    // ---- what the feed shows ----

    public List<int> GetChallengesUntilTier(int index) => [.. tiers.Take(index + 1).SelectMany(static tier => tier.ChallengeIds)];

    /// Those that are open, and the next ones, still locked. None once the tutorial is over.
    public List<ChallengeData>? GetNufChallenges()
    {
        if (IsOver) return null;
        int unlocked = GetUnlockedTierIndex();
        var ids = GetChallengesUntilTier(unlocked).Where(id => !IsChallengeCompleted(id)).Concat(tiers.ElementAtOrDefault(unlocked + 1)?.ChallengeIds ?? []);
        return [.. ids.Select(static id => GlobalData.GameData?.Challenges.GetLocalized(id)).OfType<ChallengeData>()];
    }

    public bool ShowLiveChallenges() => IsOver || GetUnlockedTierIndex() >= tiers.Count - 1;

    public bool IsNufLocked(int id)
    {
        if (IsOver) return false;
        int unlocked = GetUnlockedTierIndex();
        return tierOfChallenge.TryGetValue(id, out int tier) ? unlocked < tier : GlobalData.Level <= HighestNufLevel && unlocked < tiers.Count;
    }

    /// The one at which it opens.
    public int LevelOf(int id) => GetNufProgressionData(id)?.Level ?? HighestNufLevel + 1;

    // ---- what the picker offers ----

    /// In the tutorial's own gardens only what their tier names; elsewhere everything.
    public void ToggleOffRailsItemCollections(bool activate, int challengeID)
    {
        var ids = activate && !IsOver ? tiers.Find(tier => tier.ChallengeIds.Contains(challengeID))?.ItemCollections : null;
        var collections = (ids ?? []).Select(static id => GlobalData.GameData?.Collections.Find(one => one.Id == id)).OfType<CollectionData>();
        SetCollections(ids is { Count: > 0 } ? [.. collections] : null);
    }

    public static void SetCollections(List<CollectionData>? collectionDatas)
    {
        Log.LogChannel($"SetCollections:{collectionDatas?.Count.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "null"}", Log.Channel.NUF);
        CanvasManager.Instance?.TopScreen?.Below<SelectionPanel>(inactive: true)?.SetItemCollections(collectionDatas);
    }
}
