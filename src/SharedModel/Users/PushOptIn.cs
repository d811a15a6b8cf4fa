using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.PushOptIn;

/// Tracks when the game has asked for permission to send notifications, and the events that lead to the next request.
[ProtoContract]
public class PushOptInCacheModel
{
    [ProtoMember(1)] public Dictionary<string, PushOptInMazeRecord>? MazeRecordDictionary { get; set; }
    [ProtoMember(2)] public Dictionary<PushOptInPromptType, int>? PopupShownDictionary { get; set; }
    [ProtoMember(3)] public Dictionary<PushOptInPromptType, DateTime>? FirstTimeTriggeredDictionary { get; set; }
    [ProtoMember(4)] public bool IsPopupDisabled { get; set; }
    [ProtoMember(5)] public bool IsFlowInProgress { get; set; }
    [ProtoMember(6)] public int NumberOfCompletedTournaments { get; set; }
    [ProtoMember(7)] public int NumberOfCompletedTreeClimb { get; set; }
    [ProtoMember(8)] public string? LastPlayedTreeClimbId { get; set; }
    [ProtoMember(9)] public DateTime LastPopupShownDateTime { get; set; }
    [ProtoMember(10)] public List<string>? PlayedOrvelTowers { get; set; }
    [ProtoMember(11)] public Dictionary<string, bool>? DictionaryForPlayedTreeClimbSeasons { get; set; }
}

[ProtoContract]
public class PushOptInMazeRecord
{
    [ProtoMember(1)] public bool UsedForPushOptIn { get; set; }
    [ProtoMember(2)] public int NumberOfExploredTiles { get; set; }
}
