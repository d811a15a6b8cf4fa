using Kinloft.Common;

namespace Hollyrest;

// The player's own number. Neither it nor its code gets into a log.
public partial class FriendsManager
{
    PhoneData? linking;

    public static bool HasPhoneNumber() => !string.IsNullOrEmpty(GlobalData.UserData?.Profile?.PhoneNumber);

    /// Sends a code there. False when there is no such number, or no answer.
    public async Task<bool> LinkPhoneNumber(PhoneData data)
    {
        if (!IsFeatureEnabled) return false;
        linking = data;
        return Succeeds(await FriendsServices.AuthenticatePhoneNumber(data.Country, data.Phone));
    }

    /// Null when there was no answer.
    public async Task<bool?> ValidateSMSCode(string code)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.ValidateSmsCode(code);
        if (!this.Exists()) return null;
        if (!answer.IsSuccess) return ErrorUtils.NetworkErrors.Contains(answer.Error!.ErrorCode) && !Succeeds(answer) ? null : false;
        Engine.Get<TextMessages>()?.Clear();
        GlobalData.UserData?.Profile?.PhoneNumber = $"+{linking?.Country}{linking?.Phone}";
        return true;
    }

    public async Task UnlinkPhone()
    {
        if (!IsFeatureEnabled || !Succeeds(await FriendsServices.UnlinkPhoneNumber())) return;
        (Contacts, IsContactsLinked) = ([], false);
        GlobalData.UserData?.Profile?.PhoneNumber = null;
        EventManager.Invoke(GameEvent.OnContactsUpdated);
        // Some of them were suggested as friends.
        _ = FetchSuggestedFriendsList();
    }

    /// Otherwise the player reads why not.
    bool Succeeds(Response answer)
    {
        if (!this.Exists()) return false;
        if (!answer.IsSuccess) ErrorUtils.HandleError(answer.Error, showDefaultError: true);
        return answer.IsSuccess;
    }
}
