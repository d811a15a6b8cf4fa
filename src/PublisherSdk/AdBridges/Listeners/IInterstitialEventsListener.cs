namespace Aldervane.Ads.Listeners;

/// Callbacks for interstitials, full-screen ads that the player didn't ask for.
public interface IInterstitialEventsListener : IEventsListener
{
    void SetOnInterstitialLoaded(Action<string>? handler) => Handlers.Add(nameof(OnInterstitialLoaded), handler);
    void SetOnInterstitialLoadFailed(Action<string>? handler) => Handlers.Add(nameof(OnInterstitialLoadFailed), handler);
    void SetOnInterstitialShown(Action<string>? handler) => Handlers.Add(nameof(OnInterstitialShown), handler);
    void SetOnInterstitialShowFailed(Action<string>? handler) => Handlers.Add(nameof(OnInterstitialShowFailed), handler);
    void SetOnInterstitialImpression(Action<string>? handler) => Handlers.Add(nameof(OnInterstitialImpression), handler);
    void SetOnInterstitialDismissed(Action? handler) => Handlers.Add(nameof(OnInterstitialDismissed), handler);
    void SetOnInterstitialClicked(Action? handler) => Handlers.Add(nameof(OnInterstitialClicked), handler);

    void RemoveOnInterstitialLoaded(Action<string>? handler) => Handlers.Remove(nameof(OnInterstitialLoaded), handler);
    void RemoveOnInterstitialLoadFailed(Action<string>? handler) => Handlers.Remove(nameof(OnInterstitialLoadFailed), handler);
    void RemoveOnInterstitialShown(Action<string>? handler) => Handlers.Remove(nameof(OnInterstitialShown), handler);
    void RemoveOnInterstitialShowFailed(Action<string>? handler) => Handlers.Remove(nameof(OnInterstitialShowFailed), handler);
    void RemoveOnInterstitialImpression(Action<string>? handler) => Handlers.Remove(nameof(OnInterstitialImpression), handler);
    void RemoveOnInterstitialDismissed(Action? handler) => Handlers.Remove(nameof(OnInterstitialDismissed), handler);
    void RemoveOnInterstitialClicked(Action? handler) => Handlers.Remove(nameof(OnInterstitialClicked), handler);

    void OnInterstitialLoaded(string loadInfoJson) => Handlers.Call(nameof(OnInterstitialLoaded), loadInfoJson);
    void OnInterstitialLoadFailed(string failureInfoJson) => Handlers.Call(nameof(OnInterstitialLoadFailed), failureInfoJson);
    void OnInterstitialShown(string impressionDataJson) => Handlers.Call(nameof(OnInterstitialShown), impressionDataJson);
    void OnInterstitialShowFailed(string failureInfoJson) => Handlers.Call(nameof(OnInterstitialShowFailed), failureInfoJson);
    void OnInterstitialImpression(string impressionDataJson) => Handlers.Call(nameof(OnInterstitialImpression), impressionDataJson);
    void OnInterstitialDismissed() => Handlers.Call(nameof(OnInterstitialDismissed));
    void OnInterstitialClicked() => Handlers.Call(nameof(OnInterstitialClicked));
}
