using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;
using Verrow.Common.Runtime.Nurture;

namespace Hollyrest;

// Seeds that a collection gives, its prize, and what surplus seed packs can be traded for.
public partial class NurtureManager
{
    /// The server chooses a plant of the collection, and it begins to grow.
    public async void TryOpenCollection(int collectionId, bool useSproutBoost, bool useUniqueBoost, Action? callback = null)
    {
        if (IsGrowPending) return;
        await Plant(() => NurtureServices.TryOpenSeedFromCollection(collectionId, useSproutBoost, useUniqueBoost), callback);
    }

    /// Collections whose prizes are to be claimed automatically: an earlier claim has failed, or no card has led to the prize.
    readonly HashSet<int> failedPrizeClaims = [];

    /// Claims the prize of a collection; null if that failed. Errors are only shown to the player if `isTapped`.
    public async Task<List<LineItem>?> TryClaimCollectionPrize(int collectionId, bool isTapped = true)
    {
        List<LineItem>? prize = null;
        Error? refusal = null;
        await Receive(requestQueue.Run(() => NurtureServices.TryClaimCollectionPrize(collectionId)), claimed =>
        {
            SetProgress(claimed.NurtureCollectionProgress);
            // After a tap, the animation of the flying prize updates the balance. Otherwise the event does.
            GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.Inventory, raiseEvent: !isTapped, saveFlags: true);
            EventManager.Invoke(GameEvent.OnClaimCollectionPrize, claimed);
            prize = StoreUtilities.ToLineItems(claimed.Inventory?.Adjustments?.Adjustments);
        }, error =>
        {
            refusal = error;
            if (!isTapped) return;
            failedPrizeClaims.Add(collectionId);
            if (error is not null) ErrorUtils.HandleError(error);
        });
        if (refusal?.Code == VerrowErrors.NurtureCollection.NurtureCollectionNotReadyToClaim.Code)
        {
            await FetchProgress();
            await FetchAvailableNurtureCollections();
        }
        return prize;
    }

    Task TryAndAutoClaimCollections() => ClaimPrizes(static _ => true);

    /// Claims the prizes that are to be claimed automatically, if they are still waiting.
    Task RetryFailedPrizeClaims()
    {
        int[] wanted = [.. failedPrizeClaims];
        failedPrizeClaims.Clear();
        return ClaimPrizes(wanted.Contains);
    }

    async Task ClaimPrizes(Func<int, bool> isWanted)
    {
        var refused = new List<int>();
        foreach (int id in collectionProgressDict.Values.Where(static one => one.IsPrizeClaimable).Select(static one => one.Id).Where(isWanted).ToList())
        {
            var prize = await TryClaimCollectionPrize(id, isTapped: false);
            if (prize is null && collectionProgressDict.GetValueOrDefault(id) is { IsPrizeClaimable: true }) refused.Add(id);
            // During start-up this isn't needed, since all boxes are opened once the game has loaded.
            if (Engine.IsRunning) _ = RewardOpener.Open(prize);
        }
        // Failed claims are added after the loop. Each failure fetches the status, which retries the collections in this set at once.
        failedPrizeClaims.UnionWith(refused);
    }

    // ---- trading ----

    public static Task<Response<GetAvailableSeedPackBoxesForExchangeResponse>> GetAvailableSeedPackBoxesForExchange() =>
        NurtureServices.GetAvailableSeedPackBoxesForExchange();

    /// Trades seed packs for a box. The callback receives the plants from the box and the box's id, and isn't called after a refusal.
    public async Task TryExchangeSeedPack(int nurtureId, int seedPackBoxId, Action<List<NurtureDto>, int> onTraded)
    {
        var before = CountSeedPacks();
        Response<OpenSeedPackBoxResponse>? answer = null;
        await Do(requestQueue.Run(async () => answer = await NurtureServices.TryExchangeSeedPack(nurtureId, seedPackBoxId)), traded =>
        {
            Apply(traded.Inventory);
            onTraded(traded.Nurtures ?? [], seedPackBoxId);
        });
        // Lost response: the trade may have succeeded. The inventory is up to date by now, and the difference shows what was in the box.
        if (answer?.Error?.IsNetworkError() != true || CanvasManager.Instance is not { } canvas) return;
        var now = CountSeedPacks();
        if (now.GetValueOrDefault(nurtureId) >= before.GetValueOrDefault(nurtureId) || !canvas.HasOpenPopupOfType<NurtureSeedPackExchangePopup>()) return;
        var found = now.SelectMany(pack =>
            Enumerable.Repeat(new NurtureDto { Id = pack.Key }, Math.Max(0, pack.Value - before.GetValueOrDefault(pack.Key))));
        canvas.CloseErrorPopup();
        onTraded([.. found], seedPackBoxId);
    }

    static Dictionary<int, int> CountSeedPacks() =>
        (GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.Nurture) ?? []).ToDictionary(static pack => pack.id, static pack => (int)pack.c);
}
