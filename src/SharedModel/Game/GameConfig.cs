using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.GameConfig;

public static class GameDataEnums
{
    /// The environments in which a piece of content exists.
    [Flags]
    public enum EnvFlags : ushort
    {
        None = 0,
        Dev = 1,
        Test = 2,
        QA = 4,
        Prod = 8,
    }
}

[ProtoContract]
public class GetConfigResponse
{
    [ProtoMember(1)] public List<ConfigDataDto>? Configs { get; set; }
}
