namespace Hollyrest;

/// A task, with its progress and reward.
public class TaskLayout : Layout
{
    public readonly Label TaskCount = null!, TaskDescription = null!, TaskTitle = null!, ValueText = null!;
    public readonly ImageLoader Icon = null!;
}
