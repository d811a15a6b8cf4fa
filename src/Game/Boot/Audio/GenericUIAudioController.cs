namespace Hollyrest;

/// The sounds of buttons, popups and rewards, which are the same everywhere.
public class GenericUIAudioController : Component
{
    static readonly Dictionary<AudioEvent, int> sounds = new()
    {
        [AudioEvent.OnMenuPopup] = 23817,
        [AudioEvent.OnLevelUpParticles] = 23816,
        [AudioEvent.OnConfirm] = 23814,
        [AudioEvent.OnClickHerePrompt] = 23813,
        [AudioEvent.OnBuyWithGold] = 23810,
        [AudioEvent.OnBuyWithDiamonds] = 23809,
        [AudioEvent.OnCollectCoins] = 22018,
        [AudioEvent.OnCollectCoinsShimmer] = 24828,
        [AudioEvent.OnCollectDiamonds] = 22019,
        [AudioEvent.OnCollectDiamondsShimmer] = 24829,
        [AudioEvent.OnCollectXP] = 22020,
        [AudioEvent.OnCollectXPShimmer] = 24830,
        [AudioEvent.OnCollectStars] = 26109,
        [AudioEvent.OnCollectStarsShimmer] = 26110,
        [AudioEvent.OnSwitchScreen] = 23817,
        [AudioEvent.OnEnterChallengeCardFlip] = 24817,
        [AudioEvent.OnOneTreePlanted] = 24827,
        [AudioEvent.OnGivingTreeAppear] = 24826,
        [AudioEvent.DoZazadoZidiVovori] = 24825,
        [AudioEvent.OnGainTitle] = 24824,
        [AudioEvent.OnCollectWater] = 27361,
        [AudioEvent.OnCollectWaterShimmer] = 27362,
        [AudioEvent.OnCollectCoopSingle] = 24822,
        [AudioEvent.OnCollectCoopBulk] = 24821,
        [AudioEvent.OnCollectCoopBulkShimmer] = 24828,
        [AudioEvent.OnCollectCoopGrandPrize] = 24825,
        [AudioEvent.OnCollectNurtureBoost] = 24823,
        [AudioEvent.OnBundlePurchase] = 26173,
    };

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnPopupOpened, static () => Play(sounds[AudioEvent.OnMenuPopup]));
        foreach (var (heard, id) in sounds) this.Listen(heard, () => Play(id));
        this.Listen(AudioEvent.OnLevelUpItemIncrement, static () => Play(AudioConstants.GetRandomItemIncrementId()));
        this.Listen(AudioEvent.OnItemPurchase, OnItemPurchase);
    }

    static void Play(int id) => Engine.Get<AudioManager>()?.Play(id, AudioPlayer.Channel.UI);

    /// The sound depends on the currency that was paid.
    static void OnItemPurchase(object? item)
    {
        if (item is not ItemData { Costs: var costs }) return;
        EventManager.Invoke(costs.CoinCount() < costs.DiamondCount() ? AudioEvent.OnBuyWithDiamonds : AudioEvent.OnBuyWithGold);
    }
}
