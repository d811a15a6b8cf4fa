namespace Aldervane.Ads.Listeners;

public interface IOfferWallEventsListener : IEventsListener
{
    void SetOnOfferWallLoaded(Action<string>? handler) => Handlers.Add(nameof(OnOfferWallLoaded), handler);
    void SetOnOfferWallLoadFailed(Action<string>? handler) => Handlers.Add(nameof(OnOfferWallLoadFailed), handler);
    void SetOnOfferWallShown(Action<string>? handler) => Handlers.Add(nameof(OnOfferWallShown), handler);
    void SetOnOfferWallShowFailed(Action<string>? handler) => Handlers.Add(nameof(OnOfferWallShowFailed), handler);
    void SetOnOfferWallImpression(Action<string>? handler) => Handlers.Add(nameof(OnOfferWallImpression), handler);
    void SetOnOfferWallDismissed(Action? handler) => Handlers.Add(nameof(OnOfferWallDismissed), handler);
    void SetOnOfferWallClicked(Action? handler) => Handlers.Add(nameof(OnOfferWallClicked), handler);

    void RemoveOnOfferWallLoaded(Action<string>? handler) => Handlers.Remove(nameof(OnOfferWallLoaded), handler);
    void RemoveOnOfferWallLoadFailed(Action<string>? handler) => Handlers.Remove(nameof(OnOfferWallLoadFailed), handler);
    void RemoveOnOfferWallShown(Action<string>? handler) => Handlers.Remove(nameof(OnOfferWallShown), handler);
    void RemoveOnOfferWallShowFailed(Action<string>? handler) => Handlers.Remove(nameof(OnOfferWallShowFailed), handler);
    void RemoveOnOfferWallImpression(Action<string>? handler) => Handlers.Remove(nameof(OnOfferWallImpression), handler);
    void RemoveOnOfferWallDismissed(Action? handler) => Handlers.Remove(nameof(OnOfferWallDismissed), handler);
    void RemoveOnOfferWallClicked(Action? handler) => Handlers.Remove(nameof(OnOfferWallClicked), handler);

    void OnOfferWallLoaded(string loadInfoJson) => Handlers.Call(nameof(OnOfferWallLoaded), loadInfoJson);
    void OnOfferWallLoadFailed(string failureInfoJson) => Handlers.Call(nameof(OnOfferWallLoadFailed), failureInfoJson);
    void OnOfferWallShown(string impressionDataJson) => Handlers.Call(nameof(OnOfferWallShown), impressionDataJson);
    void OnOfferWallShowFailed(string failureInfoJson) => Handlers.Call(nameof(OnOfferWallShowFailed), failureInfoJson);
    void OnOfferWallImpression(string impressionDataJson) => Handlers.Call(nameof(OnOfferWallImpression), impressionDataJson);
    void OnOfferWallDismissed() => Handlers.Call(nameof(OnOfferWallDismissed));
    void OnOfferWallClicked() => Handlers.Call(nameof(OnOfferWallClicked));
}
