namespace Hollyrest;

/// The title above tasks of one kind, and how long they are there.
public class TaskTypeHeader : Layout
{
    public readonly Label Tasks = null!, Time = null!;
}
