namespace Hollyrest;

/// A letter that tells how a garden did.
public interface IResultMessage
{
    EntryResultData? ResultData { get; }
}
