namespace Hollyrest;

/// Date heading above a group of entries.
public class DateTitle : Panel
{
    public readonly Label Date = null!;
}
