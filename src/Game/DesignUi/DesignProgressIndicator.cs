namespace Hollyrest;

/// How many of the challenge's rules the garden meets.
public class DesignProgressIndicator : Layout
{
    (List<RuleData> Rules, int Met) criteria = ([], 0);
    int currentCriteriaMet;

    DesignProgressIndicatorAnimation ProgressAnimation => field ??= Get<DesignProgressIndicatorAnimation>()!;

    public bool AllSpawnersFilled { get; set; }

    public bool HasNoRules => criteria.Rules.Count == 0;
    public bool AllCriteriaMet => criteria.Rules.Count == criteria.Met;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref criteria) && !HasNoRules) Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (HasNoRules) return;
        ProgressAnimation.SetState($"{criteria.Met}/{criteria.Rules.Count}", currentCriteriaMet < criteria.Met, AllCriteriaMet, AllSpawnersFilled);
        currentCriteriaMet = criteria.Met;
    }
}
