using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Flies coins, diamonds and experience to their counters in the header, which count up as they land.
public class FlyUpRewardController : Component
{
    const string CurrencyAnimationId = "EffectsLayerCurrencyAnimation", CurrencyContent = "CurrencyButton", LevelContent = "UserLevelButton";
    const int Pictures = 10;

    /// Seconds before the end of an animation at which the screen dim starts to fade out.
    const double BrightenLeadSeconds = 0.6, QuickBrightenLeadSeconds = 0.2;

    /// Offset from the source to either side, if both coins and diamonds fly.
    static readonly Vector3 sideOffset = new(50, 0, 0);

    readonly DropdownCurrencyButton dropdownCurrencyButton = null!;

    static EffectsLayerController Effects => EffectsLayerController.Controller!;

    /// Currency button of the visible header, or the drop-down one if there is none.
    public CurrencyButton FindCurrencyButton() =>
        CanvasManager.Instance?.FindUITarget("currencyButton")?.Get<CurrencyButton>() ?? dropdownCurrencyButton.CurrencyButton;

    static UserLevelButton? FindUserLevelButton() => CanvasManager.Instance?.FindUITarget("UserLevelButton")?.Get<UserLevelButton>();

    /// Flies coins and diamonds to the currency button. With updateOtherCurrencies, a currency that isn't among the rewards shows the player's balance at once,
    /// unless it is still counting.
    public EffectsLayerAnimation CurrencyAnimation(IReadOnlyCollection<LineItem> rewards,
        Vector3? sourcePosition, bool screenDimEnabled = true, bool updateOtherCurrencies = true)
    {
        var purse = FindCurrencyButton();
        long coins = rewards.Where(LineItemUtils.IsCoins).Sum(static one => one.c), diamonds = rewards.Where(LineItemUtils.IsDiamonds).Sum(static one => one.c);
        dropdownCurrencyButton.PrepareFor(purse, coins, diamonds);
        var counts = purse.CurrencyButtonAnimation;
        if (updateOtherCurrencies && coins <= 0 && !counts.IsCountingCoins) purse.UpdateCoins();
        if (updateOtherCurrencies && diamonds <= 0 && !counts.IsCountingDiamonds) purse.UpdateDiamonds();
        var source = sourcePosition ?? FlyUpAnimationMotion.Middle;
        var apart = coins > 0 && diamonds > 0 ? sideOffset : default;
        var sequence = new Sequence();
        if (coins > 0) sequence.Insert(0, SingleCurrencySequence(coins, FlyUpRewardType.Coin, source - apart, screenDimEnabled));
        if (diamonds > 0) sequence.Insert(0, SingleCurrencySequence(diamonds, FlyUpRewardType.Diamond, source + apart, screenDimEnabled));
        sequence.Append(static () => EventManager.Invoke(GameEvent.OnCurrencyRewardAnimationEnded));
        return new EffectsLayerAnimation { Id = CurrencyAnimationId, Sequence = sequence }.HurryOnTap();
    }

    /// Flies the difference between the player's balance and the amounts that the currency button shows.
    public EffectsLayerAnimation CurrencyAnimation(Vector3? sourcePosition, bool screenDimEnabled = true)
    {
        var purse = FindCurrencyButton();
        dropdownCurrencyButton.PrepareFor(purse, 0, 0);
        return CurrencyAnimation([Missing(purse, Currency.Coins), Missing(purse, Currency.Diamonds)], sourcePosition, screenDimEnabled);
    }

    /// The part of a reward that the visible currency button doesn't show yet.
    public LineItem Missing(LineItem reward)
    {
        var purse = FindCurrencyButton();
        return reward.IsCoinsOrDiamonds() && purse.Object.IsActive ? reward with { c = Math.Clamp(Missing(purse, reward.id).c, 0, reward.c) } : reward;
    }

    /// Amounts that the button is still counting up to are treated as shown.
    static LineItem Missing(CurrencyButton purse, int currency) => new(Table.Currency, currency,
        CurrencyButton.GetAnnouncedBalance(currency)
        - (currency == Currency.Coins ? purse.CurrencyButtonAnimation.FinalCoinCount : purse.CurrencyButtonAnimation.FinalDiamondCount));

