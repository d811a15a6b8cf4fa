using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Card of a prize that a garden has won. A tap on an item opens its details.
public class ResultsLayoutPrizeButton : Layout
{
    const int IconSize = 26;

    readonly RewardPicture picture = null!;

    /// Marks an item, which has details to show.
    readonly Component? badgeContainer;
    readonly SceneObject threshold = null!;
    readonly Label thresholdText = null!, nameText = null!, currencyText = null!;

    LineItem reward;

    ItemData? Item => reward.IsItem() ? GlobalData.GameData?.Items[reward.id] : null;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref reward);
    }

    public override void Refresh()
    {
        base.Refresh();
        badgeContainer.SetActive(reward.IsItem());
        var (stars, name, currency) = reward.t switch
        {
            Table.Item when Item is { } item => (StringConstants.ItemRewardRank, item.Name, TextFormat.ToLabelWithSizedIcon(item.Costs, IconSize)),
            Table.Currency when reward.GetCurrency() is { } row =>
                (StringConstants.CurrencyRewardRank, row.NamePlural, TextFormat.ToCurrencyLabelWithSizedIcon(reward, IconSize)),
            Table.SeedPackBox when GlobalData.GameData?.SeedPackBoxes[reward.id] is { } box => ("", box.ShortenedName, ""),
            _ => ("", "", ""),
        };
        picture.SetData(reward);
        threshold.ActiveSelf = stars.Length > 0;
        currencyText.SetActive(currency.Length > 0);
        (thresholdText.Text, nameText.Text, currencyText.Text) = (stars, name ?? "", currency);
    }

    public void OnButtonPressed()
    {
        if (Item is { } item && TargetUtils.TutorialHighlight?.Blocked != true) CanvasManager.Instance?.QueuePopup<ItemDetailsPopup>(item);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
