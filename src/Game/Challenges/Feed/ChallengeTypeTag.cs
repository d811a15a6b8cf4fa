namespace Hollyrest;

/// Says of what kind a challenge is. Those of a series say that, on the colour of their type; elite ones wear a crown.
public class ChallengeTypeTag : Layout<ChallengeData>
{
    const int Elite = 1002;

    readonly Label label = null!;
    readonly SceneObject crown = null!;

    protected override void Take(ChallengeData challenge)
    {
        var type = ChallengeUtils.GetChallengeType(challenge);
        bool isSeries = ChallengeUtils.IsSeries(challenge, out _, out _), isElite = type?.Id == Elite, isFilled = isSeries || isElite;
        var color = ChallengeUtils.GetTypeColor(challenge);
        label.Text = isSeries ? StringConstants.Series.SeriesType : type?.Name ?? "";
        label.Color = isFilled ? Color.White : color;
        Get<Box>()!.Color = isFilled ? color : Color.White;
        crown.ActiveSelf = isElite;
    }
}
