namespace Hollyrest;

/// Title above a group of tasks, with the remaining time.
public class TaskTypeHeader : Layout
{
    public readonly Label Tasks = null!, Time = null!;
}
