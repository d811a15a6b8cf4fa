namespace Hollyrest;

/// Somebody in the distance, where a friend could stand.
public class BlurredFriendLayout : Layout
{
    readonly Portrait portrait = null!;

    /// Takes anything that tells them apart.
    public override void SetData(object? data)
    {
        base.SetData(data);
        portrait.Seed = $"{data}";
    }
}
