using System.Globalization;
using System.Reflection;

namespace Aldervane.Torvane;

/// Variables that tests have published, by name.
public static class TorvaneVariableRegistry
{
    const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    static readonly Dictionary<string, string> values = [];

    public static void PublishVariableValue(string name, string value) => values[name] = value;
    public static string? GetVariableValue(string name) => values.GetValueOrDefault(name);

    /// Reads a member of the game's code by reflection: `GlobalData.Level`, or `GlobalData.UserData.Inventory.GetCount(1,2)`. The path begins with a class;
    /// members of an instance are read from the component in the scene. Returns an empty string for null.
    public static string ReadMember(string path)
    {
        string[] names = path.Split('.');
        var type = typeof(TorvaneVariableRegistry).Assembly.GetTypes().FirstOrDefault(type => type.Name == names[0])
            ?? throw new ArgumentException($"There is no class {names[0]}");
        object? value = Scene.All<Component>().FirstOrDefault(type.IsInstanceOfType);
        foreach (string name in names.Skip(1))
        {
            value = Read(type, value, name);
            if (value is null) return "";
            type = value.GetType();
        }
        return Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    }

    static object? Read(Type type, object? of, string name)
    {
        string[] call = name.Split('(', ',', ')');
        if (call.Length > 1)
        {
            object[] given =
                [.. call[1..^1].Where(static word => word.Length > 0).Select(static word => (object)int.Parse(word, CultureInfo.InvariantCulture))];
            var method = type.GetMethod(call[0], Any, [.. given.Select(static one => one.GetType())]);
            return (method ?? throw Missing()).Invoke(of, given);
        }
        return type.GetProperty(name, Any) is { } property ? property.GetValue(of) : (type.GetField(name, Any) ?? throw Missing()).GetValue(of);

        ArgumentException Missing() => new($"{type.Name} has no {name}");
    }
}
