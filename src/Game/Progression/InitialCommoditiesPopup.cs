using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a new player begins with. It has to be taken: the back key does nothing.
public class InitialCommoditiesPopup : Panel
{
    readonly Label coinText = null!, diamondText = null!;
    readonly SceneObject coinIcon = null!, diamondIcon = null!;

    List<LineItem>? given;
    bool pressed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref given)) return;
        pressed = false;
        (coinText.Text, diamondText.Text) = (TextFormat.CurrencyFormat(given.CoinCount()), TextFormat.CurrencyFormat(given.DiamondCount()));
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override bool OnBackPressed() => true;

    public void OnContinue()
    {
        if (pressed) return;
        pressed = true;
        EventManager.Invoke(NUFEvent.NUF3RewardCollected);
        var flying = (given ?? []).FindAll(static line => line.c > 0 && line.IsCoinsOrDiamonds());
        if (flying.Count == 0) OnClosePressed();
        foreach (var line in flying)
        {
            var from = line.id == Currency.Coins ? coinIcon : diamondIcon;
            EffectsLayerController.Controller?.PlayCurrencyAnimation(line, from.Position, OnClosePressed, updateOtherCurrencies: false);
        }
    }
}
