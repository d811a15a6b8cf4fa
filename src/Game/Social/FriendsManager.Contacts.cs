using Kinloft.Common;

namespace Hollyrest;

// People whom the player's address book knows.
public partial class FriendsManager
{
    internal const string ContactsPermission = "contacts";

    bool isFindingContacts;

    /// Those who don't play yet.
    public List<Contact> Contacts { get; private set; } = [];

    public bool IsContactsLinked
    {
        get => Flags.GetFlag(SaveKeys.FriendsFlags.ContactsLinked, false);
        set => Flags.SaveFlag(SaveKeys.FriendsFlags.ContactsLinked, value);
    }

    /// Finds out which of them play. That takes a number of the player's own.
    public void BeginContactSyncFlow()
    {
        if (HasPhoneNumber())
        {
            RequestContactPermissions(isWished: true);
            return;
        }
        string? popup = CanvasManager.Instance?.TopPopup?.Name;
        CanvasManager.Instance?.ClearPopupStack();
        EventManager.Invoke(UIEvent.OnFriendsSearchPopupClosed);
        CanvasManager.Instance?.OpenPopup<PhoneLinkingPopup>(popup);
    }

    /// At each start, as the address book may have changed.
    void CheckContacts()
    {
        if (HasPhoneNumber()) RequestContactPermissions(isWished: false);
    }

    /// Who has refused is asked again, at each start, too. The callback follows in any case.
    public void RequestContactPermissions(bool isWished, Action? callback = null)
    {
        bool isAsked = false;
        IPhone.Current.AskFor(ContactsPermission, async isAllowed =>
        {
            if (isAsked) EventManager.Invoke(AnalyticsEvent.OnContactsPermissionRequested, isAllowed);
            if (isAllowed) await FindContacts(isWished);
            else Log.LogChannel("Denied contact permissions");
            callback?.Invoke();
        }, isAgain: true);
        // What he has allowed before was there at once.
        isAsked = true;
    }

    async Task FindContacts(bool isWished)
    {
        if (isFindingContacts || !IsFeatureEnabled) return;
        isFindingContacts = true;
        try
        {
            var byName = StringComparer.Create(TextFormat.GetCurrentCulture(), ignoreCase: false);
            var contacts = await IContacts.Current.Fetch();
            if (!await SyncContacts([.. contacts.OrderBy(static one => one.Name, byName)], isWished)) return;
            if (Engine.Get<AchievementsManager>() is { } achievements) await achievements.FetchAchievementProgress();
            await Task.WhenAll(UpdateFriends(), FetchSuggestedFriendsList());
            if (this.Exists()) EventManager.Invoke(GameEvent.OnContactsUpdated);
        }
        catch (Exception exception) { Log.LogException(exception, "Exception thrown when parsing contacts"); }
        finally { isFindingContacts = false; }
    }

    /// Those who play already needn't be invited.
    async Task<bool> SyncContacts(List<Contact> contacts, bool isWished)
    {
        var answer = await FriendsServices.SyncContacts([.. contacts.SelectMany(static one => one.Phones)]);
        if (!this.Exists()) return false;
        if (!answer.IsSuccess)
        {
            if (isWished) ErrorUtils.HandleError(answer.Error, showDefaultError: true);
            return false;
        }
        var players = answer.Data?.PhoneNumbersToUserIds ?? [];
        Contacts = contacts.FindAll(one => !one.Phones.Any(players.ContainsKey));
        return IsContactsLinked = true;
    }
}
