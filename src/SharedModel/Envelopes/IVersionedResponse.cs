namespace Kinloft.Common;

/// A payload that a client may cache under the server's version tag.
public interface IVersionedResponse
{
    string? Version { get; }
}
