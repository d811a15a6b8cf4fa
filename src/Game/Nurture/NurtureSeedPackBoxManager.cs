using System.Collections;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Opens the boxes of seed packs that the player has got, one after the other, and shows what was in them.
public partial class NurtureSeedPackBoxManager : Component
{
    const int Attempts = 4;

    /// Tutorial flag, set once the first box is open. The tutorial on planting depends on it.
    const string FirstBoxOpenedFlag = SaveKeys.NUFFlags.HasOpenedMyNursery;

    static readonly Backoff pause = new(1, 60);

    /// Cache of the probabilities in percent, by box and rarity. Some depend on the player's plants, so a changed inventory clears it.
    readonly Dictionary<int, Dictionary<int, double>> seedPackBoxRarityProbabilities = [];

    /// Boxes to show after the popup of the current one.
    readonly Queue<NurtureSeedPackBoxPopup.PopupData> boxQueue = [];

    readonly RequestQueue requestQueue = new();

    /// Idempotency keys of boxes whose opening got no response. They may already be missing from the inventory.
    readonly IdempotentRequests<int> idempotentRequests = new();

    /// Whether the server has responded to the last attempt to open a box, even with an error.
    bool isServerReachable;

    Routine? retryRoutine;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, () => _ = TryOpenSeedPackBoxes());
        this.Listen(UIEvent.TrySeedPackBoxDequeue, Dequeue);
        this.Listen(GameEvent.OnInventoryChanged, seedPackBoxRarityProbabilities.Clear);
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    /// False until a new player has opened the first box in the tutorial.
    public static bool CanOpenSeedPackBox() => NUFManager.IsOver || NUFManager.GetFlag(FirstBoxOpenedFlag, false);

    // ---- opening ----

    /// Opens all boxes of the player, and returns whether any seed pack came out. After a lost response, a box is retried in the background.
    public async Task<bool> TryOpenSeedPackBoxes(bool force = false)
    {
        if (!force && !CanOpenSeedPackBox()) return false;
        bool isAnyNew = await OpenWithBlocker();
        if (idempotentRequests.All.Count > 0 && retryRoutine is not { IsRunning: true }) retryRoutine = Run(RetryLostRequests());
        return isAnyNew;
    }

    /// Retries lost requests with a growing delay (backoff). The seed packs are shown once no other popup is open.
    IEnumerator RetryLostRequests()
    {
        for (int tries = 0; idempotentRequests.All.Count > 0; tries++)
        {
            yield return Wait.RealSeconds(pause.After(tries));
            yield return OpenAll(shouldQueue: true);
        }
    }

    async Task<bool> OpenWithBlocker()
    {
        var opening = OpenAll(shouldQueue: false);
        ShowBlocker(opening);
        try { return await opening; }
        catch (Exception exception)
        {
            await HandleFailure(exception);
            return false;
        }
    }

    async Task<bool> OpenAll(bool shouldQueue)
    {
        bool isAnyNew = false;
        foreach (int box in idempotentRequests.All.ToArray()) isAnyNew |= await Open(box, shouldQueue);
        // While the server doesn't respond, the other boxes aren't tried.
        if (idempotentRequests.All.Count > 0 && !isServerReachable) return isAnyNew;
        foreach (var box in GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.SeedPackBox) ?? [])
            for (long i = 0; i < box.c && !idempotentRequests.All.Contains(box.id); i++) isAnyNew |= await Open(box.id, shouldQueue);
        return isAnyNew;
    }

    async Task<bool> Open(int box, bool shouldQueue)
    {
        await NetworkUtils.WaitForInternetConnection();
        if (await TryOpenSeedPackBox(box) is not { Count: > 0 } found) return false;
        // The tutorial on the first box isn't needed once a box has been opened without it.
        if (NUFManager.IsOver && !NUFManager.GetFlag(FirstBoxOpenedFlag, false)) NUFManager.SaveFlag(FirstBoxOpenedFlag, true);
        ShowSeedPackBoxRewardsPopup(found.ConvertAll(static one => one.Id), box, friendId: 0, shouldQueue);
        return true;
    }

    /// Opens boxes that may still be on their way to the inventory, with a few attempts and a growing delay. Gives up early if the server doesn't respond.
    public async Task<bool> TryOpenSeedPackBoxesWithRetry(bool force)
    {
        for (int attempt = 1; attempt <= Attempts; attempt++)
        {
            if ((force || CanOpenSeedPackBox()) && await OpenWithBlocker()) return true;
            if (attempt > 1 && idempotentRequests.All.Count > 0) break;
            await Wait.RealSeconds(attempt);
        }
        return false;
    }

    public async Task<List<NurtureDto>?> TryOpenSeedPackBox(int seedPackBoxId)
    {
        await requestQueue.WaitUntilFree();
        if (!idempotentRequests.All.Contains(seedPackBoxId) && !(GlobalData.UserData?.Inventory?.GetCount(Table.SeedPackBox, seedPackBoxId) > 0))
        {
            Output.Warn($"Seed Pack Box {seedPackBoxId} already claimed");
            return null;
        }
        var opened = await Receive(async () =>
        {
            var answer = await idempotentRequests.Ask(seedPackBoxId, id => NurtureServices.TryOpenSeedPackBox(seedPackBoxId, id));
            isServerReachable = !ErrorUtils.UnreachableErrors.Contains(answer.Error?.ErrorCode ?? 0);
            return answer;
        });
        GlobalData.UserData?.Inventory?.ApplyTransaction(opened?.Inventory, raiseEvent: true, saveFlags: true);
        return opened?.Nurtures;
    }

    /// Probabilities of the rarities in a box, in percent; null after a failure. Errors are only shown to the player if `isTapped`.
    public async Task<Dictionary<int, double>?> GetRarityProbabilities(int seedPackBoxId, bool isTapped = false)
    {
        await requestQueue.WaitUntilFree();
        if (seedPackBoxRarityProbabilities.TryGetValue(seedPackBoxId, out var known)) return known;
        if (await Receive(() => NurtureServices.GetRarityProbabilities(seedPackBoxId), isTapped) is not { RarityProbabilities: { } chances }) return null;
        return seedPackBoxRarityProbabilities[seedPackBoxId] = chances;
    }

    /// Null after a failure, which is logged.
    async Task<T?> Receive<T>(Func<Task<Response<T>>> request, bool isTapped = false) where T : class
    {
        try
        {
            var answer = await requestQueue.Run(request);
            if (ResponseUtils.IsSuccess(this, answer)) return answer.Data;
            if (isTapped && answer.Error is { } error) ErrorUtils.HandleError(error);
            await HandleFailure(new InvalidOperationException(answer.Error?.Message));
        }
        catch (Exception exception)
        {
            await HandleFailure(exception);
        }
        return null;
    }

    static async Task HandleFailure(Exception exception)
    {
        Log.LogException(exception);
        if (Engine.Get<UserManager>() is { } users) await users.SyncUser();
    }

    /// Blocks input until all boxes are open, or until the first one is shown.
    static void ShowBlocker(Task opening) =>
        Engine.Get<PendingBlockManager>()?.BlockWhile(() => !opening.IsCompleted && CanvasManager.Instance?.IsTopPopup<NurtureSeedPackBoxPopup>() != true);

    // ---- showing ----

    /// One popup at a time. A friend's id says who has sent the seed packs; 0 is nobody.
    public void ShowSeedPackBoxRewardsPopup(List<int>? allNewNurtures, int nurtureBoxId, int friendId, bool shouldQueue)
    {
        if (allNewNurtures.IsEmpty() || CanvasManager.Instance is not { } canvas) return;
        var data = new NurtureSeedPackBoxPopup.PopupData
        {
            NurtureIds = allNewNurtures,
            BoxId = nurtureBoxId,
            WasSentByFriend = friendId != 0,
            SenderID = friendId,
        };
        if (ShouldAddToBoxQueue()) boxQueue.Enqueue(data);
        else if (shouldQueue || CanvasManager.Top?.Name is nameof(NurtureProgressPopup))
            canvas.QueuePopup<NurtureSeedPackBoxPopup>(data);
        else canvas.OpenPopup<NurtureSeedPackBoxPopup>(data);
    }

    public static bool ShouldAddToBoxQueue() => CanvasManager.Top?.Name is nameof(NurtureSeedPackBoxPopup) or "OneTreePlantedPurchasePopup";

    public void Dequeue()
    {
        if (IsPlanting) Run(DequeueOncePlanted());
        else if (boxQueue.TryDequeue(out var next)) CanvasManager.Instance?.OpenPopup<NurtureSeedPackBoxPopup>(next);
    }

    /// Race: the popup of a new plant closes all others, up to a frame after the response. The next box opens after that.
    IEnumerator DequeueOncePlanted()
    {
        yield return Wait.While(static () => IsPlanting);
        yield return null;
        Dequeue();
    }

    static bool IsPlanting => Engine.Get<NurtureManager>() is { IsGrowPending: true };
}
