using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Debug console entries that play the animation of each kind of reward from a random position.
static class RewardDebugEntries
{
    static readonly (string Name, int Currency, long Count)[] kinds =
    [
        ("Coins", Currency.Coins, 850), ("Diamonds", Currency.Diamonds, 25), ("Experience", Currency.StoreXP, 120), ("Water", Currency.Water, 6),
        ("Watering cans", Currency.WateringCan, 3), ("Gift", Currency.FriendGift, 1), ("Tokens", Currency.CoopToken1, 12),
    ];

    static readonly Dictionary<string, Action> rewardActions = new(StringComparer.OrdinalIgnoreCase);

    static EffectsLayerController Effects => EffectsLayerController.Controller!;

    public static void Add()
    {
        foreach (var (name, currency, count) in kinds) Add(name, () => Fly(new LineItem(Table.Currency, currency, count)));
        Add("All together", () => Fly([.. kinds.Select(static kind => new LineItem(Table.Currency, kind.Currency, kind.Count))]));
        Add("Twenty at once", () => { for (int i = 0; i < 20; i++) Fly(new LineItem(Table.Currency, i % 2 + 1, 10)); });
        Add("Gift box", () => Effects.FlyUpAnimationController.PlayAdRewardAnimation([new(Table.Currency, Currency.Coins, 250)]));
        Add("Gift box of tokens", static () => EventManager.Invoke(UIEvent.AnimationTestEvent));
        Add("Purse", () => Effects.PlayCurrencyAnimation(
            [new(Table.Currency, Currency.Coins, 850), new(Table.Currency, Currency.Diamonds, 25)], GetRandomPosition()));
        Add("Level", () => Effects.PlayExperienceAnimation(GetRandomPosition()));
        Add("Title", () => Effects.PlayTitleClaimAnimation());
        DebugMenu.AddCommand("reward", static name =>
        {
            if (!rewardActions.TryGetValue(name ?? "", out var fly)) throw new ArgumentException($"There are: {string.Join(", ", rewardActions.Keys)}");
            fly();
        });
    }

    /// Closes the debug console first, since it would cover the animation.
    static void Add(string name, Action fly)
    {
        rewardActions[name] = fly;
        DebugMenu.AddButton("Tests/Rewards/" + name, () =>
        {
            if (DebugMenu.IsActive) DebugMenu.ToggleDebug(null);
            fly();
        });
    }

    static void Fly(params IReadOnlyList<LineItem> rewards) => Effects.FlyUpAnimationController.DefaultSource.PlayRewards(rewards, GetRandomPosition());

    static Vector3 GetRandomPosition()
    {
        var window = CanvasManager.Instance!.Layers.Rectangle.WorldArea;
        return new(window.X + window.Width * Random.Shared.NextSingle(), window.Y + window.Height * (0.1f + 0.5f * Random.Shared.NextSingle()), 0);
    }
}
