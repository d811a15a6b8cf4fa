namespace Hollyrest;

// Raises the currency button above popups in which the player pays.
public partial class StoreManager
{
    readonly HashSet<SceneObject> currencyButtonRequestingPopups = [];

    void ListenForCurrencyButton()
    {
        this.Listen(UIEvent.PopupRequestsCurrencyButton, popup => { if (popup is SceneObject asking) currencyButtonRequestingPopups.Add(asking); });
        this.Listen(EngineEvent.OnPopupOpened, CheckIfTopPopupRequiresCurrencyButton);
        this.Listen(EngineEvent.OnPopupClosed, popup =>
        {
            if (popup is SceneObject closed) currencyButtonRequestingPopups.Remove(closed);
            CheckIfTopPopupRequiresCurrencyButton();
        });
        this.Listen(EngineEvent.OnScreenChanged, () => Run(AfterFrame()));
        // The back key hides the drop-down currency button, but a popup with a pending payment stays open and still needs it.
        this.Listen(InputEvent.OnBackPressed, () => Run(AfterFrame()));

        System.Collections.IEnumerator AfterFrame()
        {
            yield return null;
            CheckIfTopPopupRequiresCurrencyButton();
        }
    }

    void CheckIfTopPopupRequiresCurrencyButton() =>
        RaiseCurrencyButton(this, CanvasManager.Instance?.TopPopup is { } top && currencyButtonRequestingPopups.Contains(top));

    static CurrencyButton? ScreenCurrencyButton => CanvasManager.Instance?.FindUITarget("currencyButton")?.Get<CurrencyButton>();

    /// Whether the currency button of the current screen is raised above the open popups.
    public static bool IsCurrencyButtonRaised => ScreenCurrencyButton is { IsRaised: true };

    /// Raises the currency button above popups until every source has called this again with false. Screens without a currency button get one that drops in
    /// from above.
    public static void RaiseCurrencyButton(object source, bool raise)
    {
        if (CanvasManager.Instance is not { } canvas) return;
        if (ScreenCurrencyButton is { } purse) purse.Raise(source, raise);
        else canvas.Layers.Effects.Object.Below<DropdownCurrencyButton>()?.ToggleDropdown(source, raise);
    }
}
