using Kinloft.Common;
using Verrow.Common.Runtime.Nurture;

namespace Hollyrest;

/// Shows the surplus seed packs of a grown plant, and a button to trade them once there are enough.
public class NurtureSeedPackExchangeLayout : Layout
{
    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly Button tradeButton = null!;

    NurtureData? plant;

    /// Prefetch of the boxes that the seed packs can be traded for.
    Task<Response<GetAvailableSeedPackBoxesForExchangeResponse>>? boxes;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref plant)) return;
        seedPackGroup.SetData(plant);
        boxes = plant.IsExchangeAvailable ? NurtureManager.GetAvailableSeedPackBoxesForExchange() : null;
    }

    public override void Refresh()
    {
        base.Refresh();
        seedPackGroup.Refresh();
        tradeButton.SetActive(plant is { IsExchangeAvailable: true });
    }

    public async void OnTradePressed()
    {
        if (plant is not { } traded) return;
        var answer = await Busy.While(tradeButton, FetchBoxes());
        if (!this.Exists() || !Object.IsActive || plant != traded) return;
        if (answer.Data?.SeedPackBoxes is { } found)
            CanvasManager.Instance?.OpenPopup<NurtureSeedPackExchangePopup>(new NurtureSeedPackExchangePopup.Data(found, traded));
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }

    /// Returns the prefetched boxes, or asks the server again if the prefetch has failed.
    async Task<Response<GetAvailableSeedPackBoxesForExchangeResponse>> FetchBoxes()
    {
        if (boxes is not null && await boxes is { Data.SeedPackBoxes: not null } known) return known;
        return await (boxes = NurtureManager.GetAvailableSeedPackBoxesForExchange());
    }

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
    }
}
