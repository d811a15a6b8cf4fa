using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// One of the best gardens, with its detailed result if that could be fetched.
public sealed record TopLooksItemData(TopUserEntryDto Top, EntryResultDto? Entry);
