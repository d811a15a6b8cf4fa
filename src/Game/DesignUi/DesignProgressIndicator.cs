namespace Hollyrest;

/// How many of the challenge's rules the garden meets.
public class DesignProgressIndicator : Layout
{
    (List<RuleData> Rules, int Met) criteria = ([], 0);

    public bool AllSpawnersFilled { get; set; }

    public bool HasNoRules => criteria.Rules.Count == 0;
    public bool AllCriteriaMet => criteria.Rules.Count == criteria.Met;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref criteria);
    }
}
