namespace Hollyrest;

/// Tooltip about the climate of the garden that is being designed, with icons of the plant types that grow there.
public class ClimateTooltipPopup : TooltipPopup
{
    readonly List<ImageLoader> icons = [];

    public override void SetData(object? data)
    {
        int climate = ClimateUtils.GetClimateId(GlobalData.DesignData?.ChallengeData.Climate);
        if (climate != 0 && data is TooltipData said && ClimateUtils.GetClimateTooltip(climate) is { Length: > 0 } text) said.Text = text;
        base.SetData(data);
        foreach (var (icon, type) in icons.Zip(StringConstants.PlantTypeIds))
        {
            icon.SetActive(climate != 0);
            if (climate != 0) icon.SetData(CategoryIconUtils.GetIcon(type, climate, selected: true));
        }
    }
}
