using Tollmere.Transactions;

namespace Hollyrest;

/// Buys the season pass for a player who lacks diamonds, claims the diamonds in it, and retries the transaction that couldn't be paid for.
static class OOCBundleCoroutines
{
    /// Timeout in seconds for the season pass to become active after its purchase.
    const double ActivationTimeout = 10;

    public static async Task TrySeasonPassOOCPurchase(SeasonPassData pass, Transaction? failed)
    {
        if (Engine.Get<SeasonPassManager>() is not { IsPurchasePending: false } passes) return;
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, false);
        Transaction? purchase = null;
        try { purchase = await passes.TryPurchase(pass); }
        catch (Exception exception) { Log.LogException(exception); }
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, purchase);
        if (purchase is null || failed is null) return;

        if (purchase.Success) await WaitUntilActive(passes, pass);
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
        if (passes.Find(pass) is not { IsPaid: true } bought)
        {
            // The purchase succeeded, but the season pass's new state hasn't arrived.
            if (purchase.Success) CloseOutOfCurrencyPopup();
            return;
        }
        long missing = StoreUtils.GetMissingAmount(failed).c;
        CloseOutOfCurrencyPopup();
        await Claim(passes, bought, missing);
        failed.OnSuccessTransaction += ShowPurchase;
        await StoreManager.Try(failed);
    }

    /// Closes OutOfCurrencyPopup, as soon as no other popup lies above it.
    static void CloseOutOfCurrencyPopup() => CanvasManager.Instance?.GetOpenPopupOfType<OutOfCurrencyPopup>()?.Finish();

    /// Waits until the season pass is active. Gives up after the timeout, or when the player closes OutOfCurrencyPopup.
    static async Task WaitUntilActive(SeasonPassManager passes, SeasonPassData pass)
    {
        double end = Loop.UnscaledNow + ActivationTimeout;
        await Wait.While(() => passes.Find(pass) is { IsPaid: false } && Loop.UnscaledNow < end
            && CanvasManager.Instance?.GetOpenPopupOfType<OutOfCurrencyPopup>() is not null);
    }

    /// Claims the rewards in the season pass's popup, so that the player sees them.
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
        _ = RewardOpener.Open(transaction.Rewards);
    }
}
