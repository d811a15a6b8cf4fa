using Verrow.Common.Friends;

namespace Hollyrest;

/// Asks whether the player wants to take a request back.
public class FriendsRetractInvitePopup : Panel
{
    readonly Button unsendButton = null!;

    FriendUserData? friend;
    int index;
    Task? retracting;

    /// The data is a tuple of the player who got the request and the index of the pressed row.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is (FriendUserData who, int where)) (friend, index) = (who, where);
    }

    public async void OnUnsendPressed()
    {
        if (retracting is { IsCompleted: false } || friend?.Profile is not { UserId: var id } || Engine.Get<FriendsManager>() is not { } friends) return;
        var task = friends.RetractInvite(id, InviteSource.Profile);
        retracting = task;
        bool isRetracted = await Busy.While(unsendButton, task);
        if (!this.Exists() || !isRetracted && !friends.IsUserMyFriend(id)) return;
        if (isRetracted) Tell(id);
        if (friend.Profile?.UserId == id) OnClosePressed();
    }

    void Tell(int id)
    {
        var canvas = CanvasManager.Instance;
        bool isSearching = canvas?.HasOpenPopupOfType<FriendsSearchPopup>() == true;
        string source = canvas?.IsTopScreen<ProfileScreen>() == true ? "profile" : "suggestions";
        EventManager.Invoke(isSearching ? AnalyticsEvent.OnRetractFromSearch : AnalyticsEvent.OnRetractFromProfile);
        EventManager.Invoke(AnalyticsEvent.OnInviteUnsent, (id, $$"""{"friend_invite_source":"{{source}}", "placement":{{index}}}"""));
        EventManager.Invoke(UIEvent.OnFriendRetracted, id);
    }
}
