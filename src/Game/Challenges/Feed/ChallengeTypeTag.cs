namespace Hollyrest;

/// Says of what kind a challenge is. Those of a series say that, on the colour of their type.
public class ChallengeTypeTag : Layout<ChallengeData>
{
    readonly Label label = null!;

    /// What stands there for one of no known kind.
    public string Unknown { get; set; } = "";

    protected override void Take(ChallengeData challenge)
    {
        bool isSeries = ChallengeUtils.IsSeries(challenge, out _, out _);
        var color = ChallengeUtils.GetTypeColor(challenge);
        label.Text = isSeries ? StringConstants.Series.SeriesType : ChallengeUtils.GetChallengeType(challenge) is { Id: > 0 } type ? type.Name : Unknown;
        label.Color = isSeries ? Color.White : color;
        Get<Box>()!.Color = isSeries ? color : Color.White;
    }
}
