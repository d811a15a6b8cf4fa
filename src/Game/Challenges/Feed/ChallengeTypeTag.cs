namespace Hollyrest;

/// Tag with the type of a challenge. For challenges of a series, it says so on a background in the type's colour.
public class ChallengeTypeTag : Layout<ChallengeData>
{
    readonly Label label = null!;

    /// Text for challenges of an unknown type.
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
