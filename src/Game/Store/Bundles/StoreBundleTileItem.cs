using Tollmere.Transactions;

namespace Hollyrest;

public enum StoreBundleTileItemSize { Small, Medium, Large }

public sealed record StoreBundleTileItemData(LineItem LineItem, StoreBundleTileItemSize TileItemSize);

/// Tile for one reward of a bundle. A tap opens its details.
public class StoreBundleTileItem : Layout<StoreBundleTileItemData>
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, amountLabel = null!;
    readonly LayoutPressHandler infoButtonPressHandler = null!;

    readonly SceneObject infoIcon = null!;

    /// Glow around the item that the player was about to buy when the currency ran out.
    readonly CanvasGroup highlight = null!;

    public readonly BundleTileItemRewardAnimation ItemRewardAnimation = null!;

    public SaturationController SaturationController => picture.SaturationController;

    LineItem Reward => Shown?.LineItem ?? default;
    public bool IsCurrency => Reward.IsCurrency();
    public bool IsTrees => Reward.IsTrees();

    public override void OnCreate() => infoButtonPressHandler.OnPressed = OnItemInfoButtonPressed;

    protected override void Take(StoreBundleTileItemData data)
    {
        picture.SetData(Reward);
        amountLabel.Text = "+" + TextFormat.CurrencyFormat(Reward.c);
        bool isLarge = data.TileItemSize == StoreBundleTileItemSize.Large;
        nameLabel.Text = IsTrees ? isLarge ? StringConstants.OTP.PlantARealTree : StringConstants.OTP.PlantATree : TextFormat.ToRewardName(Reward);
        // Smaller tiles have no room for a name. Trees keep theirs, since their picture could be taken for a garden plant.
        nameLabel.SetActive(isLarge || IsTrees);
        infoIcon.ActiveSelf = isLarge && (IsTrees || !IsCurrency);
        highlight.Alpha = Object.Above<OutOfCurrencyPopup>()?.OriginalTransaction?.Rewards is [var wanted, ..] && wanted.IsSame(Reward) ? 1 : 0;
        ItemRewardAnimation.KeepsAmountVisible = IsCurrency && !IsTrees;
        ItemRewardAnimation.Clear();
    }

    public void OnItemInfoButtonPressed()
    {
        if (Reward.IsSeedPackBox()) CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(Reward.id);
        else if (Reward.IsItem()) CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(GlobalData.GameData?.Items.GetLocalized(Reward.id));
        else if (IsTrees) Engine.Get<OTPManager>()?.OpenInfoPopup(1);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
