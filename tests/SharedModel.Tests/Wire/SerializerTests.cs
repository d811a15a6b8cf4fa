using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.Prerequisites;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Wire;

public class SerializerTests
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    [Fact]
    public void Many_threads_may_meet_the_messages_at_once()
    {
        var expected = Messages.All.Select(type => serializer.Serialize(Messages.Sample(type))).ToList();
        var fresh = new ProtobufSerializer(Serializers.Create());

        Parallel.For(0, 4 * Messages.All.Count, new() { MaxDegreeOfParallelism = 8 }, count =>
        {
            var index = count % Messages.All.Count;
            Assert.Equal(expected[index], fresh.Serialize(fresh.Deserialize(expected[index], Messages.All[index])));
        });
    }

    [Fact]
    public void Nesting_beyond_reason_is_refused_and_sensible_nesting_read()
    {
        Assert.IsType<AndPrerequisite>(serializer.Deserialize<Prerequisite>(Nested(50)));
        Assert.Throws<InvalidDataException>(() => serializer.Deserialize<Prerequisite>(Nested(100_000)));
    }

    [Fact]
    public void Only_the_given_part_of_a_buffer_is_read()
    {
        byte[] buffer = [0x0A, 0x01, 0x61, 0xFF, 0xFF];
        Assert.Equal("a", serializer.Deserialize<StringResponse>(buffer, 3).Value);
        Assert.Equal("a", serializer.Deserialize<StringResponse>(new MemoryStream(buffer, 0, 3)).Value);
    }

    [Fact]
    public void A_message_that_fails_to_write_leaves_the_stream_as_it_was()
    {
        var stream = new MemoryStream();
        Assert.ThrowsAny<Exception>(() => serializer.Serialize(stream, new BatchedResponse { Data = [[1], null!] }));
        Assert.Throws<ArgumentNullException>("obj", () => serializer.Serialize(stream, null!));
        Assert.Equal(0, stream.Length);
    }

    [Fact]
    public void Only_the_two_known_content_types_are_taken()
    {
        var named = new ProtobufSerializer(Serializers.Model) { MimeType = "application/json" };
        Assert.Equal("application/x-protobuf", named.MimeType);
        named.MimeType = "application/protobuf";
        Assert.Equal("application/protobuf", named.MimeType);
    }

    [Fact]
    public void Json_becomes_a_plain_tree()
    {
        var json = new MiniJsonSerializer();
        var tree = json.Deserialize<Dictionary<string, object?>>("""{"a":[1,2.5,"ü",true,null,],"b":{"c":9007199254740993}}""");

        Assert.Equal([1L, 2.5, "ü", true, null], (List<object?>)tree!["a"]!);
        Assert.Equal(9007199254740993L, ((Dictionary<string, object?>)tree["b"]!)["c"]);
        Assert.Throws<InvalidCastException>(() => json.Deserialize<Dictionary<string, object?>>("[]"));
        Assert.Empty(json.DeserializeMetadata("null"));
        Assert.Equal(tree["a"], json.Deserialize<Dictionary<string, object?>>(json.Serialize(tree))!["a"]);
    }

    /// Bytes of prerequisites that are nested to the given depth, written from the inside out.
    static byte[] Nested(int depth)
    {
        var backwards = new List<byte>();
        for (; depth > 0; depth--)
        {
            Length(backwards);
            backwards.AddRange([0x06, 0xAA]);
            Length(backwards);
            backwards.AddRange([0x30, 0xEA, 0xE2]);
        }
        backwards.Reverse();
        return [.. backwards];
    }

    static void Length(List<byte> backwards)
    {
        var groups = new List<byte>();
        for (var length = backwards.Count; groups.Count == 0 || length > 0; length >>= 7) groups.Add((byte)(length & 0x7F | (length > 0x7F ? 0x80 : 0)));
        groups.Reverse();
        backwards.AddRange(groups);
    }
}
