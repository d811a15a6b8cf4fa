using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows how many seed packs of a plant the player has, explains duplicates, and offers to trade surplus ones.
public class NurtureSeedPackBoxExchangeLayout : Layout
{
    readonly SimpleTooltip canExchangeTooltip = null!, canNotExchangeTooltip = null!, canExchangeLaterTooltip = null!;
    readonly Button canNotExchangeOkButton = null!, canExchangeLaterOkButton = null!, openExchangePopupButton = null!, notNowButton = null!;
    readonly SeedPackDuplicateBadge seedPackDuplicateBadge = null!;
    readonly SceneObject root = null!;

    NurtureData? plant;

    /// Called when the player dismisses a tooltip with its button.
    Action? onButtonPressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref plant)) return;
        SetButtons();
        Refresh();
    }

    void SetButtons()
    {
        foreach (var button in (Button[])[canNotExchangeOkButton, canExchangeLaterOkButton, openExchangePopupButton, notNowButton]) button.Interactable = true;
        onButtonPressed = null;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (plant is null) return;
        root.ActiveSelf = ShouldShowDuplicateTooltip() || plant.GetSeedPackCount() > 1;
        if (!root.ActiveSelf) return;
        seedPackDuplicateBadge.SetData(plant);
        SetTexts(plant);
        foreach (var tooltip in (SimpleTooltip[])[canExchangeTooltip, canNotExchangeTooltip, canExchangeLaterTooltip]) tooltip.SetActive(false);
    }

    void SetTexts(NurtureData plant)
    {
        int enough = Configs.Nurture.TradeInMinSeeds;
        canExchangeTooltip.SetLabel(string.Format(StringConstants.Nurture.CanExchangeTooltipTitle, plant.GetSeedPackCount(), enough));
        canNotExchangeTooltip.SetLabel(string.Format(StringConstants.Nurture.CanNotExchangeTooltipTitle, enough));
        canExchangeLaterTooltip.SetLabel(string.Format(StringConstants.Nurture.CanExchangeLaterTooltipTitle, plant.GetSeedPackCount(), enough));
    }

    /// Whether to show a tooltip: for the player's first duplicate, and for every seed pack that can be exchanged.
    public bool ShouldShowDuplicateTooltip(NurtureData? of = null) => (of ?? plant) is { } asked && NUFManager.IsOver
        && (asked.IsExchangeAvailable || (asked.GetSeedPackCount() > 1 && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasSeenDuplicateSeedPack, false)));

    public Sequence ShowDuplicateTooltipIfNecessary() => plant is null ? new() : Show(plant, isMulti: false, ShouldShowDuplicateTooltip());

    /// For one of several seed packs in a box. The tooltip offers no exchange yet, since the other packs are still to be shown.
    public Sequence ShowMultiDuplicateTooltipIfNecessary(NurtureData of, Action then, bool shows) => new Sequence()
        .Insert(0, () =>
        {
            plant = of;
            root.ActiveSelf = true;
            SetTexts(of);
            SetButtons();
            SetActiveTooltip(of, isMulti: true);
            onButtonPressed = then;
        })
        .Insert(0, Show(of, isMulti: true, shows));

    Sequence Show(NurtureData of, bool isMulti, bool shows)
    {
        var showing = new Sequence();
        if (of.GetSeedPackCount() > 1) showing.Insert(0, () => seedPackDuplicateBadge.SetData(of)).Insert(0, seedPackDuplicateBadge.Show());
        if (!shows) return showing;
        var tooltip = !of.IsExchangeAvailable ? canNotExchangeTooltip : isMulti ? canExchangeLaterTooltip : canExchangeTooltip;
        if (!of.IsExchangeAvailable) NUFManager.SaveFlag(SaveKeys.NUFFlags.HasSeenDuplicateSeedPack, true);
        return showing.Insert(isMulti ? 0 : 1, () =>
        {
            SetActiveTooltip(of, isMulti);
            // Without a callback, Show() keeps the tooltip open until a button is pressed.
            tooltip.Show();
        });
    }

    void SetActiveTooltip(NurtureData of, bool isMulti)
    {
        canExchangeTooltip.SetActive(of.IsExchangeAvailable && !isMulti);
        canExchangeLaterTooltip.SetActive(of.IsExchangeAvailable && isMulti);
        canNotExchangeTooltip.SetActive(!of.IsExchangeAvailable);
    }

    public void HideDuplicateBadge() => seedPackDuplicateBadge.Hide(0.4f, 0);

    public Sequence Hide() => new Sequence().Insert(0, seedPackDuplicateBadge.Hide(0.4f, 0)).Insert(0, () =>
    {
        foreach (var tooltip in (SimpleTooltip[])[canExchangeTooltip, canNotExchangeTooltip, canExchangeLaterTooltip])
            if (tooltip.IsVisible) tooltip.Hide();
    });

    // ---- tooltip buttons ----

    public void OnNotNowPressed()
    {
        Answer(canExchangeTooltip, notNowButton);
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    public void OnCanNotExchangePressed() => Answer(canNotExchangeTooltip, canNotExchangeOkButton);
    public void OnExchangeLaterPressed() => Answer(canExchangeLaterTooltip, canExchangeLaterOkButton);

    void Answer(SimpleTooltip tooltip, Button button)
    {
        tooltip.Hide();
        if (tooltip != canExchangeTooltip) seedPackDuplicateBadge.Hide(0.2f, 0.3f);
        onButtonPressed?.Invoke();
        button.Interactable = false;
    }

    public async void OnSwapPressed()
    {
        if (plant is not { } traded || CanvasManager.Instance is not { } canvas) return;
        openExchangePopupButton.Interactable = false;
        var answer = await Busy.While(openExchangePopupButton, NurtureManager.GetAvailableSeedPackBoxesForExchange());
        // The popup may have been closed during the request.
        if (!this.Exists() || !Object.IsActive) return;
        if (answer.Data?.SeedPackBoxes is not { } boxes)
        {
            openExchangePopupButton.Interactable = true;
            ErrorUtils.HandleError(answer.Error);
            return;
        }
        canvas.ClearPopupStack();
        canvas.PushPopup<NurtureSeedPackExchangePopup>(new NurtureSeedPackExchangePopup.Data(boxes, traded));
    }
}
