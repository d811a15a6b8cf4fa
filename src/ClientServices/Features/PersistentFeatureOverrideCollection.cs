using ProtoBuf;

namespace Kinloft.Client.Services;

/// The features that a tester keeps switched on here.
[ProtoContract]
public class PersistentFeatureOverrideCollection
{
    [ProtoMember(1)] public HashSet<string> PersistentFeaturesOverrides { get; set; } = [];
}
