using System.Globalization;
using Tollmere.Transactions;
using static Hollyrest.ChallengeAnalyticsEnums;

namespace Tollmere.Analytics;

/// Reports gardens when they are begun and submitted, with their requirements and the items used.
public sealed class ChallengeTracker : Tracker
{
    DesignData? design;
    List<FilterData> filters = [];

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnChallengeEntered, entered =>
        {
            (design, filters) = (entered as DesignData, []);
            Send("challenge", GenerateReport(ChallengeActionType.Start));
        });
        ListenTo(AnalyticsEvent.OnChallengeSubmitted, ((DesignData Design, long Experience) submitted) =>
        {
            design = submitted.Design;
            var report = GenerateReport(ChallengeActionType.Submit);
            report["design_value"] = submitted.Experience;
            Send("challenge", report);
        });
        ListenTo(AnalyticsEvent.OnChallengeFiltersUpdated, (List<FilterData> active) => filters = active);
    }

    Dictionary<string, object?> GenerateReport(ChallengeActionType action)
    {
        var report = ChallengeAnalyticsData.Dict;
        design ??= GlobalData.DesignData;
        if (design?.ChallengeData is not { } challenge)
        {
            report["challenge_id"] = "ERROR";
            return report;
        }
        var (start, end) = Time.ToFormattedStringPair(challenge.Start, challenge.End);
        int required = design.SceneData.Spawners.Count(SpawnerUtilities.IsRequired);
        var rewards = ChallengeUtils.GetRewardsFiltered(challenge);
        report["challenge_id"] = challenge.Id.ToString(CultureInfo.InvariantCulture);
        report["action"] = ChallengeAnalyticsData.ToParam(action);
        report["type"] = ChallengeUtils.GetChallengeTypeKey(challenge);
        report["climate"] = challenge.Climate;
        (report["required_spawners"], report["optional_spawners"]) = (required, design.SceneData.Spawners.Count - required);
        report["number_requirements"] = RuleUtils.GetRules(challenge).Count;
        report["requirements"] = string.Concat((GlobalData.GameData?.RestrictionsUnlocalized.Get(challenge.Rules) ?? []).OfType<RuleData>()
            .Select(static rule => $"{{'id':'{rule.Id}','desc':'{rule.Name}'}}"));
        (report["challenge_start_timestamp"], report["challenge_end_timestamp"]) = (start, end);
        report["number_filters"] = filters.Count;
        report["filters"] = $"{{'category':[{Quote(static filter => $"{filter.Type}")}],'filter':[{Quote(static filter => filter.Name)}]}}";
        (report["coins_rewarded"], report["diamonds_rewarded"]) = (Count(Econ.Currency.Coins), Count(Econ.Currency.Diamonds));
        report["items_used"] = $"[{string.Join(',', design.EntryData.Items.Where(static item => item != 0))}]";
        report["lifetime_design_value"] = (int)(GlobalData.UserData?.Profile?.PlayerXpState?.Xp ?? 0);
        return report;

        string Quote(Func<FilterData, string> word) => string.Join(',', filters.Select(filter => $"'{word(filter).ToLowerInvariant()}'"));
        int Count(int currency) => (int)rewards.FirstOrDefault(reward => reward.id == currency).c;
    }
}
