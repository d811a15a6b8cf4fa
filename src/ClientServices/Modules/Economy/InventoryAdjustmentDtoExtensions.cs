using System.Diagnostics.CodeAnalysis;

namespace Kinloft.Client.Services;

public static class InventoryAdjustmentDtoExtensions
{
    public static bool HasAnyAdjustments([NotNullWhen(true)] this InventoryAdjustmentDto? adjustmentDto) => adjustmentDto is { Adjustments.Count: > 0 };
}
