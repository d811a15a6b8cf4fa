using System.Collections.Concurrent;
using Corrowin.ErrorReporter;

namespace Aldervane.RuleEngine;

/// Evaluates the publisher's predicates on this device. A predicate that can't be evaluated counts as false.
public sealed class PredicateService(IBackgroundWork backgroundWork)
{
    readonly ConcurrentDictionary<string, Func<string, object?>> namespaces = [];
    readonly ConcurrentQueue<(string Predicate, Action<EventMetaData> Action)> reactions = [];

    /// Registers the resolver for attributes with this prefix, such as "Device" for "Device:Locale". It returns null for an unknown attribute.
    public void AddNamespaceProcessor(string namespaceKey, Func<string, object?> processor) => namespaces[namespaceKey] = processor;

    /// Runs the action on the main thread after every later event for which the predicate is true.
    public void RunOnMatch(string predicate, Action<EventMetaData> action) => reactions.Enqueue((predicate, action));

    internal void EvalAllPredicates(EventMetaData newEvent)
    {
        foreach (var (predicate, action) in reactions)
            if (Eval(predicate, newEvent)) backgroundWork.ExecuteInMainThread(() => action(newEvent));
    }

    /// Whether the predicate is true; an empty one always is. "Event:" attributes refer to currentEvent.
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
