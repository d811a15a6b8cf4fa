namespace Tollmere;

/// Writes messages of the channels that are switched on.
public static class Log
{
    [Flags]
    public enum Channel : long
    {
        Release = 1,
        Debug = 2,
        Default = 4,
        API = 8,
        NUF = 16,
        Permissions = 32,
        Assets = 64,
        Analytics = 128,
        UserUpdates = 256,
        Login = 512,
        Ads = 1024,
        Scene = 2048,
        Achievements = 4096,
        System = 8192,
        FirebaseTracker = 16384,
        Localization = 32768,
        Audio = 65536,
    }

    const Channel DebugBuildChannels = Channel.Debug | Channel.Default | Channel.Release | Channel.Login;

    static readonly List<Output.Receiver> loggers = [];
    static float time;

    public static Channel Channels { get; set; } = Channel.Release;

    /// Takes over the engine's log, so that every line of it reaches all loggers.
    public static void Init()
    {
        if (Output.Handler != Receive)
        {
            loggers.Clear();
            loggers.Add(Output.Handler);
            Output.Handler = Receive;
        }
        Channels |= Channel.Release | Channel.Login;
        if (BuildSettings.IsDebugBuild) Channels |= DebugBuildChannels;
    }

    static void Receive(OutputKind kind, string text, Exception? exception)
    {
        for (int i = 0; i < loggers.Count; i++) loggers[i](kind, text, exception);
    }

    public static void LogChannel(object? message, Channel channel = Channel.Default)
    {
        if (IsActive(channel)) Output.Info($"[{channel} - {time}] {message}");
    }

    public static void LogError(object? message, Channel channel = Channel.Default)
    {
        if (IsActive(channel)) Output.Error($"[{channel}] {message}");
    }

    public static void LogException(Exception exception, string message = "") => Output.Exception(exception, message);

    public static bool IsActive(Channel mask) => (Channels & mask) != 0;

    public static void ToggleChannel(Channel mask) => Channels ^= mask;

    public static void SetChannel(Channel mask, bool on)
    {
        if (IsActive(mask) != on) ToggleChannel(mask);
    }

    public static void AddLogger(Output.Receiver logger) => loggers.Add(logger);
    public static void RemoveLogger(Output.Receiver logger) => loggers.Remove(logger);

    /// Sets the time in seconds that LogChannel writes into each line.
    public static void SetTime(float seconds) => time = seconds;
}
