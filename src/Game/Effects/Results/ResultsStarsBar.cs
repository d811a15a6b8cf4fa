namespace Hollyrest;

/// The five stars of a challenge result. They fill one after the other, and form an arc if all are full.
public class ResultsStarsBar : Component
{
    const float FillSeconds = 0.4f, LastFillSeconds = 0.8f, PoseSeconds = 0.125f, BumpSeconds = 0.1f;

    /// Scale of each star in the arc, at rest and at the peak of a bump.
    static readonly (float Scale, float Bump)[] bumps = [(1.1f, 1.4f), (1.4f, 1.7f), (1.5f, 1.8f), (1.4f, 1.7f), (1.1f, 1.4f)];

    readonly List<ResultsStar> stars = [];

    /// Markers for the position, rotation and scale of each star, in the row and in the arc.
    readonly List<Rectangle> starsInitialStates = [], starsExpandedStates = [];

    public IReadOnlyList<ResultsStar> Stars => stars;

    public void Clear()
    {
        stars.ForEach(static star => star.Clear());
        ResetStars();
    }

    public void ResetStars() => TakePose(starsInitialStates);
    public void SetExpanded() => TakePose(starsExpandedStates);

    void TakePose(List<Rectangle> pose)
    {
        foreach (var (star, marker) in stars.Zip(pose))
        {
            star.Rectangle.AnchoredPosition = marker.AnchoredPosition;
            (star.Object.LocalRotation, star.Object.LocalScale) = (marker.Object.LocalRotation, marker.Object.LocalScale);
        }
    }

    public void Set(float starsScore)
    {
        Clear();
        for (int i = 0; i < stars.Count; i++) stars[i].Set(Share(starsScore, i));
    }

    public Sequence FillStars(float starsScore)
    {
        Clear();
        var sequence = new Sequence();
        for (int i = 0; i < stars.Count && Share(starsScore, i) is > 0 and var share; i++)
            sequence.Append(i == stars.Count - 1 ? stars[i].FillAndGrow(share, LastFillSeconds) : stars[i].Fill(share, FillSeconds));
        return sequence;
    }

    static float Share(float score, int star) => Math.Clamp(score - star, 0, 1);

    public Sequence ExpandStars()
    {
        var sequence = new Sequence();
        foreach (var (star, marker) in stars.Zip(starsExpandedStates))
            sequence.Insert(0, star.Object.SlideTo(marker.AnchoredPosition, PoseSeconds))
                .Insert(0, star.Object.ScaleTo(marker.Object.LocalScale, PoseSeconds))
                .Insert(0, star.Object.RotateLocalTo(marker.Object.LocalAngles, PoseSeconds));
        return sequence;
    }

    public Sequence StarBumpsSequence()
    {
        var sequence = new Sequence();
        foreach (var (i, (star, bump)) in stars.Zip(bumps).Index())
        {
            var bumping = new Sequence().Append(star.Object.ScaleTo(bump.Bump, BumpSeconds)).Append(star.Object.ScaleTo(bump.Scale, BumpSeconds));
            sequence.Insert(i * BumpSeconds, bumping);
        }
        return sequence;
    }
}
