using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Opens the boxes of seed packs that the player has got, one after the other, and shows what was in them.
public partial class NurtureSeedPackBoxManager : Component
{
    const int Attempts = 4;

    /// In percent by rarity, for each box that was asked for. Some depend on what the player has found.
    readonly Dictionary<int, Dictionary<int, double>> seedPackBoxRarityProbabilities = [];

    /// Wait until the popup before them is closed.
    readonly Queue<NurtureSeedPackBoxPopup.PopupData> boxQueue = [];

    readonly Turns turns = new();

    /// The last one.
    bool isUnanswered;

    DateTime dayOfLeftovers;

    /// Today the game has opened with what was left over from last time.
    public bool HasBegunWithBox => dayOfLeftovers == Today;

    static DateTime Today => Time.ToDateTime(Time.Now).Date;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, async () => { if (await TryOpenSeedPackBoxes()) dayOfLeftovers = Today; });
        this.Listen(UIEvent.TrySeedPackBoxDequeue, Dequeue);
        this.Listen(GameEvent.OnInventoryChanged, seedPackBoxRarityProbabilities.Clear);
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    /// A new player opens the first box in the nursery.
    public static bool CanOpenSeedPackBox() => NUFManager.NUFComplete || NUFManager.GetFlag("hasOpenedMyNursery", false);

    // ---- opening ----

    /// Whether there was anything in them. Boxes that stay closed are tried again the next time.
    public async Task<bool> TryOpenSeedPackBoxes(bool force = false)
    {
        if (!force && !CanOpenSeedPackBox()) return false;
        var opening = OpenAll();
        ShowBlocker(opening);
        try { return await opening; }
        catch (Exception exception)
        {
            await HandleFailure(exception);
            return false;
        }
    }

    async Task<bool> OpenAll()
    {
        bool isAnyNew = false;
        foreach (var box in GlobalData.UserData?.Inventory?.GetOwnedLineItems(Table.SeedPackBox) ?? [])
            for (long i = 0; i < box.c; i++)
            {
                await NetworkUtils.WaitForInternetConnection();
                if (await TryOpenSeedPackBox(box.id) is not { Count: > 0 } found) continue;
                isAnyNew = true;
                ShowSeedPackBoxRewardsPopup(found.ConvertAll(static one => one.Id), box.id, friendId: 0, shouldQueue: false);
            }
        return isAnyNew;
    }

    /// For a box that is on its way. Each attempt waits a little longer for it, as long as there are answers.
    public async Task<bool> TryOpenSeedPackBoxesWithRetry(bool force)
    {
        for (int attempt = 1; attempt <= Attempts; attempt++)
        {
            if (await TryOpenSeedPackBoxes(force)) return true;
            if (attempt > 1 && isUnanswered) break;
            await Wait.RealSeconds(attempt);
        }
        return false;
    }

    public async Task<List<NurtureDto>?> TryOpenSeedPackBox(int seedPackBoxId)
    {
        await turns.UntilFree();
        if (!(GlobalData.UserData?.Inventory?.GetCount(Table.SeedPackBox, seedPackBoxId) > 0))
        {
            Output.Warn($"Seed Pack Box {seedPackBoxId} already claimed");
            return null;
        }
        var opened = await Receive(() => NurtureServices.TryOpenSeedPackBox(seedPackBoxId));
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
            isUnanswered = !Questions.IsAnswer(answer);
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
        else if (shouldQueue || CanvasManager.Top?.Name is nameof(NurtureProgressPopup) or nameof(LevelUpPopup))
            canvas.QueuePopup<NurtureSeedPackBoxPopup>(data);
        else canvas.OpenPopup<NurtureSeedPackBoxPopup>(data);
    }

    public static bool ShouldAddToBoxQueue() => CanvasManager.Top?.Name is nameof(NurtureSeedPackBoxPopup) or "OneTreePlantedPurchasePopup";

    public void Dequeue()
    {
        if (boxQueue.TryDequeue(out var next)) CanvasManager.Instance?.OpenPopup<NurtureSeedPackBoxPopup>(next);
    }
}
