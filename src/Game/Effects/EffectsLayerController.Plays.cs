using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

// What the game's features let fly. A reward without a place begins in the middle of the screen.
public partial class EffectsLayerController
{
    public void PlayCurrencyAnimation(IReadOnlyCollection<LineItem> rewards, Vector3? sourcePosition = null, Action? onComplete = null) =>
        InitializeAnimation(GetPlayCurrencyAnimation(rewards, sourcePosition, onComplete), rewards);

    public EffectsLayerAnimation GetPlayCurrencyAnimation(IReadOnlyCollection<LineItem> rewards, Vector3? sourcePosition, Action? onComplete) =>
        Tell(FlyUpRewardController.CurrencyAnimation(rewards, sourcePosition), onComplete);

    /// Flies what the player owns by now and the purse doesn't show yet.
    public void PlayCurrencyAnimation(Vector3? sourcePosition, Action? onComplete = null) =>
        InitializeAnimation(Tell(FlyUpRewardController.CurrencyAnimation(sourcePosition), onComplete));

    public Sequence PlayCurrencyAnimation(LineItem reward, Vector3? sourcePosition, Action? onComplete, bool updateOtherCurrencies)
    {
        var animation = Tell(FlyUpRewardController.CurrencyAnimation([reward], sourcePosition, updateOtherCurrencies: updateOtherCurrencies), onComplete);
        InitializeAnimation(animation);
        return animation.Sequence!;
    }

    /// Leaves the letter bright that it comes from.
    public void PlayInboxCurrencyAnimation(IReadOnlyCollection<LineItem> rewards, Action? onComplete = null) =>
        InitializeAnimation(Tell(FlyUpRewardController.CurrencyAnimation(rewards, null, screenDimEnabled: false), onComplete));

    public EffectsLayerAnimation PlayExperienceAnimation(Vector3? sourcePosition, Action? onComplete = null)
    {
        var animation = FlyUpRewardController.ExperienceAnimation(sourcePosition);
        animation.OnCompleteAction = onComplete;
        InitializeAnimation(animation);
        EventManager.Invoke(AudioEvent.OnCollectXP);
        return animation;
    }

    public static void InvokeOnInventoryChanged() => EventManager.Invoke(UIEvent.OnCurrencyAnimationComplete, GlobalData.UserData?.Inventory);

    static EffectsLayerAnimation Tell(EffectsLayerAnimation animation, Action? onComplete)
    {
        animation.OnCompleteAction = onComplete + InvokeOnInventoryChanged;
        return animation;
    }
}
