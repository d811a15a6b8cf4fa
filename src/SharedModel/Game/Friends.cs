using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Gifting;

namespace Verrow.Common.Friends;

public enum FriendsUserStatus
{
    Unknown,
    Accepted,

    /// The player has invited them.
    Sent,

    /// They have invited the player.
    Pending,

    Declined,
    Unavailable,
}

public enum FriendshipSourceEnum
{
    SearchOrSuggestion,
    SocialInvites,
    Facebook,
    AddressBook,
}

/// Where in the game an invitation was made.
public enum InviteSource
{
    Unknown,
    Suggestions,
    Club,
    Search,
    Profile,
    InviteToApp,
}

public enum InviteReply
{
    Unknown,
    Accept,
    Decline,
}

/// A friend, or someone who may become one.
[ProtoContract]
public class FriendsUserDto
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
    [ProtoMember(2)] public string? Description { get; set; }
    [ProtoMember(3)] public FriendsUserStatus Status { get; set; }
    [ProtoMember(4)] public DateTime LastLoginTime { get; set; }

    /// The player has seen this invitation.
    [ProtoMember(5)] public bool IsRead { get; set; }

    /// Localisation key of the line under the name.
    [ProtoMember(6)] public string? DescriptionKey { get; set; }

    /// Values for the placeholders in that line.
    [ProtoMember(7)] public Dictionary<string, string>? DynamicContent { get; set; }

    /// Status of this player's request for a seed pack.
    [ProtoMember(8)] public AskForGiftStatusDto? AskForGiftStatus { get; set; }

    [ProtoMember(9)] public FriendshipSourceEnum FriendshipSource { get; set; }
}

public class FriendsUserDataModel
{
    public FriendsUserStatus Status { get; set; }
    public long FriendsCount { get; set; }
    public ProfileDto? Profile { get; set; }
}

[ProtoContract]
public class GetFriendsListResponse
{
    [ProtoMember(1)] public List<int>? FriendsUserIds { get; set; }
}

/// Results of a search for players.
[ProtoContract]
public class VerrowFriendsResponse
{
    /// Players who aren't friends yet.
    [ProtoMember(1)] public List<FriendsUserDto>? InGameUsers { get; set; }

    [ProtoMember(2)] public List<FriendsUserDto>? Friends { get; set; }
}

[ProtoContract]
public class AddFriendRequest : Request
{
    [ProtoMember(1)] public int FriendUserId { get; set; }
}

[ProtoContract]
public class RemoveFriendRequest : Request
{
    [ProtoMember(1)] public int FriendUserId { get; set; }
}

/// Invites a player, or takes the invitation back.
[ProtoContract]
public class InviteRequest : Request
{
    [ProtoMember(1)] public int InvitedUserId { get; set; }
    [ProtoMember(2)] public InviteSource Source { get; set; }
}

[ProtoContract]
public class ReplyInviteRequest : Request
{
    [ProtoMember(1)] public int InviterUserId { get; set; }
    [ProtoMember(2)] public InviteReply Reply { get; set; }
}

[ProtoContract]
public class ReplyInviteResponse
{
    /// Where the answered invitation had been made.
    [ProtoMember(1)] public InviteSource Source { get; set; }
}

[ProtoContract]
public class ReadInvitesRequest : Request
{
    [ProtoMember(1)] public List<int>? InviterUserIds { get; set; }
}

[ProtoContract]
public class UnreadInvitesCountResponse
{
    [ProtoMember(1)] public int Count { get; set; }

    [ProtoMember(2)] public int UnrepliedCount { get; set; }
}

[ProtoContract, ServerEventData]
public class InviteSentEvent
{
    [ProtoMember(1)] public int InviterUserId { get; set; }
    [ProtoMember(2)] public int InvitedUserId { get; set; }
}

[ProtoContract, ServerEventData]
public class InviteReplyEvent
{
    [ProtoMember(1)] public int InviterUserId { get; set; }
    [ProtoMember(2)] public int InvitedUserId { get; set; }
}
