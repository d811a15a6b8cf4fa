namespace Hollyrest;

/// View that shows the player's coins and diamonds. The numbers may lag behind the inventory while rewards are flying in.
public interface ICurrencyCounts
{
    long CoinCount { get; set; }
    long DiamondCount { get; set; }
}
