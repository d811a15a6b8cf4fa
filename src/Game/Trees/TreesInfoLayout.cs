namespace Hollyrest;

/// How many trees stand in the wood, and where the player's own grow.
public class TreesInfoLayout : Layout
{
    readonly Label communityCounter = null!, userTreesCounter = null!;
    readonly ImageLoader treesImage = null!;
    readonly Column regionsContainer = null!;
    readonly Layout regionCounterLayout = null!;

    OneTreePlantedStatusData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var own = this.data.UsersStatus.GetValueOrDefault(GlobalData.UserId) ?? new();
        treesImage.SetData(GameConstants.Images.GetImage(GameConstants.Images.OTPIconId));
        communityCounter.Text = TextFormat.CurrencyFormatLong(this.data.CommunityCount);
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
