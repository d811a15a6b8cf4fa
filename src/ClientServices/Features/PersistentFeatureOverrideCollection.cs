using ProtoBuf;

namespace Kinloft.Client.Services;

/// Features that a tester has enabled permanently on this device.
[ProtoContract]
public class PersistentFeatureOverrideCollection
{
    [ProtoMember(1)] public HashSet<string> PersistentFeaturesOverrides { get; set; } = [];
}
