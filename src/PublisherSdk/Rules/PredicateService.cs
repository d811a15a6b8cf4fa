using System.Collections.Concurrent;
using Corrowin.ErrorReporter;

namespace Aldervane.RuleEngine;

/// Says whether the publisher's predicates hold on this device. Where they can't be told, they don't.
public sealed class PredicateService(IBackgroundWork backgroundWork)
{
    readonly ConcurrentDictionary<string, Func<string, object?>> namespaces = [];
    readonly ConcurrentQueue<(string Predicate, Action<EventMetaData> Action)> reactions = [];

    /// Answers for the attributes that begin with this key and a colon; null for those it doesn't know.
    public void AddNamespaceProcessor(string namespaceKey, Func<string, object?> processor) => namespaces[namespaceKey] = processor;

    /// From now on the action runs on the main thread after each event with which the predicate holds.
    public void React(string predicate, Action<EventMetaData> action) => reactions.Enqueue((predicate, action));

    internal void EvalAllPredicates(EventMetaData newEvent)
    {
        foreach (var (predicate, action) in reactions)
            if (Eval(predicate, newEvent)) backgroundWork.ExecuteInMainThread(() => action(newEvent));
    }

    /// An empty predicate always holds. What it says of events is said of this one.
    public bool Eval(string? predicate, EventMetaData? currentEvent = null)
    {
        if (string.IsNullOrWhiteSpace(predicate)) return true;
        try
        {
            object? value = RuleEnginePredicateParser.Evaluate(predicate, attribute => Find(attribute, currentEvent));
            return value as bool? ?? throw new FormatException("it is neither true nor false");
        }
        catch (Exception exception)
        {
            XKWLogger.LogError($"Error while eval predicate: {predicate} with error: {exception.Message}", "RULE-ENGINE");
            ErrorReporterPackage.ErrorReporterApi?.ReportException(exception, "[RULE-ENGINE]", new Dictionary<string, object?> { ["predicate"] = predicate });
            return false;
        }
    }

    object? Find(string attribute, EventMetaData? currentEvent)
    {
        int colon = attribute.IndexOf(':');
        var (space, key) = (attribute[..colon], attribute[(colon + 1)..]);
        object? value = space == "Event" ? currentEvent?.Find(key)
            : namespaces.TryGetValue(space, out var processor) ? processor(key)
            : throw new FormatException($"Invalid namespace processor :{space}");
        return value is int or uint or long or ulong or float or decimal ? Convert.ToDouble(value) : value;
    }
}
