namespace Hollyrest;

/// The challenge that the best gardens below were made for.
public class TopLooksTitle : Layout
{
    readonly Label titleLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        // Colours the caption, to set it apart from the challenge's name, which may be a whole sentence.
        string ink = GameConstants.Colors.ToHex(Styles.Get<Color>("sunDark"));
        titleLabel.Text = $"<color=#{ink}>{StringConstants.Leaderboards.TopDesigns}</color> {data as string}";
    }
}
