using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.User;

namespace Hollyrest;

// Requests for single parts of a player's data.
public partial class UserManager
{
    /// Page size that is large enough for all entries of a player.
    const int MaxEntries = 10_000;

    /// Null when there was no answer.
    public async Task<InventoryData?> FetchInventory(int id)
    {
        var answer = await UserServices.GetInventory();
        if (!ResponseUtils.Fail(this, answer)) return ParseVerrowInventoryResponseV2(GetUserData(id), answer.Data);
        Log.LogError($"FetchInventoryError: {answer.Error?.ErrorCode} | {answer.Error?.Message}", Log.Channel.Release);
        return null;
    }

    /// Race condition: while a level is being claimed, the wallet may contain its rewards already. The response waits for the claim, because these rewards only
    /// show once the level is announced.
    static async Task<Response<InventoryResponse>> GetWallet()
    {
        var answer = await UserServices.GetWallet();
        if (Engine.Get<UserLevelManager>() is { IsGranting: true } levels) await Wait.While(() => levels.Exists() && levels.IsGranting);
        return answer;
    }

    /// Fetches the player's own wallet. No event is raised, because the caller shows the changes itself.
    public async Task<Response<InventoryResponse>> FetchWallet(int id = 0)
    {
        var answer = await GetWallet();
        try { if (this.Exists()) ParseInventoryResponse(GetUserData(id == 0 ? UserID : id), answer.Data); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return Errors.General.SerializationError;
        }
        return answer;
    }

    /// Fetches the player's titles without marking any as new.
    public async Task<Response<VerrowInventoryResponse>> FetchTitles(int id)
    {
        var answer = await UserServices.GetTitles();
        if (!ResponseUtils.Fail(this, answer)) ParseVerrowInventoryResponse(GetUserData(id), answer.Data);
        return answer;
    }

    public Task<Response<VerrowInventoryResponse>> FetchNurtureInventory(int id) => Fetch(id, NurtureServices.FetchNurtureInventory());
    public Task<Response<VerrowInventoryResponse>> FetchSeedPackBoxInventory(int id) => Fetch(id, NurtureServices.FetchSeedPackBoxInventory());

    async Task<Response<VerrowInventoryResponse>> Fetch(int id, Task<Response<VerrowInventoryResponse>> call)
    {
        var answer = await call;
        if (!ResponseUtils.Fail(this, answer)) (GetUserData(id).Inventory ??= new()).ApplyTransaction(answer.Data, raiseEvent: true, saveFlags: true);
        return answer;
    }

    // ---- the player's own data, with retries ----

    public async Task<bool> FetchMyInventory()
    {
        await RetryUntilSuccess(async () => await FetchInventory(UserID) is not null, grows: true);
        if (!this.Exists()) return false;
        LocalStorage.Load(UserData.Inventory);
        return true;
    }

    public Task FetchMyWallet() => RetryUntilSuccess(async () => (await FetchWallet()).IsSuccess);
    public Task FetchMyTitles() => RetryUntilSuccess(async () => (await FetchTitles(UserID)).IsSuccess);

    /// Only the third version of the nursery has an inventory of seed packs and boxes.
    public Task FetchMyNurtures() =>
        GameConstants.Configs.Nurture.NurtureVersion3
            ? RetryUntilSuccess(async () => (await FetchNurtureInventory(UserID)).IsSuccess, grows: true)
            : Task.CompletedTask;

    /// <inheritdoc cref="FetchMyNurtures"/>
    public Task FetchMySeedPackBoxes() =>
        GameConstants.Configs.Nurture.NurtureVersion3
            ? RetryUntilSuccess(async () => (await FetchSeedPackBoxInventory(UserID)).IsSuccess, grows: true)
            : Task.CompletedTask;

    public Task FetchMyChallenges() => RetryUntilSuccess(() => FetchChallenges(UserID, MaxEntries));

