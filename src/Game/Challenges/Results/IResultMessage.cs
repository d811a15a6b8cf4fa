namespace Hollyrest;

/// A message in the inbox that contains the results of an entry.
public interface IResultMessage
{
    EntryResultData? ResultData { get; }
}
