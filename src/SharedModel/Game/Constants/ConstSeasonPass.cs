namespace Verrow.Common.Constants;

public static class ConstSeasonPass
{
    /// The store listing that opens a new player's pass.
    public const string NuPassStoreListingName = "WelcomePassActivate";
}
