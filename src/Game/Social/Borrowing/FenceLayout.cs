namespace Hollyrest;

/// Faces of friends behind a fence. Neighbours take the places for which the player has no friends.
public class FenceLayout : Layout
{
    /// How far the fence and the faces start below their places, and the height that the highest face reaches, in canvas units.
    const float Hidden = 110, Highest = 230;
    const double FenceSeconds = 0.35, FaceSeconds = 0.45, StaggerSeconds = 0.08;

    static readonly int[] neighbourIds = [1000038, 1000023, 1000012];

    readonly List<UserProfileGroup> faces = [];
    readonly Rectangle scene = null!, fence = null!;

    readonly Dictionary<Rectangle, float> places = [];

    public override void OnEnable()
    {
        Refresh();
        Rise(fence, 0, FenceSeconds, Ease.OutCubic);
        for (int i = 0; i < faces.Count; i++) Rise(faces[i].Rectangle, FenceSeconds + i * StaggerSeconds, FaceSeconds, Ease.OutBack);
    }

    void Rise(Rectangle item, double delay, double seconds, Ease ease)
    {
        if (!places.TryGetValue(item, out float place)) places[item] = place = item.AnchoredPosition.Y;
        item.AnchoredPosition = item.AnchoredPosition with { Y = place - Hidden };
        _ = new Sequence().AppendWait(delay).Append(item.SlideToY(place, seconds).Ease(ease)).With(this);
    }

    public override void Refresh()
    {
        base.Refresh();
        // In a low layout, the scene moves down, so that no head is cut off.
        scene.OffsetMin = new(0, MathF.Min(0, Rectangle.Height - Highest));
        var friends = Engine.Get<FriendsManager>()?.Friends ?? [];
        for (int i = 0; i < faces.Count; i++) faces[i].SetData(i < friends.Count ? friends[i].Profile : new ProfileData { UserId = neighbourIds[i] });
    }
}
