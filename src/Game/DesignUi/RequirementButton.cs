namespace Hollyrest;

/// Something that the challenge asks for, with a mark as long as the garden has it. A press looks for what would do.
public class RequirementButton : Layout
{
    readonly Label label = null!, progress = null!;
    readonly SceneObject completionMarker = null!;

    RuleData? rule;

    public bool Complete { get; set => completionMarker.ActiveSelf = field = value; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref rule)) return;
        label.Text = rule.Name;
        Evaluate();
    }

    public override void Refresh()
    {
        base.Refresh();
        Evaluate();
    }

    void Evaluate()
    {
        if (rule is null || GlobalData.DesignData?.EntryData is not { } entry) return;
        Complete = RuleUtils.Evaluate(rule, entry, out _, checkPreviews: true);
        progress.Text = RuleUtils.DescribeProgress(rule, entry);
        progress.SetActive(progress.Text.Length > 0);
    }

    public void OnPressed()
    {
        if (rule is not null) EventManager.Invoke(DesignEvent.OnRequirementPressed, rule);
    }
}
