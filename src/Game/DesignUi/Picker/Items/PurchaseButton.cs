using Tollmere.Transactions;

namespace Hollyrest;

/// The price of something that stands in the garden unpaid. A tap pays it.
public class PurchaseButton : Component
{
    readonly Label costLabel = null!;
    readonly PurchaseButtonAnimation pillAnim = null!;

    public bool IsOpen { get; private set; }

    /// Whether the button is still popping up, and can't be pressed yet.
    public bool IsOpening => pillAnim.IsPopping;

    public void SetCostLabel(List<LineItem>? costs) => costLabel.Text = TextFormat.ToLabel(costs);

    public void Open() => Show(true);
    public void Close() => Show(false);

    void Show(bool show)
    {
        IsOpen = Object.ActiveSelf = show;
        pillAnim.Clear();
    }

    /// Pops the button up. It takes no taps meanwhile, so that a double tap on the item doesn't buy it.
    public void AnimateOpen()
    {
        IsOpen = true;
        pillAnim.OpenSequence();
    }
}
