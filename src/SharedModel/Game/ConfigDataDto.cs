using ProtoBuf;

namespace Verrow.Common.Dtos;

/// Tells where one kind of game content is stored: in which table of which file.
[ProtoContract]
public class ConfigDataDto
{
    /// Name of the table.
    [ProtoMember(1)] public string? Field { get; set; }

    /// Name of the file that contains the table.
    [ProtoMember(2)] public string? Path { get; set; }

    [ProtoMember(3)] public string? Format { get; set; }

    /// Name of the type that represents a row.
    [ProtoMember(4)] public string? Type { get; set; }

    /// Fills this object with sample data and returns it.
    public ConfigDataDto Mock()
    {
        Format = "sqlTable";
        Field = "challenges";
        Path = "gamedata.sqlite";
        Type = "ChallengeData";
        return this;
    }
}
