using Kinloft.Common;
using Verrow.Common.Runtime.Nurture;

namespace Hollyrest;

/// The seed packs that are left of a grown plant, and the way to trade them once there are enough.
public class NurtureSeedPackExchangeLayout : Layout
{
    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly Button tradeButton = null!;

    NurtureData? plant;

    /// Which boxes there are for it: asked before the player does.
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

    /// Where there was no answer when the card opened, there may be one now.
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
