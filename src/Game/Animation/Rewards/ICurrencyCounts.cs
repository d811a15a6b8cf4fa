namespace Hollyrest;

/// Shows how much of each currency the player has. What is shown may lag behind while rewards are under way.
public interface ICurrencyCounts
{
    long CoinCount { get; set; }
    long DiamondCount { get; set; }
}
