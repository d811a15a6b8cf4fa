using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Capping;

/// Counts the ads at each place, for each player, and keeps the counts whenever the game may end.
public sealed class CappingService : AbstractServiceBehaviour
{
    readonly FrequencyService frequencyService;
    readonly CappingStorage storage;
    readonly UserIdProvider userIdProvider;
    Dictionary<string, FrequencyState> currentStats = [];

    /// Whose counts they are.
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

    /// With no rules, or before the first ad, there may always be one.
    public bool CanDisplay(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules) =>
        rules.Count == 0 || !currentStats.ContainsKey(KeyOf(adType, placement)) || frequencyService.CanDisplay(MakeRule(adType, placement, rules));

    public NextOpportunity NextOpportunity(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules) =>
        rules.Count == 0 ? FrequencyCapping.NextOpportunity.UNKNOWN : frequencyService.NextOpportunity(MakeRule(adType, placement, rules));

    /// Where no rule is left, nothing is counted any more.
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

    /// The rules of now, with what was counted for those that were there before.
    Rule MakeRule(AdType adType, Placement placement, IReadOnlyList<FrequencyOption> rules)
    {
        var rule = new Rule(new() { FrequencyOptions = rules });
        if (currentStats.TryGetValue(KeyOf(adType, placement), out var held)) rule.Frequency.Stats.MergeState(held);
        return rule;
    }

    /// Who was unknown until now takes along what he has seen.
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

    /// What is counted here counts.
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
