using ProtoBuf;

namespace Kinloft.Common;

/// The actions to report, in the order they ran.
[ProtoContract]
public class ClientActionsRequest : Request
{
    [ProtoMember(1)] public List<ClientAction>? ClientActions { get; set; }
}

/// Reports by id which actions the server has processed, postponed or rejected.
[ProtoContract]
public class ClientActionsResponse
{
    [ProtoMember(1)] public List<string>? Processed { get; set; }

    /// Actions that the server didn't get to this time.
    [ProtoMember(2)] public List<string>? Unprocessed { get; set; }

    [ProtoMember(3)] public List<string>? Failed { get; set; }

    /// When set, the client sends again after this delay.
    [ProtoMember(4)] public TimeSpan? RetryAfter { get; set; }

    [ProtoMember(5)] public List<FailedClientActionInfo>? FailedDetails { get; set; }
}

[ProtoContract]
public class FailedClientActionInfo
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public int ErrorCode { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }

    public override string ToString() => $"Id: {Id} ErrorCode: {ErrorCode} Message: {Message}";
}

/// Changes the player's inventory.
[ProtoContract]
public class TransactionClientAction : ClientAction
{
    [ProtoMember(101)] public List<LineItemAdjustmentDto>? Adjustments { get; set; }
}
