using Tollmere.Transactions;

namespace Hollyrest;

/// A box of seed packs, as a reward. A tap tells what may be in it.
public class SeedPackBoxInfoButton : Layout
{
    readonly ImageLoader image = null!;
    readonly Label label = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly CurrencyInfoButtonAnimation currencyInfoButtonAnimation = null!;
    readonly NurtureCardCountBadge seedPackBoxBadge = null!;

    LineItem lineItem;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref lineItem) || GlobalData.GameData?.SeedPackBoxes[lineItem.id] is not { } box) return;
        label.Text = TextFormat.Times(lineItem.c, box.ShortenedName);
        image.SetData(AssetManager.GetPath(box.BoxImageId));
        pressHandler.OnPressed = OnInfoButtonPressed;
        seedPackBoxBadge.SetBox(lineItem);
    }

    public override void Refresh()
    {
        base.Refresh();
        seedPackBoxBadge.Refresh();
    }

    public void OnInfoButtonPressed() => CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(lineItem.id);

    public override void Clear()
    {
        base.Clear();
        pressHandler.OnPressed = null;
        currencyInfoButtonAnimation.Clear();
        image.Clear();
    }
}
