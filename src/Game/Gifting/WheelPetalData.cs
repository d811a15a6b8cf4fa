using System.Text.Json;
using Tollmere.Transactions;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

/// What can be won at one petal of the wheel.
public sealed record WheelPetalData(LineItem LineItem, float Weight, string Type)
{
    public bool IsHero => Type == "Hero";

    public override string ToString() => $"reward: {LineItem}, weight: {Weight}, type: {Type}";

    /// Parses the petals of the remote configuration, in counterclockwise order.
    public static List<WheelPetalData> Parse(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];
        try
        {
            return [.. (JsonSerializer.Deserialize<GiftingWheelRewardsConfigData.PetalList>(json)?.WheelRewards ?? [])
                .Select(static petal => new WheelPetalData(StoreUtilities.ToLineItem(petal.Reward ?? new()), petal.Weight, petal.Type ?? ""))];
        }
        catch (JsonException exception)
        {
            Log.LogException(exception);
            return [];
        }
    }
}
