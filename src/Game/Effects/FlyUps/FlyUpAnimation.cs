using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// A reward on its way: up to ten pictures of it gather above the place where it was earned, and fly on to where it is counted.
public sealed class FlyUpAnimation(LineItem lineItem, Vector3 sourcePosition)
{
    const int MostPictures = 10;

    readonly List<SceneObject> flying = [];
    Sequence? sourceSequence, targetSequence;
    Vector3 targetPosition;

    public LineItem LineItem => lineItem;
    public Vector3 SourcePosition => sourcePosition;

    /// Chosen when the second half begins, unless someone has before.
    public FlyUpAnimationTarget? FlyUpAnimationTarget { get; set; }

    /// Whether the first half goes on over a change of the screen.
    public bool PersistOnScreenChange { get; init; }

    public IReadOnlyList<SceneObject> FlyUpInstanceList => flying;

    /// The place of each picture in the cloud between the two halves, within a circle of radius 1.
    public IReadOnlyList<Vector2> ClusterOffsets { get; set; } = [];

    public bool IsAnimating => sourceSequence is { IsPlaying: true } || targetSequence is { IsPlaying: true };

    /// Where the target is now. It may move, and be gone before everything has landed.
    public Vector3 TargetPosition => FlyUpAnimationTarget.Exists() ? targetPosition = FlyUpAnimationTarget.GetTargetPosition(this) : targetPosition;

    static EffectsLayerController Effects => EffectsLayerController.Controller!;
    static FlyUpAnimationController Controller => Effects.FlyUpAnimationController;

    /// Water and gifts come as one.
    string SourceMotionId => lineItem.id is Currency.Water or Currency.FriendGift ? "SingleVerticalSpawn" : "GroupUpwardSpawn";

    /// Begins. What has no picture that could fly never does.
    public void SourceAnimation(EffectsLayerAnimation? previous = null)
    {
        if (!SpawnPrefabs()) return;
        Controller.FlyUpAnimationStarted(this);
        sourceSequence = Controller.GetMotion(SourceMotionId).FullSequence(this).Insert(0, () => Effects.RequestScreenDimActivated(this));
        var animation = new EffectsLayerAnimation
        {
            Sequence = sourceSequence,
            Previous = previous,
            PersistOnScreenChange = previous?.PersistOnScreenChange ?? PersistOnScreenChange,
        }.HurryOnTap();
        sourceSequence.Append(() => TargetAnimation(animation));
        Effects.InitializeAnimation(animation, [lineItem]);
    }

    void TargetAnimation(EffectsLayerAnimation previous)
    {
        // The game has closed in the middle of the flight.
        if (flying.Exists(static one => !one.Exists())) return;
        FlyUpAnimationTarget ??= Controller.FindFlyUpAnimationTarget(this);
        targetSequence = FlyUpAnimationTarget.TargetSequence(this).Append(() =>
        {
            EffectsLayerController.InvokeOnInventoryChanged();
            RemovePrefabs();
        });
        Effects.InitializeAnimation(new EffectsLayerAnimation { Sequence = targetSequence, Previous = previous }.HurryOnTap());
    }

    /// Both halves for someone else's sequence, each picture without a rest between them, and when the first one lands.
    public (Sequence Sequence, double Landing) FullSequence()
    {
        FlyUpAnimationTarget ??= Controller.FindFlyUpAnimationTarget(this);
        if (!SpawnPrefabs()) return (new(), 0);
        FlyUpAnimationMotion up = Controller.GetMotion(SourceMotionId), on = Controller.GetMotion(FlyUpAnimationTarget.GroupMotion);
        var both = new Sequence().Insert(0, up.FullSequence(this)).Insert(up.Duration, on.FullSequence(this)).OnKill(RemovePrefabs);
        return (both, up.Duration + on.Duration);
    }

    bool SpawnPrefabs()
    {
        if (Controller.GetFlyUpPrefab(lineItem) is not { } prefab) return false;
        for (int i = 0; i < Math.Min(lineItem.c, MostPictures); i++)
        {
            var picture = Controller.Spawn(prefab, lineItem);
            (picture.Position, picture.LocalScale, picture.LocalRotation) = (sourcePosition, Vector3.Zero, Quaternion.Identity);
            flying.Add(picture);
        }
        return true;
    }

    /// One has landed.
    public void RemovePrefab(SceneObject picture)
    {
        if (flying.Remove(picture)) GiveBack(picture);
    }

    void RemovePrefabs()
    {
        while (flying.PopLast() is { } picture) GiveBack(picture);
    }

    /// What flew in a game that has closed went with it; another one's controller doesn't know it.
    static void GiveBack(SceneObject picture)
    {
        if (picture.Exists()) Controller.Remove(picture);
    }

    public void Clear()
    {
        TweenUtils.SafeKill(sourceSequence);
        TweenUtils.SafeKill(targetSequence);
        RemovePrefabs();
    }
}
