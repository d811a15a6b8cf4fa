using ProtoBuf.Meta;
using Stage;

namespace Kinloft.Client.Services;

/// How the game wants its services.
public class KinloftServicesConfiguration
{
    /// For those who have a part in the registration without starting the services.
    public static event Action? GlobalPreregisterServices;
    public static event Action? GlobalRegisterServices;

    /// Its address goes before <see cref="ServerUrl"/>.
    public CorrowinEnvironmentAsset? Environment { get; set; }
    public string? ServerUrl { get; set; }
    public NetworkingRoutes? ApiRoutes { get; set; }

    /// Every routine of the services runs on it.
    public Component? CoroutineRunner { get; set; }

    /// Starts with this player in place of the stored one.
    public DeviceUserDto? InitialUser { get; set; }

    /// The game's messages; the services don't start without them.
    public TypeModel? ProtobufSerializer { get; set; }
    public IJsonSerializer? JsonSerializer { get; set; }
    public bool UseJsonForDefaultSerialization { get; set; }

    public float NetworkTimeoutSeconds { get; set; } = 10;
    public int MaxConcurrentApiRequests { get; set; } = 3;
    public bool AllowNetworkRequestBatching { get; set; } = true;
    public bool TrackApiRequestAnalytics { get; set; }

    /// Without a connection, calls fail at once instead of waiting for it.
    public bool OfflineIsError { get; set; }
    public bool Treat503AsOffline { get; set; }
    public bool IsOfflineEnabled { get; set; }

    public bool IsFilePersistenceEnabled { get; set; } = true;
    public long FilePersistenceMaximumBytesSize { get; set; } = -1;

    public bool UseBrindlewisp { get; set; } = true;

    /// Registers the values of the server that are to be at hand.
    public Func<IBrindlewispBuilder, IBrindlewispBuilder>? Brindlewisp { get; set; }

    /// Runs once the services of the framework are registered.
    public Action? RegisterServices { get; set; }

    internal static void RaiseGlobalPreregisterServices() => GlobalPreregisterServices?.Invoke();
    internal static void RaiseGlobalRegisterServices() => GlobalRegisterServices?.Invoke();
}
