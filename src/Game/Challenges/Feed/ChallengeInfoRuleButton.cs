namespace Hollyrest;

/// A rule of a challenge: something that the garden has to contain.
public class ChallengeInfoRuleButton : Layout
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = (data as RuleData)?.Name ?? "";
    }
}
