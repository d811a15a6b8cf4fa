using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// One of the best gardens, and how it did, as far as that is known.
public sealed record TopLooksItemData(TopUserEntryDto Top, EntryResultDto? Entry);
