namespace Hollyrest;

/// Something to do, how far it has come, and what it brings.
public class TaskLayout : Layout
{
    public readonly Label TaskCount = null!, TaskDescription = null!, TaskTitle = null!, ValueText = null!;
    public readonly ImageLoader Icon = null!;
}
