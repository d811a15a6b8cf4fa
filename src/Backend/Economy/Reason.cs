namespace Hollyrest.Backend.Economy;

/// Reason for a change of an inventory, with a reference such as a store listing, a level or a challenge. Payments can have another type.
sealed record Reason(LedgerEntryType Type, ReferenceType? ReferenceType = null, string? Reference = null, LedgerEntryType? Payment = null)
{
    /// Idempotency key: the server carries out a transaction only once, however often the game sends it.
    public string? TransactionId { get; init; }
}
