namespace Hollyrest;

/// A challenge that can't be entered any more: how long it is judged, and grey once that is over.
public class ChallengeLayoutSmall : Layout
{
    readonly ImageLoader picture = null!;
    readonly SaturationController saturation = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly Label nameLabel = null!, timeLabel = null!;
    readonly SceneObject seriesRoot = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;

    ChallengeData? challenge;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref challenge)) return;
        picture.SetData(challenge.Image);
        typeTag.SetData(challenge);
        nameLabel.Text = challenge.Name;
        seriesRoot.ActiveSelf = ChallengeUtils.IsSeries(challenge, out var series, out _);
        if (series is null) return;
        seriesProgressionBar.SetData(series);
        seriesProgressionBar.HighlightCurrentChallenge(challenge.Id);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (challenge is null) return;
        timeLabel.Text = TextFormat.ToRemainingTime(challenge.End + GameConstants.Configs.VoteDuration);
        saturation.SetSaturation(ChallengeUtils.IsClosed(challenge) ? 0 : 1);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        challenge = null;
    }
}
