namespace Hollyrest;

/// Tab with the number of trees in the neighbours' wood, and of the player's own trees by region.
public class TreesInfoLayout : Layout<OneTreePlantedStatusData>
{
    readonly Label communityCounter = null!, userTreesCounter = null!;
    readonly ImageLoader treesImage = null!;
    readonly Column regionsContainer = null!;
    readonly Layout regionCounterLayout = null!;

    protected override void Take(OneTreePlantedStatusData data)
    {
        var own = data.UsersStatus.GetValueOrDefault(GlobalData.UserId) ?? new();
        treesImage.SetData(GameConstants.Images.GetImage(GameConstants.Images.OTPIconId));
        communityCounter.Text = TextFormat.CurrencyFormatLong(data.CommunityCount);
        userTreesCounter.Text = $"{own.UserCount}";
        regionsContainer.SetActive(own.LocationCount.Count > 0);
        CreateUtils.Fill(regionsContainer, regionCounterLayout, own.LocationCount);
    }

    public override void Clear()
    {
        base.Clear();
        treesImage.Clear();
    }
}
