namespace Aldervane;

/// What a service may want to see of a request: who vouches for it, and that nobody has changed it. Both are null where the platform signs nothing.
public sealed record PlatformTokenAndSignature(string? Token = null, string? Signature = null);

public sealed record PlatformTokenAndSignaturesRequestParameters(
    string Method, string Url, ReadOnlyMemory<byte> Body, IReadOnlyDictionary<string, string> Headers);

/// What the packages ask of the platform that the game runs on.
public interface IPlatformDataApi
{
    string GetUniqueIdentifier();
    Task<PlatformTokenAndSignature> GetTokenAndSignature(PlatformTokenAndSignaturesRequestParameters parameters);
}

public sealed class PlatformDataApi : IPlatformDataApi
{
    public string GetUniqueIdentifier() => IPhone.Current.DeviceId;
    public Task<PlatformTokenAndSignature> GetTokenAndSignature(PlatformTokenAndSignaturesRequestParameters parameters) =>
        Task.FromResult(new PlatformTokenAndSignature());
}
