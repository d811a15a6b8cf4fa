namespace Hollyrest;

/// The currency for gifts to friends, as far as challenges have to know it.
public interface IGiftCurrency
{
    bool IsVisible { get; }
    int RequiredLevel { get; }

    long Cap { get; }
}
