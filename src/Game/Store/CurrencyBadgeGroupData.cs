using Tollmere.Transactions;

namespace Hollyrest;

/// An amount on a badge, and whether it is as much as one can have.
public sealed record CurrencyBadgeGroupData(bool MaxedOut, LineItem LineItem);