    /// Retries until the request succeeds or this manager is destroyed. With grows, each pause is longer than the last.
    async Task RetryUntilSuccess(Func<Task<bool>> fetch, bool grows = false)
    {
        for (double pause = SecondsBetweenAttempts; this.Exists() && !await fetch(); pause += grows ? SecondsBetweenAttempts : 0) await Wait.Seconds(pause);
    }

    // ---- after a failure ----

    /// Fetches the wallet when the client's copy may be out of date, as after a purchase whose response was lost. Ends after the first attempt; retries go on
    /// in the background.
    public Task ReconcileWallet() => this.Ask(ConfirmPurchases, ApplyWallet);

    /// Ids of purchases whose response was lost, until a later response with the wallet shows their result.
    public HashSet<string> UnconfirmedPurchases { get; } = [];

    async Task<Response<InventoryResponse>> ConfirmPurchases()
    {
        string[] unconfirmed = [.. UnconfirmedPurchases];
        var answer = await GetWallet();
        if (!answer.IsSuccess) return answer;
        UnconfirmedPurchases.ExceptWith(unconfirmed);
        foreach (string purchase in unconfirmed) PurchaseIds.ReleaseIfAnswered(purchase, null, isLate: true);
        return answer;
    }

    void ApplyWallet(Response<InventoryResponse> answer)
    {
        if (!answer.IsSuccess) return;
        var (packed, titles) = (RewardOpener.GetUnopened(UserData.Inventory), UserData.Inventory?.GetOwned(Table.Title).ToList());
        ParseInventoryResponse(UserData, answer.Data, raiseEvent: true);
        if (titles is not null) UserData.Inventory?.GetOwned(Table.Title).Except(titles).ToList().ForEach(AddUnseenTitle);
        // No animation will add the new amounts to the displayed balance, so it is updated at once.
        EventManager.Invoke(GameEvent.SyncWithInventory);
        _ = OpenNewRewards(packed);
    }

    bool isGameLoaded, isOpeningRewards;

    /// Opens the boxes received since an earlier state and, when nothing else is shown, any that earlier responses have left. The latter are skipped until the
    /// game has loaded, since they are opened then.
    async Task OpenNewRewards(List<LineItem> before)
    {
        await RewardOpener.OpenNew(UserData.Inventory, before);
        if (!isGameLoaded || isOpeningRewards) return;
        isOpeningRewards = true;
        try
        {
            await Wait.While(() => this.Exists() && (NurtureGiftingManager.IsPlayerBusy || Engine.Get<UserLevelManager>() is { CanLevelUp: true }));
            if (this.Exists()) await RewardOpener.OpenRemaining(UserData.Inventory);
        }
        finally { isOpeningRewards = false; }
    }

    /// Shows the error when a claim is refused. The wallet is fetched again, since the response may have been lost or another device may have claimed the
    /// reward.
    public static void HandleRefusal(Error? error)
    {
        if (error is not null) ErrorUtils.HandleError(error);
        _ = Engine.Get<UserManager>()?.ReconcileWallet();
    }

    // ---- what a player has done ----

    public static Task<Response<GetEntriesResponse>> FetchEntries(int id, int count, string? lastId = null) =>
        ChallengeServices.GetEntryDetails(id, count, lastId);

    /// Fetches the ids of a player's challenge entries. Returns false if the request failed.
    public async Task<bool> FetchChallenges(int id, int count, string? lastId = null)
    {
        var answer = await ChallengeServices.GetEntries(id, count, lastId);
        if (!ResponseUtils.IsSuccess(this, answer)) return false;
        var user = GetUserData(id);
        var known = user.ChallengeEntries ?? [];
        var entries = ParseChallengeResponse(user, answer.Data);
        if (id == UserID) EventManager.Invoke(GameEvent.OnEntriesUpdated, entries.Keys.Except(known.Keys).ToList());
        return true;
    }

    /// Fetches the player's purchases, the latest first.
    public static async Task<List<PurchaseTransactionDto>> FetchLedger(int count) =>
        (await UserServices.GetUserPurchaseHistory(count)).Data?.PurchaseTansactions ?? [];
}
