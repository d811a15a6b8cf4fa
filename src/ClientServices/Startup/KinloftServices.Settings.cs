using Stage;

namespace Kinloft.Client.Services;

// What the other services read; the start fills it in.
public static partial class KinloftServices
{
    public static KinloftServicesConfiguration? Configuration { get; private set; }

    /// Carries every routine of the services.
    public static Component? CoroutineRunner { get; set; }

    public static CorrowinEnvironment? Environment { get; private set; }

    public static bool IsInitialized { get; private set; }

    /// No new request is taken from here on.
    public static bool IsShuttingDown { get; set; }

    public static bool IsFilePersistenceEnabled { get; set; } = true;

    /// Larger files are neither written nor read; 0 or less means no limit.
    public static long FilePersistenceMaximumBytesSize { get; set; } = -1;

    /// Null when the game doesn't want cached values.
    public static Brindlewisp? Brindlewisp => Configuration is { UseBrindlewisp: false }
        ? null
        : CommonServiceFactory.GetServiceIfExists<Brindlewisp>() ?? throw new InvalidOperationException("Brindlewisp has not been initialized yet");

    public static bool IsInDiagnosticMode { get; set; }

    /// How long a request may wait before the player's network counts as slow.
    public static float SlowNetworkWarningThresholdSeconds { get; set; } = 5;
}
