using Kinloft.Common;

namespace Hollyrest;

// Finding friends by the player's address book.
public partial class FriendsManager
{
    internal const string ContactsPermission = "contacts";

    bool isFindingContacts;

    /// Contacts who don't play yet.
    public List<Contact> Contacts { get; private set; } = [];

    public bool IsContactsLinked
    {
        get => Flags.GetFlag(SaveKeys.FriendsFlags.ContactsLinked, false);
        set => Flags.SaveFlag(SaveKeys.FriendsFlags.ContactsLinked, value);
    }

    /// Finds out which contacts play. This requires a verified phone number, which the player is asked for first.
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

    /// Asks for access to the contacts, even if the player has denied it before. The callback runs in either case; isWished is whether the player started this
    /// and sees errors.
    public void RequestContactPermissions(bool isWished, Action? callback = null)
    {
        bool isAsked = false;
        IDevice.Current.RequestPermission(ContactsPermission, async isAllowed =>
        {
            if (isAsked || isWished) EventManager.Invoke(AnalyticsEvent.OnContactsPermissionRequested, isAllowed);
            if (isAllowed) await FindContacts(isWished);
            else Log.LogChannel("Denied contact permissions");
            callback?.Invoke();
        }, isAgain: true);
        // If access was granted before, the callback has already run synchronously. Analytics then only record it if the player started this.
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

    /// Sends the phone numbers to the server, and keeps only the contacts who don't play yet, since the others needn't be invited.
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
