namespace Hollyrest;

/// Requirement of the challenge, with a mark while the garden meets it. A press filters the item picker for it.
public class RequirementButton : Layout<RuleData>
{
    readonly Label label = null!, progress = null!;
    readonly SceneObject completionMarker = null!;

    public bool Complete { get; set => completionMarker.ActiveSelf = field = value; }

    protected override void Take(RuleData rule)
    {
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
        if (Shown is null || GlobalData.DesignData?.EntryData is not { } entry) return;
        Complete = RuleUtils.Evaluate(Shown, entry, out _, checkPreviews: true);
        label.Color = Styles.Get<Color>(Complete ? "ink" : "quiet");
        progress.Text = RuleUtils.DescribeProgress(Shown, entry);
        progress.SetActive(progress.Text.Length > 0);
    }

    public void OnPressed()
    {
        if (Shown is not null) EventManager.Invoke(DesignEvent.OnRequirementPressed, Shown);
    }
}
