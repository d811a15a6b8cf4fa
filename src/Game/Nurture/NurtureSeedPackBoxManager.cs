using System.Collections;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Opens the boxes of seed packs that the player has got, one after the other, and shows what was in them.
public partial class NurtureSeedPackBoxManager : Component
{
    const int Attempts = 4;

    /// The tutorial's flag. Lessons on planting wait for it.
    const string HasOpenedFirst = SaveKeys.NUFFlags.HasOpenedMyNursery;

    static readonly DoublingPause pause = new(1, 60);

    /// In percent by rarity, for each box that was asked for. Some depend on what the player has found.
    readonly Dictionary<int, Dictionary<int, double>> seedPackBoxRarityProbabilities = [];

    /// Wait until the popup before them is closed.
    readonly Queue<NurtureSeedPackBoxPopup.PopupData> boxQueue = [];

    readonly Turns turns = new();

    /// Boxes whose opening got no answer yet. The inventory may know already that they are gone.
    readonly UnheardRequests<int> unheard = new();

    /// The server has said something to the last opening, and be it that it can't open this one.
    bool isReached;

    Routine? openingUnheard;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, () => _ = TryOpenSeedPackBoxes());
        this.Listen(UIEvent.TrySeedPackBoxDequeue, Dequeue);
        this.Listen(GameEvent.OnInventoryChanged, seedPackBoxRarityProbabilities.Clear);
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    /// A new player opens the first box in the nursery.
    public static bool CanOpenSeedPackBox() => NUFManager.IsOver || NUFManager.GetFlag(HasOpenedFirst, false);

    // ---- opening ----

    /// Whether there was anything in them. Boxes that stay closed are tried again the next time, and as soon as there is a line again.
    public async Task<bool> TryOpenSeedPackBoxes(bool force = false)
    {
        if (!force && !CanOpenSeedPackBox()) return false;
        bool isAnyNew = await OpenBeforePlayer();
        if (unheard.All.Count > 0 && openingUnheard is not { IsRunning: true }) openingUnheard = Run(OpenUnheard());
        return isAnyNew;
    }

    /// He goes on meanwhile, and sees what was in them once nothing else is open.
    IEnumerator OpenUnheard()
    {
        for (int tries = 0; unheard.All.Count > 0; tries++)
        {
            yield return Wait.RealSeconds(pause.After(tries));
            yield return OpenAll(shouldQueue: true);
        }
    }

    async Task<bool> OpenBeforePlayer()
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
        foreach (int box in unheard.All.ToArray()) isAnyNew |= await Open(box, shouldQueue);
        // As long as nobody answers, the others stay closed, too.
        if (unheard.All.Count > 0 && !isReached) return isAnyNew;
        foreach (var box in GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.SeedPackBox) ?? [])
            for (long i = 0; i < box.c && !unheard.All.Contains(box.id); i++) isAnyNew |= await Open(box.id, shouldQueue);
        return isAnyNew;
    }

    async Task<bool> Open(int box, bool shouldQueue)
    {
        await NetworkUtils.WaitForInternetConnection();
        if (await TryOpenSeedPackBox(box) is not { Count: > 0 } found) return false;
        // The lesson on the first one has nothing left to open.
        if (NUFManager.IsOver && !NUFManager.GetFlag(HasOpenedFirst, false)) NUFManager.SaveFlag(HasOpenedFirst, true);
        ShowSeedPackBoxRewardsPopup(found.ConvertAll(static one => one.Id), box, friendId: 0, shouldQueue);
        return true;
    }

    /// For a box that is on its way. Each attempt waits a little longer for it, as long as there are answers.
    /// What it couldn't open is left to the caller.
    public async Task<bool> TryOpenSeedPackBoxesWithRetry(bool force)
    {
        for (int attempt = 1; attempt <= Attempts; attempt++)
        {
            if ((force || CanOpenSeedPackBox()) && await OpenBeforePlayer()) return true;
            if (attempt > 1 && unheard.All.Count > 0) break;
            await Wait.RealSeconds(attempt);
        }
        return false;
    }

    public async Task<List<NurtureDto>?> TryOpenSeedPackBox(int seedPackBoxId)
    {
        await turns.UntilFree();
        if (!unheard.All.Contains(seedPackBoxId) && !(GlobalData.UserData?.Inventory?.GetCount(Table.SeedPackBox, seedPackBoxId) > 0))
        {
            Output.Warn($"Seed Pack Box {seedPackBoxId} already claimed");
            return null;
        }
        var opened = await Receive(async () =>
        {
            var answer = await unheard.Ask(seedPackBoxId, id => NurtureServices.TryOpenSeedPackBox(seedPackBoxId, id));
            isReached = !ErrorUtils.NoAnswers.Contains(answer.Error?.ErrorCode ?? 0);
            return answer;
        });
        GlobalData.UserData?.Inventory?.ApplyTransaction(opened?.Inventory, raiseEvent: true, saveFlags: true);
        return opened?.Nurtures;
    }

    /// How likely a seed pack of the box is of each rarity. Whoever has tapped for it reads why there is nothing.
    public async Task<Dictionary<int, double>?> GetRarityProbabilities(int seedPackBoxId, bool isTapped = false)
    {
        await turns.UntilFree();
        if (seedPackBoxRarityProbabilities.TryGetValue(seedPackBoxId, out var known)) return known;
        if (await Receive(() => NurtureServices.GetRarityProbabilities(seedPackBoxId), isTapped) is not { RarityProbabilities: { } chances }) return null;
        return seedPackBoxRarityProbabilities[seedPackBoxId] = chances;
    }

    /// Null after a failure, of which the log knows.
    async Task<T?> Receive<T>(Func<Task<Response<T>>> request, bool isTapped = false) where T : class
    {
        try
        {
            var answer = await turns.Take(request);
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

    /// The player can already look at the first box while the others are opened.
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

    /// The plant puts away all that is open as it comes, a frame after the answer at the latest.
    IEnumerator DequeueOncePlanted()
    {
        yield return Wait.While(static () => IsPlanting);
        yield return null;
        Dequeue();
    }

    static bool IsPlanting => Engine.Get<NurtureManager>() is { IsGrowPending: true };
}
