namespace Hollyrest;

public sealed record CoopHowItWorksData(CoopData? CoopData, Action OnButtonPressed);

/// How teams play, in four steps.
public class CoopHowItWorksLayout : Layout<CoopHowItWorksData>
{
    const string Example = "10";

    readonly Label designAndSubmitLabel = null!, designAndSubmitExampleLabel = null!, addFlowersLabel = null!;
    readonly List<RewardPicture> rewardItems = [];
    readonly CoopGroup coopGroup = null!;

    protected override void Take(CoopHowItWorksData page)
    {
        if (page.CoopData is not { CMSData: { } row } coop) return;
        designAndSubmitLabel.Text = string.Format(StringConstants.Coop.DesignAndSubmit, coop.CurrencyIcon);
        designAndSubmitExampleLabel.Text = $"{coop.CurrencyIcon} {Example}";
        addFlowersLabel.Text = SafeSet.Format(StringConstants.Coop.AddCoopToken,
            "icon", coop.CurrencyIcon, "goalName", TextFormat.InText(row.GoalNamePlural) ?? "") ?? "";
        coopGroup.SetData(coop);
        foreach (var (image, reward) in rewardItems.Zip(row.GrandPrize)) image.SetData(reward);
    }

    public void OnPressed() => Shown?.OnButtonPressed();

    public override void Clear()
    {
        base.Clear();
        coopGroup.Clear();
        foreach (var image in rewardItems) image.Clear();
    }
}
