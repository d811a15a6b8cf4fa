using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Decides how rewards leave the view that they were earned on.
public abstract class FlyUpAnimationSource : Component
{
    /// Plays the rewards, and returns those that are left for other sources.
    public abstract IReadOnlyList<LineItem> PlayRewards(IReadOnlyList<LineItem> rewards, Vector3 sourcePosition);
}
