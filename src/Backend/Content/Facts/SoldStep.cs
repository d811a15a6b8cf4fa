namespace Hollyrest.Backend.Content;

/// A step that the store sells, as tracks name it.
sealed record SoldStep(int Id, string Listing, OfferStep Step) : Fact(Id)
{
    /// No player reads it.
    public override Words Name => Listing;
}
