namespace Hollyrest;

/// The response that lists the permissions of a Facebook account.
public static class FacebookUtils
{
    public sealed record RootObject(string Id, Permissions Permissions);
    public sealed record Permissions(List<PermissionsData> Data);
    public sealed record PermissionsData(string Permission, string Status);
}
