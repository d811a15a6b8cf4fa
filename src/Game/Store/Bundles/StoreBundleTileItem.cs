using Tollmere.Transactions;

namespace Hollyrest;

public enum StoreBundleTileItemSize { Small, Medium, Large }

public sealed record StoreBundleTileItemData(LineItem LineItem, StoreBundleTileItemSize TileItemSize);

/// One of the things in a bundle. A tap tells more about it.
public class StoreBundleTileItem : Layout<StoreBundleTileItemData>
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, amountLabel = null!;
    readonly LayoutPressHandler infoButtonPressHandler = null!;

    public readonly BundleTileItemRewardAnimation ItemRewardAnimation = null!;

    public SaturationController SaturationController => picture.SaturationController;

    LineItem Thing => Shown?.LineItem ?? default;
    public bool IsCurrency => Thing.IsCurrency();
    public bool IsTrees => Thing.IsTrees();

    public override void OnCreate() => infoButtonPressHandler.OnPressed = OnItemInfoButtonPressed;

    protected override void Take(StoreBundleTileItemData data)
    {
        picture.SetData(Thing);
        amountLabel.Text = TextFormat.CurrencyFormat(Thing.c);
        nameLabel.Text = TextFormat.ToRewardName(Thing);
        // In smaller tiles the picture has to do.
        nameLabel.SetActive(data.TileItemSize == StoreBundleTileItemSize.Large);
        ItemRewardAnimation.Clear();
    }

    public void OnItemInfoButtonPressed()
    {
        if (Thing.IsSeedPackBox()) CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(Thing.id);
        else if (Thing.IsItem()) CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(GlobalData.GameData?.Items.GetLocalized(Thing.id));
        else if (IsTrees) Engine.Get<OTPManager>()?.OpenInfoPopup(1);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
