namespace Hollyrest;

// Popups in which one pays want to have the purse above them.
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
        // Not every popup goes then, such as one in which something is being paid.
        this.Listen(InputEvent.OnBackPressed, () => Run(AfterFrame()));

        System.Collections.IEnumerator AfterFrame()
        {
            yield return null;
            CheckIfTopPopupRequiresCurrencyButton();
        }
    }

    void CheckIfTopPopupRequiresCurrencyButton() =>
        RaiseCurrencyButton(this, CanvasManager.Instance?.TopPopup is { } top && currencyButtonRequestingPopups.Contains(top));

    static CurrencyButton? Purse => CanvasManager.Instance?.FindUITarget("currencyButton")?.Get<CurrencyButton>();

    /// Whether the screen's own hangs above whatever is open.
    public static bool IsCurrencyButtonRaised => Purse is { IsRaised: true };

    /// The source is whoever needs to see the purse, and has to say when that is over. Screens that have none get the one that drops in from above.
    public static void RaiseCurrencyButton(object source, bool raise)
    {
        if (CanvasManager.Instance is not { } canvas) return;
        if (Purse is { } purse) purse.Raise(source, raise);
        else canvas.Layers.Effects.Object.Below<DropdownCurrencyButton>()?.ToggleDropdown(source, raise);
    }
}
