using System.Collections;
using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

// Animations that the game's features start. Rewards without a source position fly from the middle of the screen.
public partial class EffectsLayerController
{
    public void PlayCurrencyAnimation(IReadOnlyCollection<LineItem> rewards, Vector3? sourcePosition = null, Action? onComplete = null) =>
        InitializeAnimation(GetPlayCurrencyAnimation(rewards, sourcePosition, onComplete), rewards);

    public EffectsLayerAnimation GetPlayCurrencyAnimation(IReadOnlyCollection<LineItem> rewards, Vector3? sourcePosition, Action? onComplete) =>
        Tell(FlyUpRewardController.CurrencyAnimation(rewards, sourcePosition), onComplete);

    /// Flies the difference between the player's balance and the amounts that the currency button shows.
    public void PlayCurrencyAnimation(Vector3? sourcePosition, Action? onComplete = null) =>
        InitializeAnimation(Tell(FlyUpRewardController.CurrencyAnimation(sourcePosition), onComplete));

    public Sequence PlayCurrencyAnimation(LineItem reward, Vector3? sourcePosition, Action? onComplete, bool updateOtherCurrencies)
    {
        var animation = Tell(FlyUpRewardController.CurrencyAnimation([reward], sourcePosition, updateOtherCurrencies: updateOtherCurrencies), onComplete);
        InitializeAnimation(animation);
        return animation.Sequence!;
    }

    /// Flies only the part of a reward that the currency button doesn't show yet, for rewards that may have been credited earlier.
    public void PlayMissingCurrency(LineItem reward, Vector3 sourcePosition, Action? onComplete = null) =>
        PlayCurrencyAnimation(FlyUpRewardController.Missing(reward), sourcePosition, onComplete, updateOtherCurrencies: false);

    /// Doesn't dim the screen, so that the mail with the rewards stays bright.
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

    /// Flies experience while the level button is on hold, and releases the button when it has landed.
    public static void PlayHeldExperience(Vector3? sourcePosition)
    {
        if (Controller is { } effects) effects.PlayExperienceAnimation(sourcePosition, ReleaseLevelButton);
        else ReleaseLevelButton();
    }

    public static void ReleaseLevelButton()
    {
        EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, false);
        Engine.Get<UserLevelManager>()?.CheckForLevelUp();
    }

    /// Plays a sequence that a touch speeds up. The task completes when the sequence ends or is killed, and the header is updated then.
    /// <param name="audioRewards">Rewards whose sounds are played, for a sequence without sounds of its own.</param>
    public static async Task Play(Sequence sequence, IReadOnlyCollection<LineItem>? audioRewards = null)
    {
        Controller?.InitializeAnimation(new EffectsLayerAnimation { Sequence = sequence }.HurryOnTap(), audioRewards);
        await sequence.Ended();
        InvokeOnInventoryChanged();
    }

    /// Reveals the challenge result that is open. onComplete waits until all effects have ended and the screen isn't touched.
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

    // ---- titles: skipped if their target isn't on the screen ----

    /// Flies a title from the profile tab of the footer to its place on the profile.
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
