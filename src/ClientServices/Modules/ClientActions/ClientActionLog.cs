using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Sends the actions that the player has carried out on the device to the server, once and in order, as soon as there is a connection.
public sealed class ClientActionLog : IClientActionLog
{
    const float AutoFlushPeriodSeconds = 1;

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ClientActionLog));

    readonly double sessionStart = Loop.UnscaledNow;

    ClientActionJournal? journal;
    long previousTimestamp;

    /// <param name="recordAfterActionSuccess">Whether only actions are recorded that succeeded on the device.</param>
    public ClientActionLog(Component runner, bool recordAfterActionSuccess)
    {
        ClientActionManager.OnActionBeginExecuting = recordAfterActionSuccess ? HandleClientActionExecuting : HandleClientActionExecutingAndRecord;
        ClientActionManager.OnActionSucceeded = recordAfterActionSuccess ? Record : null;
        DomainEvents.RegisterDomainEventHandler<KinloftServicesInitializedEvent>(_ => Open());
        DomainEvents.RegisterDomainEventHandler<UserLoggedInEvent>(_ => Open());
        DomainEvents.RegisterDomainEventHandler<UserLoggedOutEvent>(_ => Close());
        DomainEvents.RegisterDomainEventHandler<ShutDownEvent>(_ => ClientActionManager.OnActionBeginExecuting = ClientActionManager.OnActionSucceeded = null);
        runner.Run(FlushRegularly());
    }

    /// Callback that receives the actions in place of the server.
    public static Action<ClientActionsRequest, Action<Response<ClientActionsResponse>>>? RecordClientActionsServerInterceptor { get; set; }

    public bool HasPendingClientActionsToSend => journal?.HasActions == true;

    public int NumberOfSuccessfullySentActions => journal?.SentCount ?? 0;

    /// Sets the action's timestamp. Timestamps always increase, even if the clock is set back.
    public void HandleClientActionExecuting(ClientAction action)
    {
        action.SecondsSinceSessionStart = (float)(Loop.UnscaledNow - sessionStart);
        var now = CommonServiceFactory.GetServiceIfExists<IClock>()?.Now ?? Loop.UtcNow;
        previousTimestamp = action.Timestamp = Math.Max(now.Ticks, previousTimestamp + 1);
        logger.Trace("ClientActionLog: Recording client action {0}", action);
    }

    public void HandleClientActionExecutingAndRecord(ClientAction action)
    {
        HandleClientActionExecuting(action);
        Record(action);
    }

    /// Records a copy of the action, because the caller may change it afterwards.
    public void Record(ClientAction action)
    {
        Open();
        if (journal is null)
        {
            logger.Error($"ClientActionLog: Nobody is logged in who could have done this: {action}");
            return;
        }
        var serializer = CommonServiceFactory.GetService<ISerializer>();
        journal.Record(serializer.Deserialize<ClientAction>(serializer.Serialize(action))!);
    }

    public void FlushActions() => journal?.Flush();

    public void ClearPendingClientActions(bool purgeStorage) => journal?.Clear(purgeStorage);

    /// Calls onComplete when all actions are sent, or after the timeout. In the latter case the game is forced offline until they are, so that no other request
    /// reaches the server first; but not if the player has to sign in again, which needs a connection.
    public IEnumerator DrainPendingClientActions(float timeout, Action? onComplete)
    {
        FlushActions();
        yield return new WaitUntilWithTimeout(() => !HasPendingClientActionsToSend, timeout);
        if (!IsHeldUp())
        {
            if (!HasPendingClientActionsToSend) logger.Trace("ClientActionLog: Flushed pending client actions");
            onComplete?.Invoke();
            yield break;
        }

        logger.Warn("ClientActionLog: Unable to flush client actions, so forcing offline until they're flushed...");
        NetworkService.ForceOffline = true;
        try
        {
            onComplete?.Invoke();
            yield return Wait.While(IsHeldUp);
        }
        finally
        {
            NetworkService.ForceOffline = false;
        }
        logger.Info("ClientActionLog: Flushed client actions, going back online...");

        bool IsHeldUp() => journal is { HasActions: true, CanSend: true };
    }

    /// Sends the actions with the session token of the player who carried them out, even if another player has logged in since.
    internal static void Send(ClientActionsRequest request, string sessionToken, Action<Response<ClientActionsResponse>> callback)
    {
        if (RecordClientActionsServerInterceptor is { } interceptor)
        {
            interceptor(request, callback);
            return;
        }
        var call = CommonServiceFactory.GetService<NetworkRequestFactory>().RecordClientActions(request, callback, NetworkRequestPriority.Alone);
        (call.Headers ??= [])[NetworkService.SessionTokenHeaderKey] = sessionToken;
        NetworkService.QueueNetworkRequest(call);
    }

    void Open()
    {
        if (UserService.Instance.User is not { } player || journal is not null) return;
        journal = new(player);
        journal.ActionsLoaded += latest => previousTimestamp = Math.Max(previousTimestamp, latest);
    }

    void Close()
    {
        journal?.Close();
        journal = null;
    }

    IEnumerator FlushRegularly()
    {
        while (true)
        {
            yield return Wait.RealSeconds(AutoFlushPeriodSeconds);
            FlushActions();
        }
    }
}
