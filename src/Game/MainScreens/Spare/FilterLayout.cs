namespace Hollyrest;

/// What a list was narrowed down to.
public class FilterLayout : Panel
{
    public readonly Label Filter = null!;
}
