using Google.Protobuf;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Wire;

/// Tests that damaged and hostile messages are either read or refused with an InvalidDataException, and take little time and memory.
public class HostileBytesTests
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    [Fact]
    public void A_message_cut_inside_a_field_is_refused()
    {
        foreach (var type in Messages.All)
        {
            var whole = serializer.Serialize(Messages.Sample(type));
            var ends = FieldEnds(whole);
            for (var length = 0; length < whole.Length; length++)
                Assert.True(ends.Contains(length) == TryRead(whole[..length], Messages.Root(type)), $"{type} cut to {length} of {whole.Length}");
        }
    }

    [Fact]
    public void Damaged_messages_read_or_are_refused_within_bounds()
    {
        var random = new Random(1);
        var samples = Messages.All.Select(type => (Type: type, Bytes: serializer.Serialize(Messages.Sample(type)))).ToList();
        for (var count = 0; count < 20_000; count++)
        {
            var (type, bytes) = samples[random.Next(samples.Count)];
            TryRead(Damage(bytes, samples[random.Next(samples.Count)].Bytes, random), type);
        }
    }

    [Theory]
    [InlineData("0A FF FF FF FF 07 61", typeof(StringResponse))]
    [InlineData("AA 06 F0 FF FF FF 07 61", typeof(BatchedResponse))]
    [InlineData("1A F0 FF FF FF 07 61", typeof(BatchedRequest))]
    [InlineData("0A FF FF FF FF FF FF FF FF FF 01", typeof(StringResponse))]
    [InlineData("0A 01 61 00 0A 01 62", typeof(StringResponse))]
    [InlineData("22 06 0A 01 61 12 01 62 22 06 0A 01 61 12 01 63", typeof(BatchedRequest))]
    [InlineData("22 03 12 01 62", typeof(BatchedRequest))]
    [InlineData("1A 02 80 02", typeof(BatchedRequest))]
    [InlineData("0A 02 10 07", typeof(HeartbeatResponse))]
    [InlineData("0A 04 08 04 10 0F", typeof(HeartbeatResponse))]
    [InlineData("0A 02 18 03", typeof(HeartbeatResponse))]
    public void Impossible_lengths_and_values_are_refused(string hex, Type type) =>
        Assert.False(TryRead(Convert.FromHexString(hex.Replace(" ", "")), type));

    [Fact]
    public void Endless_nesting_is_refused()
    {
        var groups = Enumerable.Repeat((byte)0x1B, 1_000_000).ToArray();
        Assert.False(TryRead(groups, typeof(StringResponse)));
    }

    static byte[] Damage(byte[] bytes, byte[] other, Random random)
    {
        for (var times = random.Next(1, 4); times > 0; times--)
        {
            var start = random.Next(bytes.Length + 1);
            var end = random.Next(start, bytes.Length + 1);
            bytes = random.Next(7) switch
            {
                0 => bytes[..start],
                1 => [.. bytes[..start], .. bytes[end..]],
                2 => [.. bytes[..end], .. bytes[start..]],
                3 => [.. bytes[..start], .. other],
                4 => [.. bytes[..start], (byte)random.Next(256), .. bytes[start..]],
                5 => [.. bytes[..start], 0xFF, 0xFF, 0xFF, 0xFF, 0x07, .. bytes[start..]],
                _ => [.. bytes[..start], .. bytes[start..].Select((one, index) => index == 0 ? (byte)(one ^ 1 << random.Next(8)) : one)],
            };
        }
        return bytes;
    }

    /// Whether the message can be read. Any exception but <see cref="InvalidDataException"/> fails the test, and so does a read that allocates too much.
    static bool TryRead(byte[] bytes, Type type)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            Assert.IsAssignableFrom(type, serializer.Deserialize(bytes, type));
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
        finally
        {
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(allocated < 10_000_000 + 100L * bytes.Length, $"{allocated} bytes for {type} from {Convert.ToHexString(bytes)}");
        }
    }

    static HashSet<int> FieldEnds(byte[] message)
    {
        var input = new CodedInputStream(message);
        HashSet<int> ends = [0];
        while (input.ReadTag() != 0)
        {
            input.SkipLastField();
            ends.Add((int)input.Position);
        }
        return ends;
    }
}
