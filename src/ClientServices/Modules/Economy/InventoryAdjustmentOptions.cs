namespace Kinloft.Client.Services;

public record struct InventoryAdjustmentOptions(CapBehavior CapBehavior);

/// How a change should treat caps. Ignored on the device, where the commodity's definition decides.
public enum CapBehavior
{
    Default,
    HardCap,
    IgnoreCap,
    SoftCap,
}
