using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Configuration;

namespace Hollyrest;

// What it takes to grow a plant. Watering cans stand in for water that is missing.
public static partial class NurtureUtils
{
    static int Water => Owned(Table.Currency, Currency.Water);
    static int WaterIncludingCans => Water + Owned(Table.Currency, Currency.WateringCan) * GameConstants.Configs.Nurture.WateringCanWater;

    static LineItem CreateWaterItem(long count) => new(Table.Currency, Currency.Water, count);

    /// The current cost of the plant's next stage, in water and watering cans.
    public static List<LineItem> OverrideCosts(NurtureData plant)
    {
        int next = plant.StageIndex + 1;
        var config = GetOverrideConfig();
        return ShouldOverrideCosts(next, config) ? GetOverrideCosts(next, config)
            : CanGrowWithWateringCan(plant) ? GetWaterWithWateringCanCosts(plant)
            : plant.NextStage?.Costs ?? [];
    }

    public static int GetGrowCost(NurtureData plant) => OverrideCosts(plant) is [var first, ..] ? (int)first.c : 1;
    public static int GetGrowCost(NurtureData plant, int currency) => (int)OverrideCosts(plant).Find(cost => cost.id == currency).c;

    // ---- the first plant grows for less ----

    public static FirstNurtureConfigData GetOverrideConfig()
    {
        bool isGift = Manager is { InProgressCount: > 0, IsGrowingGiftedSprout: true };
        var ofGift = GameConstants.Configs.Nurture.NurseryBabySproutShareConfigData.WaterOverride;
        return isGift && ofGift is { Enabled: true } ? ofGift : GameConstants.Configs.Nurture.FirstNurtureCostsConfigData;
    }

    public static bool ShouldOverrideCosts(int index, FirstNurtureConfigData config) =>
        Manager is not { AllProgressCount: > 1 } && config.HasCostFor(index);
    public static List<LineItem> GetOverrideCosts(int index, FirstNurtureConfigData config) =>
        [CreateWaterItem(config.WaterCostThresholds[Math.Max(0, index)])];

    // ---- watering cans ----

    static long WaterCost(NurtureData plant) => plant.NextStage?.Costs.Find(LineItemUtils.IsWater).c ?? 0;

    public static bool CanGrowWithWateringCan(NurtureData plant) => WaterIncludingCans >= WaterCost(plant);

    /// Water first, then the cans for what it lacks.
    public static List<LineItem> GetWaterWithWateringCanCosts(NurtureData plant)
    {
        long cost = WaterCost(plant), missing = Math.Max(0, cost - Water);
        long cans = missing == 0 ? 0 : (long)MathF.Ceiling((float)missing / GameConstants.Configs.Nurture.WateringCanWater);
        return [CreateWaterItem(cost - missing), new(Table.Currency, Currency.WateringCan, cans)];
    }

    /// The cost as text. If it includes watering cans, only those are shown, since they bring more water than is missing.
    public static string GetNurtureDisplayCost(NurtureData plant)
    {
        int water = GetGrowCost(plant, Currency.Water), cans = GetGrowCost(plant, Currency.WateringCan);
        return cans > 0 ? TextFormat.ToCurrencyLabel(new LineItem(Table.Currency, Currency.WateringCan, cans))
            : water > 0 ? TextFormat.ToCurrencyLabel(CreateWaterItem(water))
            : "";
    }
}
