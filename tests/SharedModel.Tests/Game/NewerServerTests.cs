using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using ProtoBuf;
using Verrow.Client.Serializers;
using Verrow.Common.Friends;
using Verrow.Common.Nurture;

namespace SharedModel.Tests.Game;

/// A server that is ahead of this client sends more than it knows. What it does know arrives whole.
public class NewerServerTests
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    [ProtoContract]
    public class Pet
    {
        [ProtoMember(1)] public string? Name { get; set; }
        [ProtoMember(2)] public double Weight { get; set; }
    }

    [ProtoContract]
    public class NewerFriend : FriendsUserDto
    {
        [ProtoMember(40)] public List<Pet>? Pets { get; set; }
        [ProtoMember(41)] public float Karma { get; set; }
    }

    [ProtoContract]
    public class NewerPlanting : NurtureProgressDto
    {
        [ProtoMember(13)] public Dictionary<string, Pet>? Visitors { get; set; }
    }

    [ProtoContract]
    public class NewerNurtureStatus
    {
        [ProtoMember(2)] public SproutDto? Sprout { get; set; }
        [ProtoMember(3)] public List<NewerPlanting>? NurtureInProgress { get; set; }
        [ProtoMember(6)] public Pet? Gardener { get; set; }
        [ProtoMember(70)] public long Weather { get; set; }
    }

    static T Receive<T>(object sent) => serializer.Deserialize<T>(serializer.Serialize(sent));

    [Fact]
    public void A_friend_list_keeps_every_friend_whatever_is_new_about_them()
    {
        var friends = Receive<Response<List<FriendsUserDto>>>(new Response<List<NewerFriend>>(
        [
            new() { Profile = new() { Id = 7, DisplayName = "Ada" }, Status = (FriendsUserStatus)42, Pets = [new() { Name = "Rex", Weight = 3.5 }, new()] },
            new() { Karma = 1, Profile = new() { Id = 8 }, FriendshipSource = FriendshipSourceEnum.AddressBook, DynamicContent = new() { ["days"] = "3" } },
        ])).Data!;

        Assert.Equal([7, 8], friends.Select(friend => friend.Profile!.Id));
        Assert.Equal(("Ada", (FriendsUserStatus)42), (friends[0].Profile!.DisplayName, friends[0].Status));
        Assert.Equal((FriendshipSourceEnum.AddressBook, "3"), (friends[1].FriendshipSource, friends[1].DynamicContent!["days"]));
    }

    [Fact]
    public void Plants_keep_growing_among_new_fields_at_every_depth()
    {
        var expires = new DateTime(2027, 3, 1, 8, 30, 0);
        var status = Receive<NurtureStatusResponse>(new NewerNurtureStatus
        {
            Sprout = new() { Id = "12", ExpiresOn = expires },
            NurtureInProgress = [new() { Guid = "rose", StageIndex = 2, Visitors = new() { ["bee"] = new() } }, new() { Guid = "fern", NurtureCollectionId = 0 }],
            Gardener = new() { Name = "Tom" },
            Weather = -1,
        });

        Assert.Equal(("12", expires), (status.Sprout!.Id, status.Sprout.ExpiresOn));
        Assert.Equal([("rose", 2, null), ("fern", 0, 0)], status.NurtureInProgress!.Select(plant => (plant.Guid, plant.StageIndex, plant.NurtureCollectionId)));
    }
}
