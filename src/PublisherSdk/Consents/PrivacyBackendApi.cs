using System.Runtime.CompilerServices;

namespace Aldervane.Common.Backend;

/// Asks the publisher what the player has said elsewhere of sharing his data.
public sealed class PrivacyBackendApi(IEngineFacade engineFacade, UserIdProvider userIdProvider)
{
    bool isRefreshing;

    /// Where the answer stands, below the services' address: {0} is the application, {1} the player.
    public string DataSharingConsentUrl { get; set; } = "/v1/apps/{0}/user/{1}/data_sharing_consent";

    /// One request at a time, and none as long as nobody is signed in, or he hasn't agreed to it: when he has, he may be another.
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
