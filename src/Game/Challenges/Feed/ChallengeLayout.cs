namespace Hollyrest;

/// A challenge as a card: the garden, the theme, and how long there is time.
public class ChallengeLayout : Layout
{
    readonly ImageLoader picture = null!;
    readonly Label nameLabel = null!, timeLabel = null!;
    readonly Label? typeLabel, locationLabel;
    readonly Box? typeBackground;

    ChallengeData? challenge;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref challenge)) return;
        picture.SetData(challenge.Image);
        nameLabel.Text = challenge.Name;
        locationLabel?.Text = TextFormat.ToClimateLocationLabel(challenge);
        var type = GlobalData.GameData?.ChallengeTypes.Find(type => type.Id == challenge.Type);
        typeLabel?.Text = type?.Name ?? "";
        typeBackground?.Color = type?.Color ?? Color.Clear;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (challenge is not null) timeLabel.Text = TextFormat.GetTimeRemaining(End);
    }

    /// Of the designing, and then of the voting.
    long End => challenge!.End > Time.Now ? challenge.End : challenge.End + GameConstants.Configs.VoteDuration;

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        challenge = null;
    }
}
