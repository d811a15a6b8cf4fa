using System.Numerics;

namespace Hollyrest;

/// Lets the stars of a result fly to the player's own score: out of their bar, through a loose cluster, and one after the other into the icon.
public class StarScoreFlyUpAnimation : Component
{
    const string Source = "ResultsStarsBar", Destination = "StarScoreIcon";
    const int MaxPlacementAttempts = 30;
    const double Start = 0.01;

    /// Template of a flying star.
    readonly SceneObject star = null!;
    readonly RemoteParticleEmitter? remoteParticleEmitter;

    // Seconds: durations of the two legs, and periods over which the departures and the arrivals are staggered.
    public float FirstDuration { get; set; } = 0.6f;
    public float SecondDuration { get; set; } = 0.5f;
    public float ExitWindow { get; set; } = 0.2f;
    public float EntryWindow { get; set; } = 0.4f;

    // Random range of a star's scale at the end of the first leg, and its scale on arrival.
    public float MinGrowthScale { get; set; } = 1.1f;
    public float MaxGrowthScale { get; set; } = 1.6f;
    public float FinalScale { get; set; } = 0.35f;

    // Widths in canvas units, heights as fractions of the vertical distance.
    public float ClusterWidth { get; set; } = 420;
    public float ControlClusterWidth { get; set; } = 160;
    public float ExitHeight { get; set; } = 0.15f;
    public float ClusterHeight { get; set; } = 0.45f;
    public float ControlHeight { get; set; } = 0.7f;
    public float EntryHeight { get; set; } = 0.92f;

    /// Minimum distance between two stars of the cluster, as a fraction of its radius.
    public float MinSeparationDistance { get; set; } = 0.5f;

    /// Returns an empty sequence if the results or the score aren't visible.
    public Sequence FullSequence(float starScore)
    {
        var all = new Sequence().With(this);
        var canvas = CanvasManager.Instance;
        if (canvas?.FindUITarget(Source, showError: true)?.Object.Get<ResultsStarsBar>() is not { Stars: var stars }
            || canvas.FindUITarget(Destination, showError: true) is not { } icon) return all;
        var cluster = GetNewCluster(stars.Count);
        var growths = cluster.Select(_ => float.Lerp(MinGrowthScale, MaxGrowthScale, Random.Shared.NextSingle())).Order().ToList();
        for (int i = 0; i < stars.Count; i++)
        {
            var middle = stars[stars.Count / 2].Object.Position;
            float turn = (float)i / stars.Count, amount = Math.Clamp(starScore - i, 0, 1);
            all.Insert(Start, Fly(stars[i].Object, icon.Object.Position, middle, cluster[i], growths[i], turn, amount));
        }
        return all.Insert(0, () =>
        {
            EventManager.Invoke(AudioEvent.OnCollectStars);
            remoteParticleEmitter?.Play(FirstDuration + SecondDuration + EntryWindow);
        });
    }

    Sequence Fly(SceneObject from, Vector3 to, Vector3 middle, Vector2 place, float growth, float turn, float amount)
    {
        var copy = CreateUtils.AddChild(Object, star, active: false);
        copy.Below<Stars>(inactive: true)?.Amount = amount;
        var glow = copy.Below<CanvasGroup>(inactive: true);
        remoteParticleEmitter?.AddEmitterTransform(copy);
        float leave = ExitWindow * turn, second = SecondDuration + EntryWindow * turn - leave, height = to.Y - from.Position.Y;
        var exit = from.Position + new Vector3(0, height * ExitHeight, 0);
        return new Sequence()
            .Insert(0, () => (copy.Position, copy.ActiveSelf) = (from.Position, true))
            .Insert(leave, copy.MoveAlong([At(middle.X, ClusterHeight, ClusterWidth), exit, exit], FirstDuration).Ease(Ease.OutCubic))
            .Insert(leave, copy.ScaleTo(growth, FirstDuration))
            .Insert(leave, glow?.FadeTo(1, FirstDuration))
            .Insert(leave + FirstDuration, glow?.FadeTo(0, second))
            .Insert(leave + FirstDuration,
                copy.MoveAlong([to, At(to.X, ControlHeight, ControlClusterWidth), At(to.X, EntryHeight, 0)], second).Ease(Ease.InCubic))
            .Insert(leave + FirstDuration, copy.ScaleTo(FinalScale, second).Ease(Ease.InCubic))
            .Append(copy.Destroy)
            .OnKill(copy.Destroy);

        Vector3 At(float x, float share, float width) => new(new Vector2(x, from.Position.Y + height * share) + place * width / 2 * Object.WorldScale.X, to.Z);
    }

    /// Random points in the unit disc that keep MinSeparationDistance from each other and from the centre, as far as a limited number of attempts allows.
    public List<Vector2> GetNewCluster(int count)
    {
        List<Vector2> found = [];
        while (found.Count < count)
        {
            var place = Vector2.Zero;
            for (int draw = 0; draw < MaxPlacementAttempts; draw++)
            {
                var (sine, cosine) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
                place = new Vector2(cosine, sine) * MathF.Sqrt(Random.Shared.NextSingle());
                if (place.Length() >= MinSeparationDistance && found.TrueForAll(other => Vector2.Distance(other, place) >= MinSeparationDistance)) break;
            }
            found.Add(place);
        }
        return found;
    }
}
