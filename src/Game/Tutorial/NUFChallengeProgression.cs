namespace Hollyrest;

/// Unlocks the tutorial's challenges for new players tier by tier. All other challenges appear with the last tier, but stay locked until it is complete or the
/// player has reached a higher level.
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

    // ---- progress ----

    /// The tutorial also counts as complete for players who have entered as many challenges of any kind, since they have learnt enough.
    public bool IsCompleted => NUFManager.NUFComplete || ChallengeUtils.EnteredCount >= NUFChallengeCount;

    /// Also true while developers have disabled the tutorial.
    bool IsOver => NUFManager.DisableNUF || IsCompleted;

    public bool IsChallengeCompleted(int id) =>
        ChallengeUtils.IsSubmitted(id) || configData.GetChallengeKey(id) is { Length: > 0 } key && NUFManager.GetFlag(SaveKeys.NUFFlags.ChallengeCompleted(key), false);

    public void Save(int id)
    {
        if (configData.GetChallengeKey(id) is { Length: > 0 } key) NUFManager.SaveFlag(SaveKeys.NUFFlags.ChallengeCompleted(key), true);
    }

    /// Index of the first tier that isn't complete, or the number of tiers.
    public int GetUnlockedTierIndex() => tiers.TakeWhile(tier => tier.ChallengeIds.TrueForAll(IsChallengeCompleted)).Count();

    // ---- challenge feed ----

    public List<int> GetChallengesUntilTier(int index) => [.. tiers.Take(index + 1).SelectMany(static tier => tier.ChallengeIds)];

    /// The open challenges, followed by those of the next tier, which are locked. Null once the tutorial is over.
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

    /// Player level that the card of a locked challenge asks for.
    public int GetRequiredLevel(int id) => GetNufProgressionData(id)?.Level ?? HighestNufLevel + 1;

    // ---- item picker ----

    /// Limits the item picker to the collections that the challenge's tier names. If there are none, the picker offers everything.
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
