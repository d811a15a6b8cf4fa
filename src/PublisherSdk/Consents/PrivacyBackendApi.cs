namespace Aldervane.Common.Backend;

/// Asks the publisher what the player has said elsewhere of sharing his data.
public sealed class PrivacyBackendApi(IEngineFacade engineFacade, UserIdProvider userIdProvider)
{
    bool isRefreshing;

    /// One request at a time, and none as long as nobody is signed in, or he hasn't agreed to it: when he has, he may be another.
    public void RefreshDataSharingConsent(Action<bool> onAnswer)
    {
        if (isRefreshing || AldervaneWebRequest.IsAllowed != true || userIdProvider.UserId is not { Length: > 0 } userId) return;
        isRefreshing = true;
        engineFacade.StartRoutine(AldervaneWebRequest.Send("GET", $"/v1/apps/{CommonConfig.GetConfig().ApiKey}/user/{userId}/data_sharing_consent", answer =>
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
