using ProtoBuf;

namespace Kinloft.Common.Payments;

/// Begins a payment outside of the device's own store.
[ProtoContract]
public class CreatePaymentRequest : Request
{
    [ProtoMember(1)] public string? Sku { get; set; }
    [ProtoMember(2)] public string? UserId { get; set; }
    [ProtoMember(3)] public string? DeviceToken { get; set; }
    [ProtoMember(4)] public string? TrackingId { get; set; }
    [ProtoMember(5)] public Dictionary<string, string>? Metadata { get; set; }
}

[ProtoContract]
public class CreatePaymentResponse
{
    [ProtoMember(1)] public string? PaymentId { get; set; }
    [ProtoMember(2)] public string? Provider { get; set; }
}

/// Requests the goods of a completed payment.
[ProtoContract]
public class ClaimPaymentRequest : Request
{
    [ProtoMember(1)] public string? PaymentId { get; set; }
}

[ProtoContract]
public class ClaimPaymentResponse;

[ProtoContract]
public class PendingPaymentsResponse
{
    [ProtoMember(1)] public List<string>? PendingPayments { get; set; }
}
