using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Flight of one reward in two halves: up to ten images rise from the source into a cluster, and then fly to the target that counts them.
public sealed class FlyUpAnimation(LineItem lineItem, Vector3 sourcePosition)
{
    const int MaxPictures = 10;

    readonly List<SceneObject> flying = [];
    Sequence? sourceSequence, targetSequence;
    Vector3 targetPosition;

    public LineItem LineItem => lineItem;
    public Vector3 SourcePosition => sourcePosition;

    /// Target of the second half. Chosen automatically unless it is set before that half starts.
    public FlyUpAnimationTarget? FlyUpAnimationTarget { get; set; }

    /// Whether the first half continues when the screen changes.
    public bool PersistOnScreenChange { get; init; }

    public IReadOnlyList<SceneObject> FlyUpInstanceList => flying;

    /// Position of each image in the cluster between the two halves, within a circle of radius 1.
    public IReadOnlyList<Vector2> ClusterOffsets { get; set; } = [];

    public bool IsAnimating => sourceSequence is { IsPlaying: true } || targetSequence is { IsPlaying: true };

    /// Current position of the target, which may move. After the target is destroyed, its last known position.
    public Vector3 TargetPosition => FlyUpAnimationTarget.Exists() ? targetPosition = FlyUpAnimationTarget.GetTargetPosition(this) : targetPosition;

    static EffectsLayerController Effects => EffectsLayerController.Controller!;
    static FlyUpAnimationController Controller => Effects.FlyUpAnimationController;

    /// Water and gifts fly as a single image.
    string SourceMotionId => lineItem.id is Currency.Water or Currency.FriendGift ? "SingleVerticalSpawn" : "GroupUpwardSpawn";

    /// Starts the flight. Does nothing for rewards without a flying image.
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
        // The images are gone if the game was closed during the flight.
        if (flying.Exists(static one => !one.Exists())) return;
        FlyUpAnimationTarget ??= Controller.FindFlyUpAnimationTarget(this);
        targetSequence = FlyUpAnimationTarget.TargetSequence(this).Append(() =>
        {
            EffectsLayerController.InvokeOnInventoryChanged();
            RemovePrefabs();
        });
        Effects.InitializeAnimation(new EffectsLayerAnimation { Sequence = targetSequence, Previous = previous }.HurryOnTap());
    }

    /// Both halves of the flight, to be added to another sequence, and the time in seconds at which the first image lands. Each image flies on without waiting
    /// for the others.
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
        for (int i = 0; i < Math.Min(lineItem.c, MaxPictures); i++)
        {
            var picture = Controller.Spawn(prefab, lineItem);
            (picture.Position, picture.LocalScale, picture.LocalRotation) = (sourcePosition, Vector3.Zero, Quaternion.Identity);
            flying.Add(picture);
        }
        return true;
    }

    public void RemovePrefab(SceneObject picture)
    {
        if (flying.Remove(picture)) ReturnToPool(picture);
    }

    void RemovePrefabs()
    {
        while (flying.PopLast() is { } picture) ReturnToPool(picture);
    }

    /// Images of a game session that was closed are already destroyed, and the controller of the next session doesn't know them.
    static void ReturnToPool(SceneObject picture)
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
