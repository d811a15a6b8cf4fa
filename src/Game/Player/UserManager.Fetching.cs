using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.User;

namespace Hollyrest;

// Single parts of what the game knows of a player, without the rest.
public partial class UserManager
{
    /// All entries of a player fit in.
    const int AllEntries = 10_000;

    /// Null when there was no answer.
    public async Task<InventoryData?> FetchInventory(int id)
    {
        var answer = await UserServices.GetInventory();
        if (!ResponseUtils.Fail(this, answer)) return ParseVerrowInventoryResponseV2(GetUserData(id), answer.Data);
        Log.LogError($"FetchInventoryError: {answer.Error?.ErrorCode} | {answer.Error?.Message}", Log.Channel.Release);
        return null;
    }

    /// It may hold what a level brings before the level's own answer is here. The player gets that once he has read of it.
    static async Task<Response<InventoryResponse>> GetWallet()
    {
        var answer = await UserServices.GetWallet();
        if (Engine.Get<UserLevelManager>() is { IsGranting: true } levels) await Wait.While(() => levels.Exists() && levels.IsGranting);
        return answer;
    }

    /// Of the player himself unless another id is given. Nobody hears of it: whoever asks shows what has changed, in his own time.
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

    /// Nothing of it counts as new.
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

    // ---- the player's own, until there is an answer ----

    public async Task<bool> FetchMyInventory()
    {
        await Insist(async () => await FetchInventory(UserID) is not null, grows: true);
        if (!this.Exists()) return false;
        LocalStorage.Load(UserData.Inventory);
        return true;
    }

    public Task FetchMyWallet() => Insist(async () => (await FetchWallet()).IsSuccess);
    public Task FetchMyTitles() => Insist(async () => (await FetchTitles(UserID)).IsSuccess);

    /// Seed packs and their boxes are owned since the nursery's third version.
    public Task FetchMyNurtures() =>
        GameConstants.Configs.Nurture.NurtureVersion3 ? Insist(async () => (await FetchNurtureInventory(UserID)).IsSuccess, grows: true) : Task.CompletedTask;

    /// <inheritdoc cref="FetchMyNurtures"/>
    public Task FetchMySeedPackBoxes() =>
        GameConstants.Configs.Nurture.NurtureVersion3 ? Insist(async () => (await FetchSeedPackBoxInventory(UserID)).IsSuccess, grows: true) : Task.CompletedTask;

    public Task FetchMyChallenges() => Insist(() => FetchChallenges(UserID, AllEntries));

    /// Asks for as long as the game runs, with pauses that may grow.
    async Task Insist(Func<Task<bool>> fetch, bool grows = false)
    {
        for (double pause = SecondsBetweenAttempts; this.Exists() && !await fetch(); pause += grows ? SecondsBetweenAttempts : 0) await Wait.Seconds(pause);
    }

    // ---- after a failure ----

    /// For whoever has spent or won something and heard nothing of it: what the player owns is what the server says.
    /// Ends with the first attempt, and asks on behind the player's back if need be.
    public Task CatchUp() => this.Ask(HearOfPurchases, TakeWallet);

    /// By their ids, until a purse that was asked for afterwards shows what has come of them.
    public HashSet<string> UnheardPurchases { get; } = [];

    async Task<Response<InventoryResponse>> HearOfPurchases()
    {
        string[] unheard = [.. UnheardPurchases];
        var answer = await GetWallet();
        if (!answer.IsSuccess) return answer;
        UnheardPurchases.ExceptWith(unheard);
        foreach (string purchase in unheard) PurchaseIds.Heard(purchase, null, isLate: true);
        return answer;
    }

    void TakeWallet(Response<InventoryResponse> answer)
    {
        if (!answer.IsSuccess) return;
        var (packed, titles) = (Unpacking.GetPacked(UserData.Inventory), UserData.Inventory?.GetOwned(Table.Title).ToList());
        ParseInventoryResponse(UserData, answer.Data, raiseEvent: true);
        if (titles is not null) UserData.Inventory?.GetOwned(Table.Title).Except(titles).ToList().ForEach(AddUnseenTitle);
        // Nothing of it will fly into the purse.
        EventManager.Invoke(GameEvent.SyncWithInventory);
        _ = Unpack(packed);
    }

    bool hasBegun, isUnpacking;

    /// An earlier answer may have known of something that nobody has shown. Whatever is just being shown to the player comes first.
    /// What there is as the game begins is opened then.
    async Task Unpack(List<LineItem> before)
    {
        await Unpacking.OpenNew(UserData.Inventory, before);
        if (!hasBegun || isUnpacking) return;
        isUnpacking = true;
        try
        {
            await Wait.While(() => this.Exists() && (NurtureGiftingManager.IsBusy || Engine.Get<UserLevelManager>() is { CanLevelUp: true }));
            if (this.Exists()) await Unpacking.OpenLeft(UserData.Inventory);
        }
        finally { isUnpacking = false; }
    }

    /// When the player isn't given what he has tapped, he reads why. The answer may have been lost, or another device of his was faster:
    /// what he owns is looked up.
    public static void HandleRefusal(Error? error)
    {
        if (error is not null) ErrorUtils.HandleError(error);
        _ = Engine.Get<UserManager>()?.CatchUp();
    }

    // ---- what a player has done ----

    /// A page of them, with all that there is to know.
    public static Task<Response<GetEntriesResponse>> FetchEntries(int id, int count, string? lastId = null) =>
        ChallengeServices.GetEntryDetails(id, count, lastId);

    /// Which challenges the player has entered. False when there was no answer.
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

    /// What the player has bought, the last first.
    public static async Task<List<PurchaseTransactionDto>> FetchLedger(int count) =>
        (await UserServices.GetUserPurchaseHistory(count)).Data?.PurchaseTansactions ?? [];
}
