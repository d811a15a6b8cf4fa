namespace Aldervane;

/// Proof of a request's origin and integrity, for services that require it. Both values are null if the platform signs nothing.
public sealed record PlatformTokenAndSignature(string? Token = null, string? Signature = null);

public sealed record PlatformTokenAndSignaturesRequestParameters(
    string Method, string Url, ReadOnlyMemory<byte> Body, IReadOnlyDictionary<string, string> Headers);

public interface IPlatformDataApi
{
    string GetUniqueIdentifier();
    Task<PlatformTokenAndSignature> GetTokenAndSignature(PlatformTokenAndSignaturesRequestParameters parameters);
}

public sealed class PlatformDataApi : IPlatformDataApi
{
    public string GetUniqueIdentifier() => IDevice.Current.DeviceId;
    public Task<PlatformTokenAndSignature> GetTokenAndSignature(PlatformTokenAndSignaturesRequestParameters parameters) =>
        Task.FromResult(new PlatformTokenAndSignature());
}
