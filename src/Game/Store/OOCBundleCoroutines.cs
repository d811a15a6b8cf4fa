using Tollmere.Transactions;

namespace Hollyrest;

/// Buys the season pass for somebody who lacks diamonds, takes out those that have waited in it, and then buys what was wanted.
static class OOCBundleCoroutines
{
    /// In seconds, until the game has heard that the pass is open.
    const double Patience = 10;

    public static async Task TrySeasonPassOOCPurchase(SeasonPassData pass, Transaction? failed)
    {
        if (Engine.Get<SeasonPassManager>() is not { IsPurchasePending: false } passes) return;
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, false);
        Transaction? purchase = null;
        try { purchase = await passes.TryPurchase(pass); }
        catch (Exception exception) { Log.LogException(exception); }
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, purchase);
        if (purchase is null || failed is null) return;

        if (purchase.Success) await UntilOpen(passes, pass);
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
        if (passes.Find(pass) is not { IsPaid: true } bought)
        {
            // It is paid, only the news of it were lost.
            if (purchase.Success) LeaveShop();
            return;
        }
        long missing = StoreUtils.GetMissingAmount(failed).c;
        LeaveShop();
        await Claim(passes, bought, missing);
        failed.OnSuccessTransaction += ShowPurchase;
        await StoreManager.Try(failed);
    }

    /// A notice may lie above it: then it goes after that.
    static void LeaveShop() => CanvasManager.Instance?.GetOpenPopupOfType<OutOfCurrencyPopup>()?.Finish();

    /// On a bad line that may take a moment. Whoever leaves meanwhile has given up what he wanted.
    static async Task UntilOpen(SeasonPassManager passes, SeasonPassData pass)
    {
        double end = Loop.UnscaledNow + Patience;
        await Wait.While(() => passes.Find(pass) is { IsPaid: false } && Loop.UnscaledNow < end
            && CanvasManager.Instance?.GetOpenPopupOfType<OutOfCurrencyPopup>() is not null);
    }

    /// Before the player's eyes.
    static async Task Claim(SeasonPassManager passes, SeasonPassData pass, long missing)
    {
        passes.ScrollOnClaimAnimation = false;
        try
        {
            if (CanvasManager.Instance?.OpenPopup<SeasonPassPopup>(pass)?.Get<Panel>() is not { } popup) return;
            if (popup is ISeasonPassPopup rewards) await rewards.ClaimAllClaimableRewards(missing);
            popup.OnClosePressed();
            await Wait.While(() => popup.Exists() && popup.IsActiveAndEnabled);
        }
        finally { passes.ScrollOnClaimAnimation = true; }
    }

    static void ShowPurchase(Transaction transaction)
    {
        transaction.OnSuccessTransaction -= ShowPurchase;
        CanvasManager.Instance?.TopPopup?.Get<ItemDetailsPopup>()?.PlayBadgeAnimation();
        _ = Unpacking.Open(transaction.Rewards);
    }
}
