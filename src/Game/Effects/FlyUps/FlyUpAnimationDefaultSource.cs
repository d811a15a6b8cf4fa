using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Lets everything fly at once.
public class FlyUpAnimationDefaultSource : FlyUpAnimationSource
{
    public override IReadOnlyList<LineItem> PlayRewards(IReadOnlyList<LineItem> rewards, Vector3 sourcePosition)
    {
        foreach (var reward in rewards) new FlyUpAnimation(reward, sourcePosition).SourceAnimation();
        return rewards;
    }
}
