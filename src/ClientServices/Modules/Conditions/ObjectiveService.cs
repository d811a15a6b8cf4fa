using System.Collections;
using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Evaluates the player's progress with objectives. Some depend on his current state, which their handlers evaluate; others count events, and trackers store
/// their progress.
public class ObjectiveService
{
    const float StateTimeoutSeconds = 5;

    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    readonly HashSet<IObjectiveTracker> trackers = [];
    readonly Dictionary<Type, IObjectiveHandler> objectiveHandlers = [];
    readonly Dictionary<Type, IActiveObjectiveHandler> activeObjectiveHandlers = [];
    int registered;

    public void RegisterObjectiveTracker(IObjectiveTracker tracker) => trackers.Add(tracker);
    public void UnregisterObjectiveTracker(IObjectiveTracker tracker) => trackers.Remove(tracker);

    public void RegisterObjectiveHandler<ObjectiveT>(ObjectiveHandler<ObjectiveT> handler) where ObjectiveT : Objective =>
        objectiveHandlers[typeof(ObjectiveT)] = handler;

    public void RegisterObjectiveHandler<ObjectiveT, EventT>(ActiveObjectiveHandler<ObjectiveT, EventT> handler)
        where ObjectiveT : Objective where EventT : class =>
        activeObjectiveHandlers[typeof(ObjectiveT)] = handler;

    /// Registers the handlers for commodity objectives.
    public void RegisterKinloftHandlers()
    {
        if (Interlocked.Exchange(ref registered, 1) != 0) return;
        RegisterObjectiveHandler(new CommodityObjectiveHandler());
        RegisterObjectiveHandler(new ActiveCommodityObjectiveHandler());
        DomainEvents.RegisterDomainEventHandler(new CommodityObjectiveTracker(this));
    }

    /// Handler for exactly this type of objective, not for its base types.
    public IObjectiveHandler? GetObjectiveHandler(Objective objective) =>
        Find(objectiveHandlers, objective, "Objective of type {0} does not have a registered handler and will always fail evaluation");

    public IActiveObjectiveHandler? GetActiveObjectiveHandler(Objective objective) =>
        Find(activeObjectiveHandlers, objective, "Active objective of type {0} does not have a registered handler and will not be tracked");

    static T? Find<T>(Dictionary<Type, T> handlers, Objective objective, string warning) where T : class
    {
        var type = objective.GetType();
        if (!handlers.TryGetValue(type, out var handler)) logger.Warn(warning, type.Name);
        return handler;
    }

    // ---- events ----

    /// Tells all trackers that the progress of objectives of this type may have changed.
    public void RaiseObjectiveChange<T>() where T : Objective
    {
        foreach (var tracker in trackers.ToArray()) tracker.OnObjectiveChange<T>();
    }

    /// Applies an event to the objectives of one type. Each tracker gets all its updates in a single call.
    public void TrackActiveObjective<ObjectiveT, EventT>(EventT evt) where ObjectiveT : Objective where EventT : class
    {
        foreach (var tracker in trackers.ToArray())
        {
            var updates =
                (from container in tracker.GetContainersWithObjectives<ObjectiveT>() ?? []
                 let state = tracker.GetObjectivesState(container.Key)
                 from objective in container.Objectives
                 where objective.GetType() == typeof(ObjectiveT)
                 let amount = ShouldTrackObjective(objective, evt, state)
                 where amount > 0
                 select new ObjectiveUpdate(container, objective, amount, GetObjectiveStateChanges(objective, evt, state))).ToList();
            if (updates.Count > 0) tracker.TrackObjectiveProgress<ObjectiveT>(updates);
        }
    }

    public int ShouldTrackObjective(Objective objective, object? evt, object? state) =>
        objective is UnknownObjective ? 0 : GetActiveObjectiveHandler(objective)?.ShouldTrack(objective, evt, state) ?? 0;

    public List<ObjectiveStateChange> GetObjectiveStateChanges(Objective objective, object? evt, object? state) =>
        objective is UnknownObjective ? [] : GetActiveObjectiveHandler(objective)?.GetObjectiveStateChanges(objective, evt, state) ?? [];

    // ---- immediate evaluation; null while data is missing ----

    public bool? TryEvaluateObjectiveComplete(Objective objective) => TryEvaluate(objective, static (handler, objective) => handler.IsComplete(objective));

    public int? TryGetObjectiveProgress(Objective objective) => TryEvaluate(objective, static (handler, objective) => handler.GetProgress(objective));

    public bool? TryEvaluateObjectivesComplete(IEnumerable<Objective> objectives) => Verdict.All(objectives.Select(TryEvaluateObjectiveComplete));

    T? TryEvaluate<T>(Objective objective, Func<IObjectiveHandler, Objective, T> evaluate) where T : struct =>
        objective is UnknownObjective || GetObjectiveHandler(objective) is not { } handler ? default(T)
        : handler.IsStateReady ? evaluate(handler, objective)
        : null;

    // ---- evaluation that waits for data; if it doesn't arrive, the result is false or 0 ----

    public void EvaluateObjectiveComplete(Objective objective, Action<bool> callback, bool loadState) =>
        Run(EvaluateObjectiveCompleteCor(objective, callback, loadState));
    public void EvaluateObjectivesComplete(IEnumerable<Objective> objectives, Action<bool> callback) =>
        Run(EvaluateObjectivesCompleteCor(objectives, callback));
    public void GetObjectiveProgress(Objective objective, Action<int> callback, bool loadState) => Run(GetObjectiveProgressCor(objective, callback, loadState));

    /// The callback gets the progress by the ids of the objectives.
    public void GetObjectivesProgress(IEnumerable<Objective> objectives, Action<Dictionary<string, int>> callback, bool loadState) =>
        Run(GetObjectivesProgressCor(objectives, callback, loadState));

    public IEnumerator EvaluateObjectiveCompleteCor(Objective objective, Action<bool> callback, bool loadState) =>
        Evaluate(objective, static (handler, objective) => handler.IsComplete(objective), callback, loadState);

    public IEnumerator GetObjectiveProgressCor(Objective objective, Action<int> callback, bool loadState) =>
        Evaluate(objective, static (handler, objective) => handler.GetProgress(objective), callback, loadState);

    public IEnumerator EvaluateObjectivesCompleteCor(IEnumerable<Objective> objectives, Action<bool> callback)
    {
        bool isComplete = true;
        foreach (var objective in objectives)
        {
            yield return EvaluateObjectiveCompleteCor(objective, verdict => isComplete = verdict, loadState: false);
            if (!isComplete) break;
        }
        callback(isComplete);
    }

    public IEnumerator GetObjectivesProgressCor(IEnumerable<Objective> objectives, Action<Dictionary<string, int>> callback, bool loadState)
    {
        Dictionary<string, int> all = [];
        foreach (var objective in objectives) yield return GetObjectiveProgressCor(objective, progress => all[objective.Id ?? ""] = progress, loadState);
        callback(all);
    }

    IEnumerator Evaluate<T>(Objective objective, Func<IObjectiveHandler, Objective, T> evaluate, Action<T> callback, bool loadState) where T : struct
    {
        var handler = GetObjectiveHandler(objective);
        if (handler is { IsStateReady: false }) yield return handler.WaitForState(StateTimeoutSeconds);
        if (handler is { IsStateReady: false } && loadState) yield return handler.TryLoadState();
        callback(handler is { IsStateReady: true } ? evaluate(handler, objective) : default);
    }

    static void Run(IEnumerator evaluation) => KinloftServices.CoroutineRunner!.Run(evaluation);
}
