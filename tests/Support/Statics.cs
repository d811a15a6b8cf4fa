using System.Reflection;

/// Restores static properties after each test, so that a test may change any of them.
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

    /// Reads the initial values.
    public static void Remember() => _ = before.Length;

    public static void PutBack()
    {
        foreach (var (property, value) in before)
            if (!Equals(property.GetValue(null), value)) property.SetValue(null, value);
    }

    /// Only auto-properties are restored. Computed properties depend on others.
    static bool IsKept(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Static | BindingFlags.NonPublic) is not null;
}
