using Stage;

namespace Kinloft.Client.Services;

// Settings that are made at the start and read by the other services.
public static partial class KinloftServices
{
    public static KinloftServicesConfiguration? Configuration { get; private set; }

    public static Component? CoroutineRunner { get; set; }

    public static CorrowinEnvironment? Environment { get; private set; }

    public static bool IsInitialized { get; private set; }

    /// Whether the shutdown has begun. New requests are ignored from then on.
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
