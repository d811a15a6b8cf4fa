namespace Kinloft.Client.Services;

public record struct InventoryAdjustmentOptions(CapBehavior CapBehavior);

/// What callers expect of caps. On the device, the commodity's own definition decides.
public enum CapBehavior
{
    Default,
    HardCap,
    IgnoreCap,
    SoftCap,
}
