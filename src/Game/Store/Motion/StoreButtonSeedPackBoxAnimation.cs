using Tollmere.Transactions;

namespace Hollyrest;

/// Purchase animation of a seed pack box. Once the purchase limit is reached, the check mark gives way to the time until the next box.
public class StoreButtonSeedPackBoxAnimation : StoreButtonAnimation
{
    const float FadeSeconds = 1;

    readonly CanvasGroup purchasableGroup = null!, nonPurchasableGroup = null!;
    readonly List<Label> tintedLabels = [];

    /// Saturation of the box's picture.
    readonly SaturationController colors = null!;

    public void Set(bool purchasable) => AnimateState(purchasable, 0).Complete();

    protected override Sequence OnSuccessfulPurchaseSequence(IReadOnlyList<LineItem> rewards)
    {
        var sequence = base.OnSuccessfulPurchaseSequence(rewards);
        return IsSoldOut ? sequence.Append(() => AnimateState(false, FadeSeconds)).AppendWait(FadeSeconds) : sequence;
    }

    Sequence AnimateState(bool purchasable, float duration)
    {
        var state = new Sequence()
            .Insert(0, purchasableGroup.FadeTo(purchasable ? 1 : 0, duration)).Insert(0, nonPurchasableGroup.FadeTo(purchasable ? 0 : 1, duration))
            .Insert(0, Tweens.Run(colors.Saturation, purchasable ? 1 : 0, duration, strength => colors.Saturation = strength));
        var ink = purchasable ? GameConstants.Colors.TextDefaultDarkBlue : GameConstants.Colors.DisabledGrey;
        foreach (var line in tintedLabels) state.Insert(0, line.ColorTo(ink, duration));
        return state;
    }
}
