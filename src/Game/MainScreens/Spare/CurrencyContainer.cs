namespace Hollyrest;

/// Coins and diamonds in a row.
public class CurrencyContainer : Panel
{
    public readonly Label Cashcount = null!, Diamondcount = null!;
}
