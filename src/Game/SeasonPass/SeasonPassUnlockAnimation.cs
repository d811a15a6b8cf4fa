namespace Hollyrest;

/// The pass that was bought, by its name and picture.
public class SeasonPassUnlockAnimation : Layout
{
    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly SeasonPassShinyButton seasonPassShinyButton = null!;
    readonly Label unlockedLabel = null!;

    SeasonPassData? seasonPass;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref seasonPass)) return;
        seasonPassGroup.SetData(seasonPass);
        seasonPassShinyButton.SetData(seasonPass);
        unlockedLabel.Text = StringConstants.SeasonPass.Yours;
        Object.LocalScale = new(0.6f);
        Object.ScaleTo(1, 0.6).Ease(Ease.OutBack);
    }
}
