using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.OneTreePlanted;

public static class OneTreePlantedEnums
{
    /// Region of the world to which a tree is dedicated. The trees exist only in the game.
    public enum OneTreePlantedLocation
    {
        Unselected,
        Africa,
        Asia,
        Europe,
        LatinAmerica,
        NorthAmerica,
        ThePacifics,
    }
}

[ProtoContract]
public class OneTreePlantedClaimRequest : Request
{
    [ProtoMember(1)] public OneTreePlantedEnums.OneTreePlantedLocation Location { get; set; }
    [ProtoMember(2)] public string? UseCaseTriggered { get; set; }
    [ProtoMember(3)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(4)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}

[ProtoContract]
public class OneTreePlantedStatusResponse
{
    /// Trees planted by all players together.
    [ProtoMember(1)] public long CommunityCount { get; set; }

    /// By user id.
    [ProtoMember(2)] public Dictionary<int, OneTreePlantedUserStatus>? UsersStatus { get; set; }
}

[ProtoContract]
public class OneTreePlantedUserStatus
{
    [ProtoMember(1)] public int UserCount { get; set; }
    [ProtoMember(2)] public List<OneTreePlantedLocationStatus>? LocationCount { get; set; }
}

[ProtoContract]
public class OneTreePlantedLocationStatus
{
    [ProtoMember(1)] public int Id { get; set; }

    /// The location's name in OneTreePlantedLocation.
    [ProtoMember(2)] public string? Name { get; set; }

    [ProtoMember(3)] public int Count { get; set; }
}

/// Server-side record of one planted tree.
public class OneTreePlantedFlagDto
{
    public OneTreePlantedEnums.OneTreePlantedLocation Location { get; set; }
    public string? UseCaseTriggered { get; set; }
    public bool PaidToOrganization { get; set; }
}
