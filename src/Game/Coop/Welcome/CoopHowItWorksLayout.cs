using System.Numerics;

namespace Hollyrest;

public sealed record CoopHowItWorksData(CoopData? CoopData, Action OnButtonPressed);

/// Page that explains the event in four steps.
public class CoopHowItWorksLayout : Layout<CoopHowItWorksData>
{
    const string Example = "10";

    /// Heights in canvas units: of everything around the steps, of the tallest step, and of the step for which the pictures are drawn.
    const float ReservedHeight = 264, MaxStepHeight = 372, ReferenceStepHeight = 266;

    readonly Label designAndSubmitLabel = null!, designAndSubmitExampleLabel = null!, addFlowersLabel = null!;
    readonly List<RewardPicture> rewardItems = [];
    readonly CoopGroup coopGroup = null!;
    readonly Grid steps = null!;
    readonly List<Rectangle> pictures = [];

    public override Vector2 GetSize(Vector2 container, object? data) => CoopWelcomePopup.GetPageSize(container);

    protected override void Take(CoopHowItWorksData page)
    {
        if (page.CoopData is not { CMSData: { } row } coop) return;
        designAndSubmitLabel.Text = string.Format(StringConstants.Coop.DesignAndSubmit, coop.CurrencyIcon);
        designAndSubmitExampleLabel.Text = $"{coop.CurrencyIcon} {Example}";
        addFlowersLabel.Text = SafeSet.Format(StringConstants.Coop.AddCoopToken,
            "icon", coop.CurrencyIcon, "goalName", TextFormat.ToLowerNoun(row.GoalNamePlural) ?? "") ?? "";
        coopGroup.SetData(coop);
        foreach (var (image, reward) in rewardItems.Zip(row.GrandPrize)) image.SetData(reward);
        Get<UIAnalytics>()?.Send();
    }

    public override void Refresh()
    {
        base.Refresh();
        float height = MathF.Min(MaxStepHeight, (Rectangle.Height - ReservedHeight) / 2);
        steps.CellSize = new(0, height);
        foreach (var picture in pictures) picture.Object.LocalScale = new(height / ReferenceStepHeight);
    }

    public void OnPressed() => Shown?.OnButtonPressed();

    public override void Clear()
    {
        base.Clear();
        coopGroup.Clear();
        foreach (var image in rewardItems) image.Clear();
    }
}
