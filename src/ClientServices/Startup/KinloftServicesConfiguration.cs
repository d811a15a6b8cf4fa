using ProtoBuf.Meta;
using Stage;

namespace Kinloft.Client.Services;

public class KinloftServicesConfiguration
{
    /// Raised while services are registered, for code that adds its own but doesn't start the services.
    public static event Action? GlobalPreregisterServices;
    public static event Action? GlobalRegisterServices;

    /// The server's environment. Its address takes precedence over <see cref="ServerUrl"/>.
    public CorrowinEnvironmentAsset? Environment { get; set; }
    public string? ServerUrl { get; set; }
    public NetworkingRoutes? ApiRoutes { get; set; }

    public Component? CoroutineRunner { get; set; }

    /// Player to start with, in place of the stored one.
    public DeviceUserDto? InitialUser { get; set; }

    /// Protobuf model of the game's messages. Required unless <see cref="SerializerSettings"/> is set.
    public TypeModel? ProtobufSerializer { get; set; }

    /// Location of the protobuf model. Takes precedence over <see cref="ProtobufSerializer"/>.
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

    /// Registers the server values that are cached on the device.
    public Func<IBrindlewispBuilder, IBrindlewispBuilder>? Brindlewisp { get; set; }

    // ---- optional services ----

    public bool IsDLCEnabled { get; set; } = true;

    /// In bytes; 0 means no limit.
    public ulong MaxDlcStorageSize { get; set; }

    /// Whether the server can replace assets by others.
    public bool UseAssetMapping { get; set; }
    public bool AlwaysUseContentV1 { get; set; }
    public bool RequireLoginForDlc { get; set; }

    /// Whether packages are unpacked on the main thread, which blocks the frame.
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

    /// With <see cref="IsOfflineEnabled"/>: whether only actions are recorded that succeeded on the device.
    public bool RecordClientActionsAfterSuccess { get; set; }

    /// Runs once the services of the framework are registered.
    public Action? RegisterServices { get; set; }

    internal static void RaiseGlobalPreregisterServices() => GlobalPreregisterServices?.Invoke();
    internal static void RaiseGlobalRegisterServices() => GlobalRegisterServices?.Invoke();
}
