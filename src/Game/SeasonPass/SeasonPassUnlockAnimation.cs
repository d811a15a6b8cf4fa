namespace Hollyrest;

/// The pass that was bought, by its name and picture.
public class SeasonPassUnlockAnimation : Layout<SeasonPassData>
{
    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly SeasonPassShinyButton seasonPassShinyButton = null!;
    readonly Label unlockedLabel = null!;

    protected override void Take(SeasonPassData seasonPass)
    {
        seasonPassGroup.SetData(seasonPass);
        seasonPassShinyButton.SetData(seasonPass);
        unlockedLabel.Text = StringConstants.Unlocked.ToUpper(TextFormat.GetCurrentCulture());
        Object.LocalScale = new(0.6f);
        Object.ScaleTo(1, 0.6).Ease(Ease.OutBack);
    }
}
