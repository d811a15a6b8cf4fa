using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.Loot;
using Kinloft.Common.ResourceGeneration;
using Kinloft.Common.ScheduledEvents;
using ProtoBuf;
using Verrow.Client.Serializers;
using Verrow.Common.Friends;
using Verrow.Common.Nurture;

namespace SharedModel.Tests.Game;

/// Tests forward compatibility: known data arrives intact although a newer server sends more.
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
            NurtureInProgress =
            [
                new() { Guid = "rose", StageIndex = 2, Visitors = new() { ["bee"] = new() } },
                new() { Guid = "fern", NurtureCollectionId = 0 },
            ],
            Gardener = new() { Name = "Tom" },
            Weather = -1,
        });

        Assert.Equal(("12", expires), (status.Sprout!.Id, status.Sprout.ExpiresOn));
        Assert.Equal([("rose", 2, null), ("fern", 0, 0)], status.NurtureInProgress!.Select(plant => (plant.Guid, plant.StageIndex, plant.NurtureCollectionId)));
    }

    [Fact]
    public void New_kinds_keep_their_place_among_those_that_are_known()
    {
        var schedule = Read<ScheduledDatesDto>("0A 04 9A EB 30 00 0A 04 8A EA 30 00").Schedule!;
        Assert.Equal([typeof(UnknownScheduledDate), typeof(FixedScheduledDate)], schedule.Select(date => date.GetType()));

        var table = Read<LootItem>("C2 A8 31 09 CA 0C 06 0A 04 92 AA 31 00");
        Assert.IsType<UnknownLootItem>(((SingleItemLootTable)table).Entries![0].Item);

        Assert.Null(Read<LootGeneratorDto>("0A 06 0A 04 92 AA 31 00").Generator);
        Assert.Equal(TimeSpan.FromDays(1), Read<PassiveResourceGenerator>("9A EB 30 02 08 01 0A 02 08 02").Interval);
    }

    static T Read<T>(string bytes) => serializer.Deserialize<T>(Convert.FromHexString(bytes.Replace(" ", "")));
}
