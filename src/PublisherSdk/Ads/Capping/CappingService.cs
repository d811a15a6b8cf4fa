using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Capping;

/// Frequency capping of ads: counts impressions per player and placement. The counts are saved when the game loses focus or quits.
public sealed class CappingService : AbstractServiceBehaviour
{
    readonly FrequencyService frequencyService;
    readonly CappingStorage storage;
    readonly UserIdProvider userIdProvider;
    Dictionary<string, FrequencyState> currentStats = [];

    /// Player to whom the counts belong; null while unknown.
    string? userId;

    public CappingService(IEngineFacade engineFacade, FrequencyService frequencyService, CappingStorage storage, UserIdProvider userIdProvider)
        : base(engineFacade)
    {
        (this.frequencyService, this.storage, this.userIdProvider, userId) = (frequencyService, storage, userIdProvider, userIdProvider.UserId);
        userIdProvider.OnUserIdChanged += _ => ChangeUser();
    }

    public override int Priority() => AdsPackage.PackageInfo.Priority;

    public override void OnStart() => Restore();

    public override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) Restore();
        else Store();
    }

    public override void OnQuit() => Store();

    /// Always true without rules, and for the first ad at a placement.
    public bool CanDisplay(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules) =>
        rules.Count == 0 || !currentStats.ContainsKey(KeyOf(adType, placement)) || frequencyService.CanDisplay(MakeRule(adType, placement, rules));

    public NextOpportunity NextOpportunity(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules) =>
        rules.Count == 0 ? FrequencyCapping.NextOpportunity.UNKNOWN : frequencyService.NextOpportunity(MakeRule(adType, placement, rules));

    /// Without rules, the placement's count is deleted instead.
    public void AddImpression(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules)
    {
        if (rules.Count == 0)
        {
            currentStats.Remove(KeyOf(adType, placement));
            return;
        }
        var rule = MakeRule(adType, placement, rules);
        frequencyService.AddImpression(rule);
        currentStats[KeyOf(adType, placement)] = rule.Frequency.Stats;
    }

    static string KeyOf(AdType adType, Placement placement) => $"{adType}.{placement.Primary}";

    /// Creates a rule from the current options, with the counts of those that existed before.
    Rule MakeRule(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules)
    {
        var rule = new Rule(new() { FrequencyOptions = rules });
        if (currentStats.TryGetValue(KeyOf(adType, placement), out var held)) rule.Frequency.Stats.MergeState(held);
        return rule;
    }

    /// Impressions from before a sign-in count for the player who signs in.
    void ChangeUser()
    {
        if (userId is not null && userId != userIdProvider.UserId)
        {
            Store();
            currentStats = [];
        }
        userId = userIdProvider.UserId;
        Restore();
    }

    void Store() => storage.Store(userId, currentStats);

    /// Loads the saved counts. Those in memory take precedence.
    void Restore()
    {
        foreach (var (key, state) in storage.Restore(userId))
        {
            if (currentStats.TryGetValue(key, out var current)) state.MergeState(current);
            currentStats[key] = state;
        }
    }

    sealed record Rule(Frequency Frequency) : IFrequent;
}
