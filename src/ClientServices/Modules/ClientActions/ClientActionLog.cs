using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Tells the server what the player has done on the device, once and in order, whenever there is a connection.
public sealed class ClientActionLog : IClientActionLog
{
    const float AutoFlushPeriodSeconds = 1;

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ClientActionLog));

    readonly double sessionStart = Loop.UnscaledNow;

    ClientActionJournal? journal;
    long previousTimestamp;

    /// <param name="recordAfterActionSuccess">Leaves out what the device itself couldn't do.</param>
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

    /// Gets the actions in the server's place.
    public static Action<ClientActionsRequest, Action<Response<ClientActionsResponse>>>? RecordClientActionsServerInterceptor { get; set; }

    public bool HasPendingClientActionsToSend => journal?.HasActions == true;

    public int NumberOfSuccessfullySentActions => journal?.SentCount ?? 0;

    /// Gives the action its time. No two have the same, wherever the clock goes.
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

    /// Keeps a copy: what becomes of the action afterwards is the caller's business.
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

    /// For what must not happen before the server knows everything. When that takes too long, the game goes on as if there were no connection, until it does.
    /// Who has to sign in first needs the connection for that.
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

    /// In the name of whoever did it, even if somebody else has logged in since.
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
        journal.Resumed += latest => previousTimestamp = Math.Max(previousTimestamp, latest);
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