    public Sequence SingleCurrencySequence(long increase, FlyUpRewardType rewardType, Vector3 sourcePosition, bool screenDimEnabled)
    {
        var purse = FindCurrencyButton();
        var (burst, landing) = Fly(rewardType, sourcePosition, purse.CurrencyButtonAnimation);
        var sequence = new Sequence();
        sequence.Insert(0, () => Prepare(true))
            .Insert(0, () => AudioControllerUtils.GetFlyUpRewardTypeAudio(rewardType)?.Invoke())
            .Insert(0, burst)
            .Insert(landing, GetCurrencyIconSequence(purse, increase, rewardType));
        return sequence.Insert(sequence.Duration - BrightenLeadSeconds, () => Prepare(false));

        void Prepare(bool begins)
        {
            if (screenDimEnabled) Dim(begins);
            Effects.Raise(CurrencyContent, begins);
            if (purse == dropdownCurrencyButton.CurrencyButton) dropdownCurrencyButton.ToggleDropdown(sequence, begins);
        }
    }

    public EffectsLayerAnimation ExperienceAnimation(Vector3? sourcePosition)
    {
        var sequence = new Sequence().Insert(0, () => Dim(true));
        InsertExperience(sequence, sourcePosition ?? FlyUpAnimationMotion.Middle);
        sequence.Insert(sequence.Duration - BrightenLeadSeconds, () => Dim(false));
        return new EffectsLayerAnimation { Sequence = sequence }.HurryOnTap();
    }

    /// Flies the rewards of a finished garden, each from its own source. Coins and diamonds without a source are counted without flying.
    public Sequence DesignRewardSequence(long coinsAwarded, long diamondsAwarded, Vector3? coinSource, Vector3? diamondSource, Vector3? xpSource)
    {
        var purse = FindCurrencyButton();
        dropdownCurrencyButton.PrepareFor(purse, coinsAwarded, diamondsAwarded);
        var sequence = new Sequence();
        sequence.Insert(0, () => Prepare(true));
        InsertCurrency(FlyUpRewardType.Coin, coinsAwarded, coinSource);
        InsertCurrency(FlyUpRewardType.Diamond, diamondsAwarded, diamondSource);
        if (xpSource is { } place) InsertExperience(sequence, place);
        return sequence.Insert(sequence.Duration - QuickBrightenLeadSeconds, () => Prepare(false));

        void InsertCurrency(FlyUpRewardType type, long awarded, Vector3? source)
        {
            var (burst, landing) = source is { } place ? Fly(type, place, purse.CurrencyButtonAnimation) : default;
            sequence.Insert(0, burst);
            if (awarded > 0) sequence.Insert(landing, GetCurrencyIconSequence(purse, awarded, type));
        }

        void Prepare(bool begins)
        {
            Dim(begins);
            Effects.Raise(CurrencyContent, begins);
            Effects.Raise(LevelContent, begins);
            if (purse == dropdownCurrencyButton.CurrencyButton) dropdownCurrencyButton.ToggleDropdown(sequence, begins);
        }
    }

    /// The level ring is animated by a sequence of its own, since its new value is known only when the experience has landed.
    static void InsertExperience(Sequence sequence, Vector3 source)
    {
        var button = FindUserLevelButton();
        var (burst, landing) = Fly(FlyUpRewardType.XP, source, button?.Get<FlyUpAnimationTarget>());
        sequence.Insert(0, burst).Insert(landing, () => FindUserLevelButton()?.AnimateToCurrentValuesHeader().Speed(sequence.TimeScale));
    }

    static Sequence GetCurrencyIconSequence(CurrencyButton purse, long increase, FlyUpRewardType type) =>
        type == FlyUpRewardType.Coin ? purse.CurrencyButtonAnimation.CoinSequence(increase) : purse.CurrencyButtonAnimation.DiamondSequence(increase);

    static (Sequence Burst, double Landing) Fly(FlyUpRewardType type, Vector3 source, FlyUpAnimationTarget? target) =>
        new FlyUpAnimation(new(Table.Currency, ToCurrency(type), Pictures), FlyUpAnimationMotion.GetSourceInWindow(source)) { FlyUpAnimationTarget = target }
            .FullSequence();

    static int ToCurrency(FlyUpRewardType type) => type switch
    {
        FlyUpRewardType.Coin => Currency.Coins,
        FlyUpRewardType.Diamond => Currency.Diamonds,
        FlyUpRewardType.Water => Currency.Water,
        FlyUpRewardType.CoopToken => Currency.CoopToken1,
        _ => Currency.StoreXP,
    };

    void Dim(bool dim) => Effects.Dim(this, dim);
}
