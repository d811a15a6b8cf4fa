using Stage;

namespace Kinloft.Client.Services;

/// Queue of a player's actions that the server hasn't processed yet, in order. Each stays on disk until the server has acknowledged or rejected it.
sealed class ClientActionJournal
{
    const int ActionBatchLimit = 20;

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ClientActionLog));
    static readonly Backoff pause = new(1, 60);

    readonly DeviceUserDto player;
    readonly ClientActionLogStorage storage;
    readonly List<ClientAction> unsent = [];

    bool isSending, isClosed;
    int batchLimit = ActionBatchLimit, failures;
    double nextAttempt;
    string? refusedToken;

    public ClientActionJournal(DeviceUserDto player)
    {
        this.player = player;
        storage = new(player.Id);
        List<ClientAction> stored = [];
        CommonServiceFactory.GetService<BackgroundWork>().ScheduleBackgroundWork(() => stored = Load(), () => Resume(stored));
    }

    public bool IsLoaded { get; private set; }

    /// Current session token of the player, which may change when he signs in again. Null for a new guest until the server's first response.
    static string? Token => UserService.Instance.User?.SecretKey is { Length: > 0 } token ? token : null;

    /// False while there is no session token, or the server has rejected it.
    public bool CanSend => Token is { } token && token != refusedToken;

    /// Whether actions are waiting. True until the stored ones are loaded, because there may be some.
    public bool HasActions => !IsLoaded || unsent.Count > 0;

    public int SentCount { get; private set; }

    /// Raised after the stored actions are loaded, with the timestamp of the latest one, or 0.
    public event Action<long>? ActionsLoaded;

    List<ClientAction> Load()
    {
        if (player.Id != 0) storage.MoveActionsFrom(new(0));
        return storage.Load();
    }

    /// Race condition: an action that was recorded while loading may already be among the stored ones, and is only added once.
    void Resume(List<ClientAction> stored)
    {
        logger.Trace("ClientActionLog: Loaded {0} pending client actions from disk while resuming service", stored.Count);
        unsent.InsertRange(0, stored.ExceptBy(unsent.Select(action => action.Id), action => action.Id));
        IsLoaded = true;
        ActionsLoaded?.Invoke(stored.LastOrDefault()?.Timestamp ?? 0);
        Flush();
    }

    public void Record(ClientAction action)
    {
        storage.Persist(action);
        unsent.Add(action);
        Flush();
    }

    /// Stops sending after a logout. The remaining actions wait on disk for the player's next login; those of a guest without an account are deleted.
    public void Close()
    {
        isClosed = true;
        if (storage.PlayerId != 0) return;
        if (player.Id != 0) new ClientActionLogStorage(player.Id).MoveActionsFrom(storage);
        else storage.Purge();
    }

    public void Clear(bool purgeStorage)
    {
        unsent.Clear();
        if (purgeStorage) storage.Purge();
    }

    public void Flush()
    {
        if (isClosed || isSending || !IsLoaded || unsent.Count == 0 || Loop.UnscaledNow < nextAttempt || Token is not { } token) return;

        isSending = true;
        List<ClientAction> sent = [.. unsent.Take(batchLimit)];
        if (logger.IsEnabled(LogLevel.Trace))
        {
            string actions = string.Concat(sent.Select(static (action, index) => $"\t{index}: {action}\n"));
            logger.Trace($"ClientActionLog: Sending {sent.Count} ClientActions to server:\n{actions}");
        }
        ClientActionLog.Send(new() { ClientActions = sent }, token, response =>
        {
            if (UserService.IsSessionLost(response.Error)) refusedToken = token;
            HandleResponse(sent, response);
        });
    }

    void HandleResponse(List<ClientAction> sent, Response<ClientActionsResponse> response)
    {
        isSending = false;
        var answer = response.Data;
        var processed = sent.FindAll(action => answer?.Processed?.Contains(action.Id!) == true);
        var failed = FindFailed(sent, response);
        logger.Trace("ClientActionLog: Server processed {0} actions and did not process {1} actions and failed to process {2} actions",
            processed.Count, answer?.Unprocessed?.Count ?? 0, failed.Count);

        SentCount += processed.Count;
        Forget(processed, "acknowledged");
        Forget([.. failed.Select(failure => failure.ClientAction)], "failed");
        if (failed.Count > 0) DomainEvents.Raise(new FailedClientActionsDomainEvent(answer?.RetryAfter is not null, failed));
        if (response.Error is { } error && !error.IsNetworkError()) logger.Error("ClientActionLog: Server error flushing ClientActions: {0}", error);

        bool isOneToBlame = IsRefused(response);
        batchLimit = isOneToBlame ? 1 : ActionBatchLimit;
        ScheduleNextAttempt(answer?.RetryAfter, hasMovedOn: processed.Count + failed.Count > 0 || isOneToBlame);
        Flush();
    }

    /// Finds the actions that the server couldn't process. After it has refused a whole batch, actions are sent one by one to find the invalid one.
    static List<FailedClientActionsDomainEvent.FailedClientAction> FindFailed(List<ClientAction> sent, Response<ClientActionsResponse> response)
    {
        bool isAloneAndRefused = sent.Count == 1 && IsRefused(response);
        List<FailedClientActionsDomainEvent.FailedClientAction> failed = [];
        foreach (var action in sent)
        {
            var details = response.Data?.FailedDetails?.Find(one => one.Id == action.Id);
            if (details is null && response.Data?.Failed?.Contains(action.Id!) != true && !isAloneAndRefused) continue;
            logger.Error($"Server failed to process client action: {details?.ToString() ?? $"{action} {response.Error}"}");
            failed.Add(new(action.Id, details?.ErrorCode ?? response.Error?.ErrorCode ?? 0, details?.Message ?? response.Error?.Message, action));
        }
        return failed;
    }

    static bool IsRefused(Response response) => response.Error?.ErrorCode == Errors.General.ParameterValidationFailed.ErrorCode;

    void Forget(List<ClientAction> settled, string fate)
    {
        if (settled.Count == 0) return;
        logger.Trace($"ClientActionLog: Deleting {settled.Count} {fate} ClientActions: {string.Join(", ", settled.Select(static action => action.Id))}");
        unsent.RemoveAll(settled.Contains);
        settled.ForEach(action => storage.Delete(action.Id));
    }

    /// Schedules the next attempt, with exponential backoff while the server makes no progress.
    void ScheduleNextAttempt(TimeSpan? retryAfter, bool hasMovedOn)
    {
        if (retryAfter is not null) logger.Info("ClientActionLog: Server has asked for retry later on /clientactions");
        nextAttempt = Loop.UnscaledNow + (retryAfter?.TotalSeconds ?? (hasMovedOn ? 0 : pause.After(failures)));
        failures = hasMovedOn ? 0 : failures + 1;
    }
}
