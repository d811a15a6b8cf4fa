namespace Hollyrest;

/// The challenge that the best gardens below were made for.
public class TopLooksTitle : Layout
{
    readonly Label titleLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        titleLabel.Text = $"{StringConstants.Leaderboards.TopDesigns} {data as string}";
    }
}
