namespace Hollyrest;

/// The day above what belongs to it.
public class DateTitle : Panel
{
    public readonly Label Date = null!;
}
