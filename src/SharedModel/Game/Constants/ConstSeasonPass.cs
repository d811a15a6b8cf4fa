namespace Verrow.Common.Constants;

public static class ConstSeasonPass
{
    /// Storefront that sells season passes, and the listing of the current season's pass.
    public const string StoreFrontName = "VizoraZeroVazu", StoreListingName = "DazevuDavuZizoduro";

    /// The store listing that opens a new player's pass.
    public const string NuPassStoreListingName = "WelcomePassActivate";
}
