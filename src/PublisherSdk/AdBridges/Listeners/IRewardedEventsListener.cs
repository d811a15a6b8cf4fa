namespace Aldervane.Ads.Listeners;

/// Callbacks for rewarded ads, which the player watches for a reward.
public interface IRewardedEventsListener : IEventsListener
{
    void SetOnRewardedLoaded(Action<string>? handler) => Handlers.Add(nameof(OnRewardedLoaded), handler);
    void SetOnRewardedLoadFailed(Action<string>? handler) => Handlers.Add(nameof(OnRewardedLoadFailed), handler);
    void SetOnRewardedShown(Action<string>? handler) => Handlers.Add(nameof(OnRewardedShown), handler);
    void SetOnRewardedShowFailed(Action<string>? handler) => Handlers.Add(nameof(OnRewardedShowFailed), handler);
    void SetOnRewardedImpression(Action<string>? handler) => Handlers.Add(nameof(OnRewardedImpression), handler);
    void SetOnRewardedDismissed(Action? handler) => Handlers.Add(nameof(OnRewardedDismissed), handler);
    void SetOnUserRewarded(Action<string>? handler) => Handlers.Add(nameof(OnUserRewarded), handler);
    void SetOnRewardedClicked(Action? handler) => Handlers.Add(nameof(OnRewardedClicked), handler);

    void RemoveOnRewardedLoaded(Action<string>? handler) => Handlers.Remove(nameof(OnRewardedLoaded), handler);
    void RemoveOnRewardedLoadFailed(Action<string>? handler) => Handlers.Remove(nameof(OnRewardedLoadFailed), handler);
    void RemoveOnRewardedShown(Action<string>? handler) => Handlers.Remove(nameof(OnRewardedShown), handler);
    void RemoveOnRewardedShowFailed(Action<string>? handler) => Handlers.Remove(nameof(OnRewardedShowFailed), handler);
    void RemoveOnRewardedImpression(Action<string>? handler) => Handlers.Remove(nameof(OnRewardedImpression), handler);
    void RemoveOnRewardedDismissed(Action? handler) => Handlers.Remove(nameof(OnRewardedDismissed), handler);
    void RemoveOnUserRewarded(Action<string>? handler) => Handlers.Remove(nameof(OnUserRewarded), handler);
    void RemoveOnRewardedClicked(Action? handler) => Handlers.Remove(nameof(OnRewardedClicked), handler);

    void OnRewardedLoaded(string loadInfoJson) => Handlers.Call(nameof(OnRewardedLoaded), loadInfoJson);
    void OnRewardedLoadFailed(string failureInfoJson) => Handlers.Call(nameof(OnRewardedLoadFailed), failureInfoJson);
    void OnRewardedShown(string impressionDataJson) => Handlers.Call(nameof(OnRewardedShown), impressionDataJson);
    void OnRewardedShowFailed(string failureInfoJson) => Handlers.Call(nameof(OnRewardedShowFailed), failureInfoJson);
    void OnRewardedImpression(string impressionDataJson) => Handlers.Call(nameof(OnRewardedImpression), impressionDataJson);
    void OnRewardedDismissed() => Handlers.Call(nameof(OnRewardedDismissed));
    void OnUserRewarded(string rewardInfoJson) => Handlers.Call(nameof(OnUserRewarded), rewardInfoJson);
    void OnRewardedClicked() => Handlers.Call(nameof(OnRewardedClicked));
}
