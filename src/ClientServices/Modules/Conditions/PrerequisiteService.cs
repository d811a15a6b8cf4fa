using System.Collections;
using Kinloft.Common.Prerequisites;
using Stage;

namespace Kinloft.Client.Services;

/// Evaluates whether the player meets prerequisites. Each type has its own handler; a type without one is never met.
public class PrerequisiteService
{
    const float StateTimeoutSeconds = 5;

    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    readonly HashSet<IPrerequisiteChangeNotification> registeredServices = [];
    readonly Dictionary<Type, IPrerequisiteHandler> prerequisiteHandlers = [];
    int registered;

    /// Default of loadState: whether data that is still missing after the timeout is requested.
    public bool LoadTimedOutPrerequisiteState { get; set; } = true;

    public void RegisterForNotification(IPrerequisiteChangeNotification service) => registeredServices.Add(service);
    public void UnregisterForNotification(IPrerequisiteChangeNotification service) => registeredServices.Remove(service);

    public void RaisePrerequisiteChangedEvent<T>() where T : Prerequisite
    {
        foreach (var service in registeredServices.ToArray()) service.RaisePrerequisiteChange<T>();
    }

    public void RegisterPrerequisiteHandler<T>(PrerequisiteHandler<T> handler) where T : Prerequisite => prerequisiteHandlers[typeof(T)] = handler;

    public void RegisterKinloftHandlers()
    {
        if (Interlocked.Exchange(ref registered, 1) == 0) RegisterPrerequisiteHandler(new CommodityOwnedPrerequisiteHandler());
    }

    /// Handler for exactly this type of prerequisite, not for its base types.
    public IPrerequisiteHandler? GetPrerequisiteHandler(Prerequisite prerequisite)
    {
        var type = prerequisite.GetType();
        if (!prerequisiteHandlers.TryGetValue(type, out var handler))
            logger.Warn("Prerequisite of type {0} does not have a registered handler and will always fail evaluation", type.Name);
        return handler;
    }

    /// Whether the prerequisite is met; null while data is missing.
    public bool? TryEvaluatePrerequisite(Prerequisite prerequisite) =>
        prerequisite is UnknownPrerequisite || GetPrerequisiteHandler(prerequisite) is not { } handler ? false
        : handler.IsStateReady ? handler.IsSatisfied(prerequisite)
        : null;

    public bool? TryEvaluatePrerequisites(IEnumerable<Prerequisite> prerequisites) => Verdict.All(prerequisites.Select(TryEvaluatePrerequisite));

    public void EvaluatePrerequisite(Prerequisite prerequisite, Action<bool> callback, bool? loadState = null) =>
        KinloftServices.CoroutineRunner!.Run(EvaluatePrerequisiteCor(prerequisite, callback, loadState));

    public void EvaluatePrerequisites(IEnumerable<Prerequisite> prerequisites, Action<bool> callback, bool? loadState = null) =>
        KinloftServices.CoroutineRunner!.Run(EvaluatePrerequisitesCor(prerequisites, callback, loadState));

    /// Waits for missing data. What is still missing after a timeout is requested, unless loadState is false.
    public IEnumerator EvaluatePrerequisiteCor(Prerequisite prerequisite, Action<bool> callback, bool? loadState = null)
    {
        if (GetPrerequisiteHandler(prerequisite) is not { } handler)
        {
            callback(false);
            yield break;
        }
        if (!handler.IsStateReady) yield return handler.WaitForState(StateTimeoutSeconds);
        if (!handler.IsStateReady)
        {
            Output.Info($"Prerequisite handler timed out waiting for state: {prerequisite.GetType().Name}");
            if (loadState ?? LoadTimedOutPrerequisiteState) yield return handler.TryLoadState();
        }
        callback(handler.IsStateReady && handler.IsSatisfied(prerequisite));
    }

    public IEnumerator EvaluatePrerequisitesCor(IEnumerable<Prerequisite> prerequisites, Action<bool> callback, bool? loadState = null)
    {
        bool isMet = true;
        foreach (var prerequisite in prerequisites)
        {
            yield return EvaluatePrerequisiteCor(prerequisite, verdict => isMet = verdict, loadState);
            if (!isMet) break;
        }
        callback(isMet);
    }
}
