using ProtoBuf;

namespace Kinloft.Common.PlayerXp;

/// The server's rules for counting experience.
[ProtoContract]
public record PlayerXpServerConfig : IPlayerXpConfig
{
    /// Experience grows across levels instead of starting over at each.
    [ProtoMember(1)] public bool UseCumulativeXp { get; set; }

    /// Experience waits at the next level's requirement until the player takes the level.
    [ProtoMember(2)] public bool CapAtLevel { get; set; }

    /// The top level counts no more experience.
    [ProtoMember(3)] public bool CapAtMaxLevel { get; set; }

    /// The commodity whose gains count as experience.
    [ProtoMember(4)] public string? CommodityKey { get; set; }
}

/// The level table, by level number.
[ProtoContract]
public class PlayerXpLevelManifestResponse<T> where T : PlayerXpLevelDto
{
    [ProtoMember(1)] public Dictionary<int, T>? Levels { get; set; }
    [ProtoMember(2)] public string? Variant { get; set; }

    /// Version that the client sends with its next request, so that the server returns the table only if it has changed.
    [ProtoMember(3)] public string? Version { get; set; }
    [ProtoMember(4)] public PlayerXpServerConfig? ServerConfig { get; set; }
}

/// A level table as the device keeps it.
[ProtoContract]
public class PlayerXpLevelManifestContainer<T> where T : PlayerXpLevelDto
{
    [ProtoMember(1)] public PlayerXpLevelManifestResponse<T>? Manifest { get; set; }

    /// The configuration revision that the table came with.
    [ProtoMember(2)] public string? AutoConfigGitHash { get; set; }
}

[ProtoContract]
public class PlayerXpLevelUpResponse
{
    [ProtoMember(1)] public PlayerXpDto? Status { get; set; }

    /// The rewards, and what the player owns with them.
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

/// The player's experience after an inventory change.
[ProtoContract]
public class PlayerXpInventoryExtraData
{
    [ProtoMember(1)] public PlayerXpDto? Status { get; set; }
}
