using Kinloft.Common;

namespace Hollyrest;

// The player's phone number. Neither the number nor the verification code may be logged.
public partial class FriendsManager
{
    PhoneData? linking;

    public static bool HasPhoneNumber() => !string.IsNullOrEmpty(GlobalData.UserData?.Profile?.PhoneNumber);

    /// Sends a verification code by text message. False if the number doesn't exist or the request failed.
    public async Task<bool> LinkPhoneNumber(PhoneData data)
    {
        if (!IsFeatureEnabled) return false;
        linking = data;
        return CheckSuccess(await FriendsServices.AuthenticatePhoneNumber(data.Country, data.Phone));
    }

    /// Null when there was no answer.
    public async Task<bool?> ValidateSMSCode(string code)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.ValidateSmsCode(code);
        if (!this.Exists()) return null;
        if (!answer.IsSuccess) return ErrorUtils.NetworkErrors.Contains(answer.Error!.ErrorCode) && !CheckSuccess(answer) ? null : false;
        Engine.Get<TextMessages>()?.Clear();
        GlobalData.UserData?.Profile?.PhoneNumber = $"+{linking?.Country}{linking?.Phone}";
        return true;
    }

    public async Task UnlinkPhone()
    {
        if (!IsFeatureEnabled || !CheckSuccess(await FriendsServices.UnlinkPhoneNumber())) return;
        (Contacts, IsContactsLinked) = ([], false);
        GlobalData.UserData?.Profile?.PhoneNumber = null;
        EventManager.Invoke(GameEvent.OnContactsUpdated);
        // Some of the suggested friends come from the contacts.
        _ = FetchSuggestedFriendsList();
    }

    /// Returns whether the request succeeded, and shows an error otherwise.
    bool CheckSuccess(Response answer)
    {
        if (!this.Exists()) return false;
        if (!answer.IsSuccess) ErrorUtils.HandleError(answer.Error, showDefaultError: true);
        return answer.IsSuccess;
    }
}
