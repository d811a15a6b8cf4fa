namespace Hollyrest;

/// How many of the challenge's rules the garden meets.
public class DesignProgressIndicator : Layout
{
    public sealed record Criteria(List<RuleData> Rules, int Met);

    Criteria? criteria;
    int currentCriteriaMet;

    DesignProgressIndicatorAnimation ProgressAnimation => field ??= Get<DesignProgressIndicatorAnimation>()!;

    public bool AllSpawnersFilled { get; set; }

    public bool HasNoRules => criteria is not { Rules.Count: > 0 };
    public bool AllCriteriaMet => criteria is null || criteria.Rules.Count == criteria.Met;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref criteria)) Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (criteria is null || HasNoRules) return;
        ProgressAnimation.SetState($"{criteria.Met}/{criteria.Rules.Count}", currentCriteriaMet < criteria.Met, AllCriteriaMet, AllSpawnersFilled);
        currentCriteriaMet = criteria.Met;
    }
}
