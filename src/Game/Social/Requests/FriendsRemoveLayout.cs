namespace Hollyrest;

/// Explains and confirms the removal of a friend.
public class FriendsRemoveLayout : Layout<int>
{
    readonly Button removeButton = null!;

    int userId;
    Task? removing;

    protected override void Take(int id) => userId = id;

    public async void OnRemovePressed()
    {
        if (removing is { IsCompleted: false } || Engine.Get<FriendsManager>() is not { } friends) return;
        // The view may show another friend by the time of the response.
        int friend = userId;
        var task = friends.DeleteFriend(friend, "profile");
        removing = task;
        if (await Busy.While(removeButton, task)) EventManager.Invoke(UIEvent.OnFriendRemoved, friend);
    }
}
