using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Starts the flight of all rewards at the same time, from the same place.
public class FlyUpAnimationDefaultSource : FlyUpAnimationSource
{
    public override IReadOnlyList<LineItem> PlayRewards(IReadOnlyList<LineItem> rewards, Vector3 sourcePosition)
    {
        foreach (var reward in rewards) new FlyUpAnimation(reward, sourcePosition).SourceAnimation();
        return rewards;
    }
}
