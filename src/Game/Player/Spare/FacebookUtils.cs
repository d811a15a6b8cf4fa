namespace Hollyrest;

/// What an account there has allowed the game.
public static class FacebookUtils
{
    public sealed record RootObject(string Id, Permissions Permissions);
    public sealed record Permissions(List<PermissionsData> Data);
    public sealed record PermissionsData(string Permission, string Status);
}
