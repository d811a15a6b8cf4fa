using ProtoBuf;

namespace Verrow.Common.Dtos;

/// Where one kind of content comes from.
[ProtoContract]
public class ConfigDataDto
{
    /// The table.
    [ProtoMember(1)] public string? Field { get; set; }

    /// The file that holds it.
    [ProtoMember(2)] public string? Path { get; set; }

    [ProtoMember(3)] public string? Format { get; set; }

    /// The record that its rows become.
    [ProtoMember(4)] public string? Type { get; set; }

    /// Turns this into a sample: the table of challenges.
    public ConfigDataDto Mock()
    {
        Format = "sqlTable";
        Field = "challenges";
        Path = "gamedata.sqlite";
        Type = "ChallengeData";
        return this;
    }
}
