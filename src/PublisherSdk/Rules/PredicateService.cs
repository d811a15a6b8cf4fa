using System.Collections.Concurrent;

namespace Aldervane.RuleEngine;

/// Says whether the publisher's predicates hold on this device. Where they can't be told, they don't.
public sealed class PredicateService
{
    readonly ConcurrentDictionary<string, Func<string, object?>> namespaces = [];

    /// Answers for the attributes that begin with this key and a colon; null for those it doesn't know.
    public void AddNamespaceProcessor(string namespaceKey, Func<string, object?> processor) => namespaces[namespaceKey] = processor;

    /// An empty predicate always holds.
    public bool Eval(string? predicate)
    {
        if (string.IsNullOrWhiteSpace(predicate)) return true;
        try { return RuleEnginePredicateParser.Evaluate(predicate, Find) as bool? ?? throw new FormatException("it is neither true nor false"); }
        catch (Exception exception)
        {
            XKWLogger.LogError($"Error while eval predicate: {predicate} with error: {exception.Message}");
            return false;
        }
    }

    object? Find(string attribute)
    {
        int colon = attribute.IndexOf(':');
        if (!namespaces.TryGetValue(attribute[..colon], out var processor)) throw new FormatException($"Invalid namespace processor :{attribute[..colon]}");
        object? value = processor(attribute[(colon + 1)..]);
        return value is int or uint or long or ulong or float or decimal ? Convert.ToDouble(value) : value;
    }
}
