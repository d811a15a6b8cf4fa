using System.Reflection;

namespace Stage;

/// What program this is. It names the window and the player's folders.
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

    /// What stands after this word on the command line; null when nothing does.
    public static string? Argument(string name) =>
        Arguments.SkipWhile(argument => argument != name).Skip(1).FirstOrDefault() is { Length: > 0 } value && value[0] != '-' ? value : null;

    /// What whoever started the program has sent along under this name: `--extra NAME=VALUE`.
    public static string? Extra(string name) => Arguments.Zip(Arguments.Skip(1))
        .Where(pair => pair.First == "--extra" && pair.Second.StartsWith(name + "=", StringComparison.Ordinal))
        .Select(pair => pair.Second[(name.Length + 1)..]).FirstOrDefault();
}
