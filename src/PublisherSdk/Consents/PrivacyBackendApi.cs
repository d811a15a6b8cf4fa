using System.Collections;

namespace Aldervane.Common.Backend;

/// Asks the publisher what the player has said elsewhere of sharing his data.
public sealed class PrivacyBackendApi(IEngineFacade engineFacade, UserIdProvider userIdProvider)
{
    bool isRefreshing;

    /// One request at a time, and none as long as nobody is signed in.
    public void RefreshDataSharingConsent(Action<bool> onAnswer)
    {
        if (isRefreshing || string.IsNullOrEmpty(userIdProvider.UserId)) return;
        isRefreshing = true;
        engineFacade.StartRoutine(Refresh(userIdProvider.UserId, onAnswer));
    }

    IEnumerator Refresh(string userId, Action<bool> onAnswer)
    {
        var config = CommonConfig.GetConfig();
        using var request = new WebRequest("GET", config.AddressOf($"/v1/apps/{config.ApiKey}/user/{userId}/data_sharing_consent"));
        yield return request.Perform();
        isRefreshing = false;
        if (request.Result != WebResult.Success)
            XKWLogger.LogWarning($"Failed to download Third Party Sharing Consent flag for current user. {request.Error}");
        else if (bool.TryParse(request.Text, out bool isGranted)) onAnswer(isGranted);
        else if (request.Text.Length > 0) XKWLogger.LogWarning($"Invalid response for Third Party Sharing Consent flag. {request.Text}");
    }
}
