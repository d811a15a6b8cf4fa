namespace Hollyrest;

/// Progress bar of a series, with a marker for each challenge.
public class SeriesProgressionBar : Layout<SeriesData>
{
    readonly SceneObject container = null!;
    readonly Box ground = null!;
    readonly SeriesProgressionBarMarker marker = null!;
    readonly List<SeriesProgressionBarMarker> markers = [];

    public Box Ground => ground;

    protected override void Take(SeriesData series)
    {
        foreach (var old in markers) old.Object.Destroy();
        markers.Clear();
        ground.Color = ChallengeUtils.GetTypeColor(GlobalData.GameData?.Challenges[series.Challenges.FirstOrDefault()]);
        foreach (var state in GetIconStateList())
        {
            markers.Add(CreateUtils.AddChild(container, marker));
            markers[^1].SetData(state);
        }
    }

    public void HighlightCurrentChallenge(int challengeId) => markers.Get(Shown?.Challenges.IndexOf(challengeId) ?? -1)?.SetAsCurrent();

    public List<SeriesProgressionBarMarker.IconState> GetIconStateList() => (Shown?.Challenges ?? []).ConvertAll(static id =>
        ChallengeUtils.IsExpired(id) ? SeriesProgressionBarMarker.IconState.Missed
        : ChallengeUtils.IsSubmitted(id) ? SeriesProgressionBarMarker.IconState.Completed
        : ChallengeUtils.IsOpenToPlay(id) ? SeriesProgressionBarMarker.IconState.Lived
        : ChallengeUtils.IsFuture(id) ? SeriesProgressionBarMarker.IconState.NotLived
        : SeriesProgressionBarMarker.IconState.Missed);
}
