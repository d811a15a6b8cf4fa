using System.Numerics;

namespace Hollyrest;

/// Placeholder in the friends list while the player has no friends.
public class NoFriendsBanner : FriendsBanner
{
    public override Vector2 GetSize(Vector2 container, object? data) => container with { Y = container.X / 2 };
}
