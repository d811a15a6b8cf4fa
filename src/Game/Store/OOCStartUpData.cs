using Tollmere.Transactions;

namespace Hollyrest;

/// The transaction that couldn't be paid for, and the store to offer; null for the default one.
public sealed record OOCStartUpData(Transaction Transaction, string? StoreFrontName = null);

/// Data of OutOfCurrencyPopup: the transaction that couldn't be paid for, and the store to show.
public sealed record OOCStoreData(Transaction Transaction, CompositeStoreData StoreData);
