using Kinloft.Common;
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

    /// What the player got; null for nothing. He reads why, unless the game tries by itself.
    public async Task<List<LineItem>?> TryClaimCollectionPrize(int collectionId, bool isTapped = true)
    {
        List<LineItem>? prize = null;
        Error? refusal = null;
        await Receive(turns.Take(() => NurtureServices.TryClaimCollectionPrize(collectionId)), claimed =>
        {
            SetProgress(claimed.NurtureCollectionProgress);
            GlobalData.UserData?.Inventory?.ApplyTransaction(claimed.Inventory, raiseEvent: false, saveFlags: true);
            EventManager.Invoke(GameEvent.OnClaimCollectionPrize, claimed);
            prize = StoreUtilities.ToLineItems(claimed.Inventory?.Adjustments?.Adjustments);
        }, error =>
        {
            refusal = error;
            if (isTapped && error is not null) ErrorUtils.HandleError(error);
        });
        if (refusal?.Code == VerrowErrors.NurtureCollection.NurtureCollectionNotReadyToClaim.Code)
        {
            await FetchProgress();
            await FetchAvailableNurtureCollections();
        }
        return prize;
    }

    async Task TryAndAutoClaimCollections()
    {
        foreach (int id in collectionProgressDict.Values.Where(static one => one.IsPrizeClaimable).Select(static one => one.Id).ToList())
            await TryClaimCollectionPrize(id, isTapped: false);
    }

    // ---- trading ----

    public static Task<Response<GetAvailableSeedPackBoxesForExchangeResponse>> GetAvailableSeedPackBoxesForExchange() =>
        NurtureServices.GetAvailableSeedPackBoxesForExchange();

    /// Whoever trades hears which plants came out of the box, and of which box. After a refusal he hears nothing.
    public Task TryExchangeSeedPack(int nurtureId, int seedPackBoxId, Action<List<NurtureDto>, int> onTraded) =>
        Do(turns.Take(() => NurtureServices.TryExchangeSeedPack(nurtureId, seedPackBoxId)), traded =>
        {
            Apply(traded.Inventory);
            onTraded(traded.Nurtures ?? [], seedPackBoxId);
        });
}
