using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.User;

/// The kinds of test account that the server can make up.
public static class TestUserProfilesTypesEnum
{
    public enum TestUserProfilesTypes
    {
        Legacy,
        New,
        BunchOfItems,
        BunchOfEntries,
        BunchOfInboxMessages,
        Random,
    }
}

[ProtoContract]
public class GenerateUserProfilesRequest
{
    [ProtoMember(1)] public int AmountOfUsers { get; set; }
    [ProtoMember(2)] public int? AmountOfItemsPerUser { get; set; }
    [ProtoMember(3)] public int? AmountOfEntriesPerUser { get; set; }
    [ProtoMember(4)] public int? AmountOfInboxMessagesPerUser { get; set; }
    [ProtoMember(5)] public TestUserProfilesTypesEnum.TestUserProfilesTypes UserType { get; set; }

    /// Fills this account instead of making new ones.
    [ProtoMember(6)] public int? UserId { get; set; }
}

[ProtoContract]
public class GenerateUserProfileResponse : Response
{
    [ProtoMember(101)] public DetailedTestUserProfile? User { get; set; }
}

[ProtoContract]
public class GenerateUserProfilesResponse : Response
{
    [ProtoMember(101)] public List<string>? UserIds { get; set; }
    [ProtoMember(102)] public List<DetailedTestUserProfile>? UserProfilesDetails { get; set; }
}

[ProtoContract]
public class DetailedTestUserProfile
{
    [ProtoMember(1)] public int UserId { get; set; }

    [ProtoMember(2)] public string? Secret { get; set; }

    [ProtoMember(3)] public string? Type { get; set; }
    [ProtoMember(4)] public int? AmountOfItems { get; set; }
    [ProtoMember(5)] public int? AmountOfEntries { get; set; }
    [ProtoMember(6)] public int? AmountOfInboxMessages { get; set; }
    [ProtoMember(7)] public int? AmountOfCoins { get; set; }
    [ProtoMember(8)] public int? AmountOfDiamonds { get; set; }
}

[ProtoContract]
public class SendPushNotificationRequest
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public int? SenderId { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    [ProtoMember(4)] public string? Title { get; set; }
}

/// A message to the operators.
[ProtoContract]
public class SendSlackMessageRequest : Request
{
    [ProtoMember(1)] public string? Message { get; set; }
}
