namespace Aldervane.Ads.Listeners;

/// Callbacks for banners ("ad views"), which stay on screen during play.
public interface IAdViewEventsListener : IEventsListener
{
    void SetOnAdViewLoaded(Action<string>? handler) => Handlers.Add(nameof(OnAdViewLoaded), handler);
    void SetOnAdViewLoadFailed(Action<string>? handler) => Handlers.Add(nameof(OnAdViewLoadFailed), handler);
    void SetOnAdViewWillShow(Action<string>? handler) => Handlers.Add(nameof(OnAdViewWillShow), handler);
    void SetOnAdViewShown(Action<string>? handler) => Handlers.Add(nameof(OnAdViewShown), handler);
    void SetOnAdViewShowFailed(Action<string>? handler) => Handlers.Add(nameof(OnAdViewShowFailed), handler);
    void SetOnAdViewImpression(Action<string>? handler) => Handlers.Add(nameof(OnAdViewImpression), handler);
    void SetOnAdViewClicked(Action? handler) => Handlers.Add(nameof(OnAdViewClicked), handler);
    void SetOnAdViewDismissed(Action<string>? handler) => Handlers.Add(nameof(OnAdViewDismissed), handler);

    void RemoveOnAdViewLoaded(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewLoaded), handler);
    void RemoveOnAdViewLoadFailed(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewLoadFailed), handler);
    void RemoveOnAdViewWillShow(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewWillShow), handler);
    void RemoveOnAdViewShown(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewShown), handler);
    void RemoveOnAdViewShowFailed(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewShowFailed), handler);
    void RemoveOnAdViewImpression(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewImpression), handler);
    void RemoveOnAdViewClicked(Action? handler) => Handlers.Remove(nameof(OnAdViewClicked), handler);
    void RemoveOnAdViewDismissed(Action<string>? handler) => Handlers.Remove(nameof(OnAdViewDismissed), handler);

    void OnAdViewLoaded(string loadInfoJson) => Handlers.Call(nameof(OnAdViewLoaded), loadInfoJson);
    void OnAdViewLoadFailed(string failureInfoJson) => Handlers.Call(nameof(OnAdViewLoadFailed), failureInfoJson);
    void OnAdViewWillShow(string impressionDataJson) => Handlers.Call(nameof(OnAdViewWillShow), impressionDataJson);
    void OnAdViewShown(string impressionDataJson) => Handlers.Call(nameof(OnAdViewShown), impressionDataJson);
    void OnAdViewShowFailed(string failureInfoJson) => Handlers.Call(nameof(OnAdViewShowFailed), failureInfoJson);
    void OnAdViewImpression(string impressionDataJson) => Handlers.Call(nameof(OnAdViewImpression), impressionDataJson);
    void OnAdViewClicked() => Handlers.Call(nameof(OnAdViewClicked));
    void OnAdViewDismissed(string dismissInfoJson) => Handlers.Call(nameof(OnAdViewDismissed), dismissInfoJson);
}
