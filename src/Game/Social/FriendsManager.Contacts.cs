using Kinloft.Client.Contacts;

namespace Hollyrest;

// People whom the player's telephone knows.
public partial class FriendsManager
{
    /// Those who don't play yet.
    public List<Contact> Contacts { get; private set; } = [];

    public bool IsContactsLinked { get => flags.GetFlag("contacts_linked", false); set => flags.SaveFlag("contacts_linked", value); }

    public static bool HasPhoneNumber() => !string.IsNullOrEmpty(GlobalData.UserData?.Profile?.PhoneNumber);

    /// Finds out which of them play. That takes a number of the player's own.
    public void BeginContactSyncFlow()
    {
        string? popup = Canvas?.TopPopup?.Name;
        Canvas?.ClearPopupStack();
        Canvas?.OpenPopup("PhoneLinkingPopup", popup);
    }
}
