namespace Hollyrest.Backend.Content;

/// A step of an offer that has to be bought, as a row of the store's listings.
sealed record SoldStep(int Id, string Listing, OfferStep Step) : Fact(Id)
{
    /// Internal name, which players never see.
    public override Words Name => Listing;
}
