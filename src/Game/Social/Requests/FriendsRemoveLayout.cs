namespace Hollyrest;

/// Ends a friendship.
public class FriendsRemoveLayout : Layout<int>
{
    readonly Button removeButton = null!;

    int userId;
    Task? removing;

    /// Takes the friend's id.
    protected override void Take(int id) => userId = id;

    public async void OnRemovePressed()
    {
        if (removing is { IsCompleted: false } || Engine.Get<FriendsManager>() is not { } friends) return;
        // By the time of the answer it may stand for somebody else.
        int friend = userId;
        var task = friends.DeleteFriend(friend, "profile");
        removing = task;
        if (await Busy.While(removeButton, task)) EventManager.Invoke(UIEvent.OnFriendRemoved, friend);
    }
}
