using Tollmere.Transactions;
using Verrow.Common.Friends;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Makes rows of friends, and of the ways to find more.
public static class FriendsUtils
{
    static readonly TimeSpan maxShownAbsence = TimeSpan.FromDays(14);

    static FriendsManager? Manager => Engine.Get<FriendsManager>();

    public static List<FriendUserData> ToFriendUserData(List<FriendsUserDto>? dtoList) => [.. (dtoList ?? []).Select(static dto => new FriendUserData(dto))];

    public static FriendsUserStatus GetFriendStatus(int id) => Manager?.Find(id)?.Status ?? FriendsUserStatus.Unknown;

    /// Shows how long ago a player was active. Hidden after two weeks, when it is kinder to say nothing.
    public static void SetLastLoginTime(Pill pill, DateTime lastLoginTime)
    {
        var away = Time.ToTimeSpan(Time.Now - Time.ToLong(lastLoginTime));
        bool shows = away > TimeSpan.Zero && away <= maxShownAbsence;
        pill.SetActive(shows);
        if (shows) pill.Set(TextFormat.GetTimeReallyShort(away));
    }

    // ---- rows ----

    public static List<FriendButtonData> GetButtonData(List<FriendUserData>? friends, InviteSource source) =>
        [.. (friends ?? []).Select(friend => new FriendButtonData { InviteSource = source }.Set(friend))];

    public static List<FriendButtonData> GetContactButtonData() => [.. (Manager?.Contacts ?? []).Select(static contact => new FriendButtonData
    {
        Text = contact.Name,
        UserData = new(GlobalData.UserData?.Profile) { Status = FriendsUserStatus.Unknown },
        ButtonText = StringConstants.Friends.Invite,
        InviteSource = InviteSource.InviteToApp,
        OnButtonPressed = () =>
        {
            EventManager.Invoke(AnalyticsEvent.OnInviteContactFromSearch);
            FriendsManager.LinkInvite("FriendsPopup");
        },
    })];

    // ---- ways to find friends ----

    public enum ContactSource
    {
        None,
        Facebook,
        Contacts,
        Invite,
    }

    public static List<FriendButtonData> GetContactSourcesData() =>
        [.. FriendsManager.IsFacebookConnected ? (FriendButtonData[])[] : [GetFacebookButtonData()], GetContactsButtonData(), GetInviteButtonData()];

    /// Header of the ways to find friends; null once Facebook and the contacts are linked.
    public static string? SourcesHeader => FriendsManager.IsFacebookConnected && Manager?.IsContactsLinked == true ? null : StringConstants.Friends.LinkYourContacts;

    public static FriendButtonData GetFacebookButtonData() => new()
    {
        Text = StringConstants.Friends.FacebookFriends,
        Description = StringConstants.Friends.LinkYourFacebook,
        Image = "facebook",
        ButtonText = StringConstants.SSO.SignInLower,
        IncentiveText = GetIncentive(Configs.ConnectReward, Engine.Get<AchievementsManager>()?.FacebookRewarded),
        Style = "facebook",
        Source = ContactSource.Facebook,
        OnButtonPressed = FacebookLogin,
    };

    public static FriendButtonData GetContactsButtonData()
    {
        bool isLinked = Manager?.IsContactsLinked == true;
        return new()
        {
            Text = isLinked ? StringConstants.Friends.YourContacts : StringConstants.Friends.Contacts,
            Description = isLinked ? "" : StringConstants.Friends.SyncYourContacts,
            Image = "contacts",
            ButtonText = isLinked ? StringConstants.Friends.Invite : StringConstants.Friends.Sync,
            IncentiveText = GetIncentive(Configs.SyncContactsReward, Engine.Get<AchievementsManager>()?.ContactsSyncRewarded),
            Style = "invite",
            Source = ContactSource.Contacts,
            OnButtonPressed = isLinked ? FriendsManager.ShowContacts : static () => Manager?.BeginContactSyncFlow(),
        };
    }

    public static FriendButtonData GetInviteButtonData() => new()
    {
        Text = StringConstants.Friends.InviteToHollyrest,
        Image = "invite",
        ButtonText = StringConstants.Friends.Invite,
        Style = "invite",
        Source = ContactSource.Invite,
        OnButtonPressed = FriendsManager.SendInvite,
    };

    static string GetIncentive(string? reward, bool? isRewarded) =>
        isRewarded != true && GetSyncReward(reward) is { IsDefault: false } some ? TextFormat.ToCurrencyLabel(some) : "";

    public static LineItem GetSyncReward(string? rewardJson) =>
        string.IsNullOrEmpty(rewardJson) ? default : TransactionUtilities.ToLineItems(rewardJson).FirstOrDefault();

    public static void FacebookLogin()
    {
        if (SSOUtilities.Facebook is { IsPending: false, IsConnected: false } facebook) _ = IncentiveRewardsUtils.SignInForReward(facebook);
    }

    // ---- borrowing ----

    /// Inverts the friends' inventories into owners by item. Null if nobody lends anything; items whose owner can't be loaded are left out.
    public static async Task<FriendsItemData?> ToFriendsItemData(Dictionary<int, List<int>?>? inventories)
    {
        if (inventories is not { Count: > 0 } || Engine.Get<UserManager>() is not { } users) return null;
        inventories.Remove(GlobalData.UserId);
        var fetched = inventories.Count == 0 ? [] : await users.FetchProfiles([.. inventories.Keys]);
        var friends = inventories.Keys.Select(id => fetched.Find(one => one?.UserId == id) ?? Manager?.Find(id)?.Profile);
        var owned = friends.OfType<ProfileData>()
            .SelectMany(friend => (inventories.GetValueOrDefault(friend.UserId) ?? []).Select(item => (item, friend)));
        var owners = owned.ToLookup(static one => one.item, static one => one.friend);
        // The first owner is the default lender, so the order is random to share the borrowing among friends.
        return new([.. owners.Select(static one => one.Key)], [.. owners.Select(static one => one.Shuffle().ToList())]);
    }
}
