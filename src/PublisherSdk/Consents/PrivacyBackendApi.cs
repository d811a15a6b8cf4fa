using System.Runtime.CompilerServices;

namespace Aldervane.Common.Backend;

/// Fetches the data-sharing consent that the publisher has stored for the player.
public sealed class PrivacyBackendApi(IEngineFacade engineFacade, UserIdProvider userIdProvider)
{
    bool isRefreshing;

    /// Path of the request, relative to the publisher's services. {0} is the API key, {1} the player's id.
    public string DataSharingConsentUrl { get; set; } = "/v1/apps/{0}/user/{1}/data_sharing_consent";

    /// Sends one request at a time, and only for a signed-in player who has already consented. Waiting for consent is no option: it may come from another
    /// player.
    public void RefreshDataSharingConsent(Action<bool> onAnswer)
    {
        if (isRefreshing || AldervaneWebRequest.IsAllowed != true || userIdProvider.UserId is not { Length: > 0 } userId) return;
        isRefreshing = true;
        var address = FormattableStringFactory.Create(DataSharingConsentUrl, CommonConfig.GetConfig().ApiKey, userId);
        engineFacade.StartRoutine(AldervaneWebRequest.Send("GET", address, answer =>
        {
            isRefreshing = false;
            if (answer is null) return;
            if (userId != userIdProvider.UserId) RefreshDataSharingConsent(onAnswer);
            else if (answer.Result != WebResult.Success)
                XKWLogger.LogWarning($"Failed to download Third Party Sharing Consent flag for current user. {answer.Error}");
            else if (bool.TryParse(answer.Text, out bool isGranted)) onAnswer(isGranted);
            else if (answer.Text.Length > 0) XKWLogger.LogWarning($"Invalid response for Third Party Sharing Consent flag. {answer.Text}");
        }));
    }
}
