using System.Globalization;
using System.Numerics;
using Kinloft.Client.Config;

namespace Hollyrest;

/// Base of conditions that compare a value of the game with one from the flow's file.
public abstract class NUFComparatorConditional : NUFCondition
{
    string operation = "=";
    object? value;

    /// Type of the compared values: int, float, bool or string.
    protected string ValueType { get; private set; } = "bool";

    protected string Key { get; private set; } = "";

    /// Name of a server setting. OverrideFromConfig replaces the value from the file with it, if the server has it.
    protected string ConfigKey { get; private set; } = "";

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        (ConfigKey, Key) = (Text("configKey", ""), Text("key", ""));
        (operation, ValueType) = (Text("operation", "="), Text("valuetype", "bool"));
        if (!jsonData.TryGetValue("value", out object? written)) return;
        string? text = written as string;
        value = ValueType switch
        {
            "int" => Parse<int>(text),
            "float" => Parse<float>(text),
            "bool" => Parse<bool>(text),
            "string" => text,
            _ => null,
        };

        // A value that isn't a string counts as an empty one.
        string Text(string key, string fallback) => jsonData.TryGetValue(key, out object? found) ? found as string ?? "" : fallback;
    }

    T Parse<T>(string? text) where T : struct, IParsable<T>
    {
        if (T.TryParse(text, CultureInfo.InvariantCulture, out T parsed)) return parsed;
        NUFFlow.LogError($"Failed to parse {ValueType} from: {text}");
        return default;
    }

    protected void OverrideFromConfig()
    {
        if (ConfigKey.Length > 0 && int.TryParse(ConfigService.GetConfigValue(ConfigKey), CultureInfo.InvariantCulture, out int set)) value = set;
    }

    protected bool TestIntValue(int testInt) => Compare(testInt);
    protected bool TestFloatValue(float testFloat) => Compare(testFloat);
    protected bool TestBoolValue(bool testBool) => value is bool expected ? testBool == expected : DoesNotMatch(testBool);
    protected bool TestStringValue(string? testString) => value is string expected ? testString == expected : DoesNotMatch(testString);

    bool Compare<T>(T game) where T : IComparisonOperators<T, T, bool>
    {
        if (value is not T expected) return DoesNotMatch(game);
        switch (operation)
        {
            case ">=": return game >= expected;
            case "<=": return game <= expected;
            case ">": return game > expected;
            case "<": return game < expected;
            case "=" or "==": return game == expected;
            case "!=" or "<>" or "/=": return game != expected;
        }
        NUFFlow.LogError($"Unrecognized Operation: {operation}");
        return false;
    }

    bool DoesNotMatch(object? game)
    {
        NUFFlow.LogError($"{Name} can't compare {game ?? "nothing"} with {value ?? "nothing"}: its valuetype is {ValueType}.");
        return false;
    }
}
