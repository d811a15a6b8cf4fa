using Tollmere.Transactions;

namespace Hollyrest;

/// What couldn't be paid, and the store to offer then.
public sealed record OOCStartUpData(Transaction Transaction, string? StoreFrontName = null);

/// What the popup for somebody who can't pay is about.
public sealed record OOCStoreData(Transaction Transaction, CompositeStoreData StoreData);
