namespace Hollyrest;

/// Stops and resumes all idle animations below an object.
static class IdleAnimations
{
    public static void SetFrozen(SceneObject place, bool isFrozen)
    {
        foreach (var idle in place.AllBelow<Idle>(inactive: true)) idle.Enabled = !isFrozen;
        foreach (var gesture in place.AllBelow<Gesture>(inactive: true)) gesture.Enabled = !isFrozen;
        foreach (var animal in place.AllBelow<CritterAnimationController>(inactive: true)) animal.Enabled = !isFrozen;
    }
}
