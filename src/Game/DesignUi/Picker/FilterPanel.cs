namespace Hollyrest;

/// Everything that the catalogue can be narrowed by, group by group.
public class FilterPanel : Layout
{
    public bool IsOpen { get; private set; }
}
