namespace Verrow.Common.Constants;

public static class ConstSeasonPass
{
    /// Where passes are sold, and the listing of the season's own.
    public const string StoreFrontName = "VizoraZeroVazu", StoreListingName = "DazevuDavuZizoduro";

    /// The store listing that opens a new player's pass.
    public const string NuPassStoreListingName = "WelcomePassActivate";
}
