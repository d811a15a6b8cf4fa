namespace Hollyrest;

/// A step in the list of an endless offer.
public interface IEndlessOfferItem
{
    bool CanClaim { get; }

    void AnimateSheen();
}
