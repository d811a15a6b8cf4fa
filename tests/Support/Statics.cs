using System.Reflection;

/// Settings that the code keeps in static properties: a test may change any, and the next finds them as they were.
static class Statics
{
    static readonly string[] assemblies = ["Stage", "SharedModel", "ClientServices", "PublisherSdk", "Game", "Backend"];

    static readonly (PropertyInfo Property, object? Value)[] before = [.. AppDomain.CurrentDomain.GetAssemblies()
        .Concat(assemblies.Where(static name => File.Exists(Path.Combine(AppContext.BaseDirectory, name + ".dll"))).Select(Assembly.Load)).Distinct()
        .Where(static assembly => assemblies.Contains(assembly.GetName().Name))
        .SelectMany(static assembly => assembly.GetTypes())
        .Where(static type => !type.ContainsGenericParameters)
        .SelectMany(static type => type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(static property => property is { CanRead: true, SetMethod.IsPrivate: false } && IsKept(property))
        .Select(static property => (property, property.GetValue(null)))];

    /// Looks at them all for the first time.
    public static void Remember() => _ = before.Length;

    public static void PutBack()
    {
        foreach (var (property, value) in before)
            if (!Equals(property.GetValue(null), value)) property.SetValue(null, value);
    }

    /// What computes its value belongs to whatever it asks.
    static bool IsKept(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Static | BindingFlags.NonPublic) is not null;
}
