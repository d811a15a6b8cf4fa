using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Inventory;
using Verrow.Common.Nurture;
using Verrow.Common.Runtime.Nurture;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The nursery: seed packs and their boxes, plants that grow, and collections.
public static class NurtureServices
{
    /// The server may change the version while the game runs.
    static string BaseRoute => $"nurture/v{Configs.Nurture.FeatureVersion}";

    // ---- growing ----

    public static Task<Response<NurtureStatusResponse>> FetchProgress() => KinloftAPI.Get<NurtureStatusResponse>(BaseRoute + "/status");

    public static Task<Response<GrowResponse>> TryStartNurture(int nurtureId) =>
        KinloftAPI.Post<GrowResponse>(BaseRoute + "/start", new GrowRequest { NurtureId = nurtureId });

    public static Task<Response<GrowResponse>> TryGrow(string guid, int collectionId, bool wateringCanConsumed) =>
        KinloftAPI.Post<GrowResponse>(BaseRoute + "/grow", new GrowRequest
        {
            Guid = guid, NurtureCollectionId = collectionId, WateringCanBoostConsumed = wateringCanConsumed,
        });

    public static Task<Response<BuyWaterCanResponse>> TryBuyWateringCan(string nurtureGuid) =>
        SendPurchase<BuyWaterCanResponse>("/watering-can/buy", "watering can", transaction => new BuyWaterCanRequest
        {
            NurtureGuid = nurtureGuid, TransactionId = transaction,
        });

    /// Uses a watering can for the stage after the given one.
    public static Task<Response<BuyWaterCanResponse>> TryConsumeWateringCan(string nurtureGuid, int stage) =>
        SendPurchase<BuyWaterCanResponse>("/watering-can/consume", $"water for {nurtureGuid} at {stage}", transaction => new BuyWaterCanRequest
        {
            NurtureGuid = nurtureGuid, TransactionId = transaction,
        });

    /// Sends a purchase with an idempotency key, so that a retry after a lost response doesn't pay twice.
    static async Task<Response<T>> SendPurchase<T>(string route, string what, Func<string, Request> ask)
    {
        string transaction = PurchaseIds.Take(what);
        var answer = await KinloftAPI.Post<T>(BaseRoute + route, ask(transaction));
        if (!PurchaseIds.ReleaseIfAnswered(transaction, answer.Error, isLate: false) && Engine.Get<UserManager>() is { } user)
        {
            user.UnconfirmedPurchases.Add(transaction);
            _ = user.ReconcileWallet();
        }
        return answer;
    }

    public static Task<Response<SproutClaimResponse>> TryClaimSproutToken() => KinloftAPI.Post<SproutClaimResponse>(BaseRoute + "/sprout/claim", null);

    // ---- collections ----

    public static Task<Response<AvailableNurtureCollectionResponse>> FetchAvailableNurtureCollections() =>
        KinloftAPI.Get<AvailableNurtureCollectionResponse>(BaseRoute + "/collection/available");

    public static Task<Response<GrowResponse>> TryOpenSeedFromCollection(int id, bool useSproutBoost, bool useUniqueBoost) =>
        KinloftAPI.Post<GrowResponse>(BaseRoute + "/collection/open", new OpenSeedFromCollectionRequest
        {
            NurtureCollectionId = id, UseSproutBoost = useSproutBoost, UseGuaranteeNewBoost = useUniqueBoost,
        });

    public static Task<Response<NurtureClaimCollectionResponse>> TryClaimCollectionPrize(int collectionId) =>
        KinloftAPI.Post<NurtureClaimCollectionResponse>(BaseRoute + "/collection/claim", new NurtureClaimCollectionRequest { CollectionId = collectionId });

    // ---- seed packs and boxes ----

    public static Task<Response<VerrowInventoryResponse>> FetchNurtureInventory() => KinloftAPI.Get<VerrowInventoryResponse>(BaseRoute + "/inventory");

    public static Task<Response<VerrowInventoryResponse>> FetchSeedPackBoxInventory() =>
        KinloftAPI.Get<VerrowInventoryResponse>(BaseRoute + "/seedpackbox/inventory");

    /// Opens one box. A retry with the same transaction id returns what the first attempt found in it.
    public static Task<Response<OpenSeedPackBoxResponse>> TryOpenSeedPackBox(int seedPackBoxId, string? transaction = null) =>
        KinloftAPI.Post<OpenSeedPackBoxResponse>(
            BaseRoute + "/seedpackbox/open", new OpenSeedPackBoxRequest { SeedPackBoxId = seedPackBoxId, TransactionId = transaction });

    public static Task<Response<GetSeedPackBoxRarityProbabilityResponse>> GetRarityProbabilities(int seedPackBoxId) =>
        KinloftAPI.Get<GetSeedPackBoxRarityProbabilityResponse>(
            BaseRoute + "/seedpackbox/rarity-probabilities", queryParams: KinloftAPI.Query(("seedPackBoxId", seedPackBoxId)));

    public static Task<Response<GetAvailableSeedPackBoxesForExchangeResponse>> GetAvailableSeedPackBoxesForExchange() =>
        KinloftAPI.Get<GetAvailableSeedPackBoxesForExchangeResponse>(BaseRoute + "/seedpackbox/available");

    public static Task<Response<OpenSeedPackBoxResponse>> TryExchangeSeedPack(int nurtureId, int seedPackBoxId) =>
        SendPurchase<OpenSeedPackBoxResponse>("/exchange", $"box {seedPackBoxId} for {nurtureId}", transaction => new NurtureExchangeRequest
        {
            NurtureId = nurtureId, SeedPackBoxId = seedPackBoxId, TransactionId = transaction,
        });

    // ---- for developers ----

    /// The same route in every version.
    public static Task<Response<NurtureStatusResponse>> DebugResetNurtures(List<int> ids) =>
        KinloftAPI.Post<NurtureStatusResponse>("nurture/v1/debug/reset", new NurtureResetRequest { NurtureIds = ids });

    public static Task<Response<ResetNurtureCollectionProgressResponse>> DebugResetCollections(List<int> ids) =>
        KinloftAPI.Post<ResetNurtureCollectionProgressResponse>(
            BaseRoute + "/debug/collection/reset", new NurtureCollectionResetRequest { NurtureCollectionIds = ids });

    public static Task<Response<NurtureStatusResponse>> DebugCompleteCollections(int id) =>
        KinloftAPI.Put<NurtureStatusResponse>(
            BaseRoute + "/debug/collection/auto-complete", new AutoCompleteNurtureCollectionRequest { NurtureCollectionId = id });

    public static Task<Response<VerrowInventoryResponse>> DebugAdjustSeedPackBoxAmount(int id, int quantity) =>
        KinloftAPI.Post<VerrowInventoryResponse>(
            BaseRoute + "/debug/seedpackbox/credit", new CreditSeedPackBoxRequest { SeedPackBoxId = id, Quantity = quantity });

    public static Task<Response<VerrowInventoryResponse>> DebugAdjustNurtureInventory(int nurtureId, int quantity) =>
        KinloftAPI.Post<VerrowInventoryResponse>(BaseRoute + "/debug/credit", new CreditNurtureRequest { NurtureId = nurtureId, Quantity = quantity });

    public static Task<Response<SproutDto>> DebugSetSproutDto(int id) => KinloftAPI.Post<SproutDto>($"{BaseRoute}/debug/sprout/set/{id}", null);
}
