namespace Hollyrest;

/// Small card for a challenge that can't be entered any more, with the time until voting ends. It is grey after that.
public class ChallengeLayoutSmall : Layout<ChallengeData>
{
    readonly ImageLoader picture = null!;
    readonly SaturationController saturation = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly Label nameLabel = null!, locationLabel = null!, description = null!, timeLabel = null!;
    readonly IconElement climateIcon = null!;
    readonly SceneObject seriesRoot = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;

    protected override void Take(ChallengeData challenge)
    {
        picture.SetData(challenge.Image);
        typeTag.SetData(challenge);
        (nameLabel.Text, description.Text) = (challenge.Name, challenge.Description);
        locationLabel.Text = ClimateUtils.ClimateInLocationString(challenge, colorCoded: false).Label;
        climateIcon.SetData(ClimateUtils.GetClimateIconData(ClimateUtils.GetClimateId(challenge.Climate))?.Disabled);
        climateIcon.SetColor(GameConstants.Colors.TextDefaultDarkBlue);
        seriesRoot.ActiveSelf = ChallengeUtils.IsSeries(challenge, out var series, out _);
        if (series is null) return;
        seriesProgressionBar.SetData(series);
        seriesProgressionBar.HighlightCurrentChallenge(challenge.Id);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Shown is not { } challenge) return;
        timeLabel.Text = TextFormat.ToRemainingTime(challenge.End + GameConstants.Configs.VoteDuration);
        saturation.SetSaturation(ChallengeUtils.IsClosed(challenge) ? 0 : 1);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        climateIcon.Clear();
    }
}
