namespace Hollyrest;

/// The title above a list of tasks.
public class HeaderLabel : Layout
{
    public readonly Label Tasks = null!;
}
