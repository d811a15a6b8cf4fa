using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// Enters challenges, and fetches and caches their entries: the gardens that players have submitted.
public class ChallengeManager : Component
{
    const int MaxEntriesPerRequest = 100;
    const double SecondsUntilRendered = 1, SecondsBetweenAttempts = 1;

    readonly List<string> queue = [];
    readonly Dictionary<string, EntryResultData> entries = [];

    /// Ids of entries that are queued, or whose request is pending.
    readonly HashSet<string> pending = [];
    readonly Dictionary<string, Action<EntryResultData>> callbacks = [];
    bool fetchPending, openingChallenge;

    public ChallengeRewardsConfigData RewardsConfigData { get; } = new();

    /// The currency for gifts to friends. Set by the gifting feature.
    public IGiftCurrency? Gifts { get; set; }

    public override void OnCreate()
    {
        RewardsConfigData.Update();
        this.Listen(GameEvent.OnGameConfigChanged, RewardsConfigData.Update);
    }

    public override void OnUpdate() => ProcessQueue();

    /// Enters a challenge. A double tap is ignored while that is in progress.
    public async Task TryEnterChallenge(ChallengeData challenge)
    {
        if (openingChallenge) return;
        openingChallenge = true;
        try
        {
            if (Engine.Get<DesignManager>() is { } design) await design.TryEnterChallenge(challenge);
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            throw;
        }
        finally { openingChallenge = false; }
    }

    // ---- entries ----

    /// Gets an entry from the cache or the server. Ids that are asked for in the same frame share one request.
    public async Task<EntryResultData> FetchEntryDetails(string entryId, Action<EntryResultData>? callback = null)
    {
        if (!entries.TryGetValue(entryId, out var entry))
        {
            var arrival = new TaskCompletionSource<EntryResultData>();
            AddToQueue(entryId);
            AddToCallbacks(entryId, arrival.SetResult);
            entry = await arrival.Task;
        }
        callback?.Invoke(entry);
        return entry;
    }

    /// Fetches entries at once, also those in the cache, since the player is waiting to see them. Errors are shown to the player.
    public async Task<List<EntryResultData>> FetchEntryDetails(List<string>? entryIds, Action<List<EntryResultData>>? callback = null)
    {
        List<EntryResultData> found = [];
        if (!entryIds.IsEmpty())
        {
            var response = await ChallengeServices.GetEntryDetails(entryIds);
            if (response.IsSuccess) found = [.. (response.Data?.Entries ?? []).Select(static dto => new EntryResultData().Set(dto))];
            else ErrorUtils.HandleError(response.Error);
            foreach (var entry in found) if (entry.EntryId is { } id) entries[id] = entry;
        }
        callback?.Invoke(found);
        return found;
    }

    public void AddToQueue(string entryId)
    {
        if (pending.Add(entryId)) queue.Add(entryId);
    }

    public void AddToCallbacks(string entryId, Action<EntryResultData> callback) => callbacks[entryId] = callbacks.GetValueOrDefault(entryId) + callback;

    public async void ProcessQueue()
    {
        if (fetchPending || queue.Count == 0) return;
        fetchPending = true;
        var batch = queue.Take(MaxEntriesPerRequest).ToList();
        queue.RemoveRange(0, batch.Count);
        try
        {
            var response = await ChallengeServices.GetEntryDetails(batch);
            if (response.IsSuccess)
            {
                pending.ExceptWith(batch);
                ParseEntries(response.Data);
            }
            else
            {
                Log.LogError("could not find entries");
                queue.AddRange(batch);
                await Wait.RealSeconds(SecondsBetweenAttempts);
            }
        }
        catch (Exception exception)
        {
            pending.ExceptWith(batch);
            Log.LogException(exception);
        }
        finally { fetchPending = false; }
    }

    public void ParseEntries(GetEntriesResponse? response)
    {
        foreach (var dto in response?.Entries ?? []) AddEntry(new EntryResultData().Set(dto));
    }

    public void AddEntry(EntryResultData entry)
    {
        if (entry.EntryId is not { } id) return;
        entries[id] = entry;
        pending.Remove(id);
        if (callbacks.Remove(id, out var callback)) callback(entry);
    }

    /// The best gardens of a challenge. Null when there are too few, or no answer.
    public async Task<List<TopUserEntryDto>?> FetchTopDesigns(int challengeId)
    {
        // Challenges of the tutorial have no ranking. Until their list has loaded, every challenge may be one of them.
        if (NUFManager.Instance?.ChallengeProgression?.IsNUFChallenge(challengeId) != false) return null;
        var answer = await ChallengeServices.GetTopDesigns(challengeId);
        return answer is { IsSuccess: true, Data.Entries: { Count: >= TopDesignsLayout.EntryCount } found } ? found : null;
    }

    // ---- pictures ----

    /// Asks the server to render an entry's picture again, and raises OnRerender, also if the server refuses. Returns null for an invalid id or after an
    /// exception.
    public async Task<Response<RerenderResponse>?> RerenderEntry(string entryId, Action<Response<RerenderResponse>>? callback = null)
    {
        try
        {
            if (await ChallengeServices.RerenderEntry(entryId) is not { } response) return null;
            callback?.Invoke(response);
            if (response.IsSuccess) await Wait.RealSeconds(SecondsUntilRendered);
            else ErrorUtils.HandleError(response.Error);
            if (!this.Exists() || !Engine.IsRunning) return response;
            string? picture = response.Data?.RenderUrl;
            if (response.IsSuccess && !string.IsNullOrEmpty(picture)) entries.GetValueOrDefault(entryId)?.SetImage(picture);
            EventManager.Invoke(GameEvent.OnRerender, picture);
            return response;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }
}
