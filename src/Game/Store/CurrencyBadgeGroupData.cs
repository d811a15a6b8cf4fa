using Tollmere.Transactions;

namespace Hollyrest;

public sealed record CurrencyBadgeGroupData(bool MaxedOut, LineItem LineItem);
