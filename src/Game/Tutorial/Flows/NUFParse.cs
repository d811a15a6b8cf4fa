using System.Globalization;

namespace Hollyrest;

/// Creates the parts of a flow from its file. Invalid parts are logged and left out.
public static class NUFParse
{
    public static NUFTrigger? ParseTrigger(object? o, bool isEarlyExitTrigger)
    {
        if (o is not Dictionary<string, object?> triggerData)
        {
            NUFFlow.LogError("DeserializeTrigger: triggerData was null!");
            return null;
        }
        return Make<NUFTrigger>(triggerData, "NUFTrigger", trigger =>
        {
            trigger.IsEarlyExitTrigger = isEarlyExitTrigger;
            trigger.LoadData(triggerData);
        });
    }

    public static NUFCondition? ParseCondition(object? o)
    {
        if (o is Dictionary<string, object?> conditionData)
            return Make<NUFCondition>(conditionData, "NUFCondition", condition => condition.LoadData(conditionData));
        NUFFlow.LogError("DeserializeCondition: conditionData was null!");
        return null;
    }

    public static NUFContent? ParseContent(object? o)
    {
        if (o is Dictionary<string, object?> contentData) return Make<NUFContent>(contentData, "NUFContent", content => content.LoadData(contentData));
        NUFFlow.LogError("DeserializeContent: contentData was null!");
        return null;
    }

    public static NUFStep? ParseStep(object? o)
    {
        if (o is Dictionary<string, object?> stepData) return new NUFStep().LoadData(stepData);
        NUFFlow.LogError("NUFStep.LoadData failed stepData was null!");
        return null;
    }

    static T? Make<T>(Dictionary<string, object?> data, string kind, Action<T> load) where T : class
    {
        if (data.GetString("type", null) is not { } type) return null;
        if (!Kinds<T>.ByName.TryGetValue(type, out var found))
        {
            NUFFlow.LogError($"Could not find {kind}:{type}");
            return null;
        }
        try
        {
            var made = (T)Activator.CreateInstance(found)!;
            load(made);
            return made;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    /// Parses the entries of a list, and leaves out invalid ones.
    internal static List<T> ParseList<T>(this Dictionary<string, object?> data, string key, Func<object?, T?> parse) where T : class =>
        [.. data.GetList(key).Select(parse).OfType<T>()];

    /// Parses a value that is written as a string. Numbers and booleans of the JSON file count as missing.
    internal static T GetParsed<T>(this Dictionary<string, object?> data, string key, T fallback) where T : IParsable<T> =>
        T.TryParse(data.GetString(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    static readonly Type[] codeOnlyTypes = [typeof(NUFActivateSpawnerTracker), typeof(NUFConditional_CurrentScreen)];

    /// Finds types by the class names in flow files. Types that only code can create are left out.
    static class Kinds<T>
    {
        public static readonly Dictionary<string, Type> ByName = typeof(T).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && !codeOnlyTypes.Contains(type))
            .ToDictionary(static type => type.Name);
    }
}
