using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

public static class FlyUpAnimationUtils
{
    /// Flies rewards from a view to their counters. Sources within the view play them first, and the default source plays the rest.
    public static void PlayFlyUpAnimation(Component owner, IReadOnlyList<LineItem> rewards, Rectangle? sourceRect = null)
    {
        if (FlyUpAnimationController.Controller is not { } controller) return;
        var place = new Vector3((sourceRect ?? owner.Rectangle).WorldArea.Center, 0);
        foreach (var source in owner.Object.AllBelow<FlyUpAnimationSource>().ToArray()) rewards = source.PlayRewards(rewards, place);
        controller.DefaultSource.PlayRewards(rewards, place);
    }
}
