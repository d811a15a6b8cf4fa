namespace Hollyrest;

/// Something that a garden is asked for.
public class ChallengeInfoRuleButton : Layout
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = (data as RuleData)?.Name ?? "";
    }
}
