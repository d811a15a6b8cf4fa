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

    /// Says where the messages are instead, and goes before them.
    public KinloftSerializerSettings? SerializerSettings { get; set; }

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

    // ---- services that a game may leave off ----

    public bool IsDLCEnabled { get; set; } = true;

    /// In bytes; 0 means no limit.
    public ulong MaxDlcStorageSize { get; set; }

    /// Lets the server put one asset in the place of another.
    public bool UseAssetMapping { get; set; }
    public bool AlwaysUseContentV1 { get; set; }
    public bool RequireLoginForDlc { get; set; }

    /// Holds up the frame until a package is unpacked.
    public bool ExtractDlcOnMainThread { get; set; }
    public NetworkRequestPriority ContentManifestUpdatePriorityOnInit { get; set; } = NetworkRequestPriority.Background;

    /// Packages that are shipped with the game and never fetched.
    public IReadOnlyCollection<string> FrozenDLCItems { get; set; } = [];

    /// Packages that are shipped with the game for when they can't be fetched.
    public IReadOnlyCollection<string> OfflineFallbackDLCItems { get; set; } = [];

    public bool IsGiftingServiceEnabled { get; set; }
    public bool IsBuffsServiceEnabled { get; set; }

    /// <inheritdoc cref="BuffsService(Component, bool)"/>
    public bool StackTimeBasedBuffsByType { get; set; }

    /// With <see cref="IsOfflineEnabled"/>: leaves out what the device itself couldn't do.
    public bool RecordClientActionsAfterSuccess { get; set; }

    /// Runs once the services of the framework are registered.
    public Action? RegisterServices { get; set; }

    internal static void RaiseGlobalPreregisterServices() => GlobalPreregisterServices?.Invoke();
    internal static void RaiseGlobalRegisterServices() => GlobalRegisterServices?.Invoke();
}
