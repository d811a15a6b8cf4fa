using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Hands over a new player's first coins and diamonds. The back key is ignored, since the player has to claim them.
public class InitialCommoditiesPopup : Panel<List<LineItem>>
{
    readonly Label title = null!, coinText = null!, diamondText = null!;
    readonly SceneObject coinIcon = null!, diamondIcon = null!;

    bool pressed;

    protected override void Take(List<LineItem> given)
    {
        pressed = false;
        title.Text = StringConstants.NUF.CommoditiesPopupTitle;
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, given);
        (coinText.Text, diamondText.Text) = (TextFormat.CurrencyFormat(given.CoinCount()), TextFormat.CurrencyFormat(given.DiamondCount()));
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override bool OnBackPressed() => true;

    /// A link may close the popup before the player has claimed: the displayed balance is updated here in any case.
    public override void Close()
    {
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, []);
        EventManager.Invoke(GameEvent.SyncWithInventory);
    }

    public void OnContinue()
    {
        if (pressed) return;
        pressed = true;
        FlyUpAnimationController.Controller?.SetUncollectedRewards(this, []);
        EventManager.Invoke(NUFEvent.NUF3RewardCollected);
        var flying = (Shown ?? []).FindAll(static line => line.c > 0 && line.IsCoinsOrDiamonds());
        if (flying.Count == 0) OnClosePressed();
        try
        {
            foreach (var line in flying)
            {
                var from = line.id == Currency.Coins ? coinIcon : diamondIcon;
                EffectsLayerController.Controller!.PlayCurrencyAnimation(line, from.Position, CloseOnceOnTop, updateOtherCurrencies: false);
            }
        }
        // The popup has no other exit, so it also closes if the animation fails.
        catch (Exception exception)
        {
            Log.LogException(exception);
            CloseOnceOnTop();
        }
        EventManager.Invoke(AudioEvent.OnConfirm);
    }
}
