namespace Kinloft.Client.Services;

/// An answer that takes the place of the server's.
public sealed record MockResponse(byte[] Data, int StatusCode);
