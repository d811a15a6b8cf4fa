using System.Numerics;

namespace Hollyrest;

/// Stands where the player's friends will be.
public class NoFriendsBanner : FriendsBanner
{
    public override Vector2 GetSize(Vector2 container, object? data) => container with { Y = container.X / 2 };
}
