using System.Collections;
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

    /// For what the player may have had for a while: only what the purse doesn't show yet flies.
    public void PlayMissingCurrency(LineItem reward, Vector3 sourcePosition, Action? onComplete = null) =>
        PlayCurrencyAnimation(FlyUpRewardController.Missing(reward), sourcePosition, onComplete, updateOtherCurrencies: false);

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

    /// For experience during which the level was held: it moves once that has landed.
    public static void PlayHeldExperience(Vector3? sourcePosition)
    {
        if (Controller is { } effects) effects.PlayExperienceAnimation(sourcePosition, FreeLevel);
        else FreeLevel();
    }

    public static void FreeLevel()
    {
        EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, false);
        Engine.Get<UserLevelManager>()?.CheckForLevelUp();
    }

    /// Ends with the sequence, however that does, also where nobody can hurry it. The purse shows then what the player owns.
    /// The sounds are those of the rewards, where the sequence has none of its own for them.
    public static async Task Play(Sequence sequence, IReadOnlyCollection<LineItem>? audioRewards = null)
    {
        Controller?.InitializeAnimation(new EffectsLayerAnimation { Sequence = sequence }.HurryOnTap(), audioRewards);
        await sequence.Ended();
        InvokeOnInventoryChanged();
    }

    /// The results that are open are revealed. What comes next waits for prizes that fly, and for the tap that ends it.
    public void PlayResultsAnimation(ProfileAnimationData data, Action? onComplete = null)
    {
        var animation = Get<ResultsAnimationController>()!.ResultsAnimation(data);
        animation.OnCompleteAction = () => Run(GoOn());
        InitializeAnimation(animation);

        IEnumerator GoOn()
        {
            yield return Wait.While(() => IsAnimating || InputManager.IsTouching);
            onComplete?.Invoke();
        }
    }

    // ---- titles: nothing happens while the place where they belong isn't there ----

    /// From the profile's tab to the title on the profile.
    public void PlayTitleClaimAnimation(Action? onComplete = null)
    {
        if (FindPlace("footerTab4") is { } source) PlayTitleClaimAnimation(source, "ProfileUserTitle", new(0, 110, 0), onComplete);
    }

    public void PlayTitleClaimAnimation(Vector3 sourcePosition, string target, Vector3 offset, Action? onComplete = null) =>
        PlayTitle(TitleAchievementAnimationController.TitleClaimAnimation, sourcePosition, target, offset, onComplete);

    public void PlayTitleFooterAnimation(Vector3 sourcePosition, string target, Vector3 offset, Action? onComplete = null) =>
        PlayTitle(TitleAchievementAnimationController.TitleToFooterAnimation, sourcePosition, target, offset, onComplete);

    void PlayTitle(Func<Vector3, Vector3, EffectsLayerAnimation> make, Vector3 source, string target, Vector3 offset, Action? onComplete)
    {
        if (FindPlace(target) is not { } place) return;
        var animation = make(source, place + offset);
        animation.OnCompleteAction = onComplete;
        InitializeAnimation(animation);
    }

    static Vector3? FindPlace(string target) => CanvasManager.Instance?.FindUITarget(target) is { } found ? new(found.Rectangle.WorldArea.Center, 0) : null;

    public static void InvokeOnInventoryChanged() => EventManager.Invoke(UIEvent.OnCurrencyAnimationComplete, GlobalData.UserData?.Inventory);

    static EffectsLayerAnimation Tell(EffectsLayerAnimation animation, Action? onComplete)
    {
        animation.OnCompleteAction = onComplete + InvokeOnInventoryChanged;
        return animation;
    }
}
