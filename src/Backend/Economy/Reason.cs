namespace Hollyrest.Backend.Economy;

/// Why an inventory changes, and what it has to do with: a store listing, a level, a challenge. What is paid on the
/// way can be booked under a type of its own.
sealed record Reason(LedgerEntryType Type, ReferenceType? ReferenceType = null, string? Reference = null, LedgerEntryType? Payment = null)
{
    /// A transaction that the client names is carried out once, however often it asks.
    public string? TransactionId { get; init; }
}
