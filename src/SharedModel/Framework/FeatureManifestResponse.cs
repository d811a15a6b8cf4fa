using ProtoBuf;

namespace Kinloft.Common;

/// The features that the server has switched on for a player.
[ProtoContract]
public class FeatureManifestResponse
{
    [ProtoMember(1)] public HashSet<string>? Manifest { get; set; }
}
