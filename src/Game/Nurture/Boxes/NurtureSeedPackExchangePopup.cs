using Verrow.Common.Nurture;

namespace Hollyrest;

/// Surplus seed packs of a plant are traded for one of a few boxes.
public class NurtureSeedPackExchangePopup : Panel<NurtureSeedPackExchangePopup.Data>
{
    public new sealed record Data(List<SeedPackBoxDto> SeedPackBoxes, NurtureData NurtureData);

    const int ExpectedBoxes = 3;

    readonly Label title = null!;
    readonly Button confirmButton = null!;
    readonly List<NurtureSeedPackExchangeToggle> options = [];

    NurtureSeedPackExchangeToggle? selectedOption;

    protected override void Take(Data data)
    {
        title.Text = string.Format(StringConstants.Nurture.TradeForNewCollection, GameConstants.Configs.Nurture.TradeInMinSeeds, data.NurtureData.Name);
        if (data.SeedPackBoxes.Count != ExpectedBoxes) Log.LogError("[NurtureSeedPackExchangePopup] Incorrect seed pack box data");
        for (int i = 0; i < options.Count; i++)
        {
            options[i].SetActive(i < data.SeedPackBoxes.Count);
            if (i < data.SeedPackBoxes.Count) options[i].SetData(new NurtureSeedPackExchangeToggle.Data(this, data.SeedPackBoxes[i].Id));
        }
        Select(null);
    }

    public void OnOptionPressed(NurtureSeedPackExchangeToggle option) => Select(selectedOption == option ? null : option);

    void Select(NurtureSeedPackExchangeToggle? option)
    {
        selectedOption = option;
        foreach (var one in options) one.Show(isSelected: one == selectedOption, isAnySelected: selectedOption is not null);
        confirmButton.Interactable = selectedOption is not null;
    }

    public async void OnConfirmPressed()
    {
        if (Shown is null || selectedOption is null || Engine.Get<NurtureManager>() is not { } manager) return;
        await Busy.While(confirmButton, manager.TryExchangeSeedPack(Shown.NurtureData.Id, selectedOption.SeedPackBoxId, PostTradeCallback));
    }

    /// Opens the new box at once, or queues it if the player has left this popup before the response.
    static void PostTradeCallback(List<NurtureDto> plants, int boxId)
    {
        bool isAwaited = CanvasManager.Instance?.HasOpenPopupOfType<NurtureSeedPackExchangePopup>() == true;
        if (isAwaited) CanvasManager.Instance!.ClearPopupStack();
        var ids = plants.ConvertAll(static plant => plant.Id);
        Engine.Get<NurtureSeedPackBoxManager>()?.ShowSeedPackBoxRewardsPopup(ids, boxId, friendId: 0, shouldQueue: !isAwaited);
    }
}
