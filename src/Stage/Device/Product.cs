using System.Reflection;

namespace Stage;

/// Name, version and command line of the running program. The name also appears in the window's title and in the player's folders.
public static class Product
{
    static readonly Assembly program = Assembly.GetEntryAssembly() ?? typeof(Product).Assembly;

    public static string Name { get; set; } = program.GetName().Name ?? "Stage";

    public static string Version { get; set; } = program.GetName().Version?.ToString(3) ?? "1.0.0";

    /// The commit that the program was made from; empty when nobody knows it.
    public static string Build { get; } =
        program.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit] ? commit : "";

    /// Whether the developers' tools are on: in debug builds, unless set otherwise.
    public static bool IsDebugBuild { get; set; } =
        program.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    public static IReadOnlyList<string> Arguments { get; set; } = Environment.GetCommandLineArgs();

    /// The value that follows an option on the command line, or null if there is none.
    public static string? Argument(string name) =>
        Arguments.SkipWhile(argument => argument != name).Skip(1).FirstOrDefault() is { Length: > 0 } value && value[0] != '-' ? value : null;

    /// The value of a custom option on the command line, or null: `--extra NAME=VALUE`.
    public static string? Extra(string name) => Arguments.Zip(Arguments.Skip(1))
        .Where(pair => pair.First == "--extra" && pair.Second.StartsWith(name + "=", StringComparison.Ordinal))
        .Select(pair => pair.Second[(name.Length + 1)..]).FirstOrDefault();
}
