using Verrow.Common.Nurture;

namespace Hollyrest;

/// The seed packs that are left of a grown plant, and the way to trade them once there are enough.
public class NurtureSeedPackExchangeLayout : Layout
{
    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly Button tradeButton = null!;

    NurtureData? plant;
    List<SeedPackBoxDto>? boxes;

    public override async void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref plant)) return;
        boxes = null;
        seedPackGroup.SetData(plant);
        if (!plant.IsExchangeAvailable) return;
        var asked = plant;
        var answer = await NurtureManager.GetAvailableSeedPackBoxesForExchange();
        if (plant == asked) boxes = answer.Data?.SeedPackBoxes;
    }

    public override void Refresh()
    {
        base.Refresh();
        seedPackGroup.Refresh();
        tradeButton.SetActive(plant is { IsExchangeAvailable: true });
    }

    public void OnTradePressed()
    {
        if (plant is not null) Engine.Get<CanvasManager>()?.OpenPopup("NurtureSeedPackExchangePopup", new NurtureSeedPackExchangePopup.Data(boxes ?? [], plant));
    }

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
    }
}
