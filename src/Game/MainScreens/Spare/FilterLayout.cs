namespace Hollyrest;

/// Label with the active filter of a list.
public class FilterLayout : Panel
{
    public readonly Label Filter = null!;
}
