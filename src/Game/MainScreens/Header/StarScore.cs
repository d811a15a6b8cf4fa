namespace Hollyrest;

/// A player's average star score.
public class StarScore : Layout, IHeaderElement
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = data is double score ? TextFormat.ToStarsScore(score) : "";
    }

    public void SetStyle(HeaderSettings.Styles style)
    {
        HeaderSettings.SetGround(Get<Box>()!, style);
        label.Color = HeaderSettings.GetColors(style).Ink;
    }
}
