using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

public class BrindlewispTests : ServicesTest
{
    static readonly BrindlewispOptions lasting = new(), fleeting = new() { StaleThreshold = TimeSpan.FromTicks(-1) };

    readonly List<string?> asked = [], heard = [];
    Response<StringResponse> answer = Answer("roses", "1");

    static Response<StringResponse> Answer(string? text, string version) =>
        new() { Data = text is null ? null : new() { Value = text }, Version = version, AutoConfigGitHash = $"hash of {version}" };

    /// Loads the value as a new start of the game does.
    IBrindlewispValue<StringResponse> Begin(BrindlewispOptions? options = null)
    {
        var values = Brindlewisp.Build(KinloftServices.CoroutineRunner!).Register<StringResponse>("flower of the day", options ?? lasting, Ask).Create();
        var value = values.Get<StringResponse>();
        value.Updated += text => heard.Add(text.Value);
        values.Initialize();
        Finish(value);
        return value;

        Task<Response<StringResponse>> Ask(bool firstTime, string? version)
        {
            asked.Add(firstTime ? "first" : version);
            return Task.FromResult(answer);
        }
    }

    static void Finish(IBrindlewispValue<StringResponse> value)
    {
        Complete(Loaded());
        UntilWritten();

        async Task Loaded() => await Wait.While(() => value.IsLoading);
    }

    string StoredFile => Assert.Single(Directory.GetFiles(Path.Combine(IOUtility.PersistentDataPath, "brindlewisp")));

    [Fact]
    public void A_fresh_copy_needs_no_server()
    {
        Assert.Equal("roses", Begin().Value!.Value);
        Restart();
        answer = Answer("tulips", "2");

        var value = Begin();

        Assert.Equal(("roses", "hash of 1"), (value.Value!.Value, value.AutoConfigGitHash));
        Assert.Equal(["first"], asked);
        value.UpdateNow();
        Finish(value);
        Assert.Equal("tulips", value.Value!.Value);
        Assert.Equal(["first", "1"], asked);
        Assert.Equal(["roses", "roses", "tulips"], heard);
    }

    [Fact]
    public void A_stale_copy_is_used_and_asked_for()
    {
        Begin();
        Restart();
        answer = Answer(null, "1");
        answer.AutoConfigGitHash = "later";

        Assert.Equal("roses", Begin(fleeting).Value!.Value);
        Restart();

        // A response with the same version renews the time and the hash of the cached copy; the value stays.
        var value = Begin();
        Assert.Equal(("roses", "later"), (value.Value!.Value, value.AutoConfigGitHash));
        Assert.Equal(["first", "1"], asked);
        Assert.Equal(["roses", "roses", "roses"], heard);
    }

    [Fact]
    public void A_copy_from_the_future_is_stale()
    {
        Begin();
        Restart();
        answer = Answer("tulips", "2");
        Loop.UtcNow = Loop.UtcNow.AddYears(-1);

        Assert.Equal("tulips", Begin().Value!.Value);
    }

    [Fact]
    public void A_refusal_changes_nothing()
    {
        var value = Begin();
        answer = Response.Failure<StringResponse>(Errors.General.NetworkingError);
        value.UpdateNow();
        Finish(value);
        answer = Answer(null, "3");
        value.UpdateNow();
        Finish(value);

        Assert.Equal(("roses", "hash of 1"), (value.Value!.Value, value.AutoConfigGitHash));
        Assert.Equal(["roses"], heard);
    }

    [Theory]
    [InlineData(0, 0x7F)]
    [InlineData(3, 0xFF)]
    [InlineData(5, 0x7F)]
    public void A_damaged_copy_is_asked_for_anew(int position, byte change)
    {
        Begin();
        byte[] stored = File.ReadAllBytes(StoredFile);
        stored[position] ^= change;
        File.WriteAllBytes(StoredFile, stored);
        Restart();

        Assert.Equal("roses", Begin().Value!.Value);

        Assert.Equal(["first", "first"], asked);
    }

    [Fact]
    public void A_copy_that_was_damaged_since_it_was_read_is_written_anew()
    {
        var value = Begin();
        byte[] stored = File.ReadAllBytes(StoredFile);
        ObfuscatorUtility.Obfuscate(stored);
        // Overwrites the length prefix of the version text, and the bytes that follow.
        stored.AsSpan()[^22..^17].Fill(0xFF);
        ObfuscatorUtility.Obfuscate(stored);
        File.WriteAllBytes(StoredFile, stored);
        answer = Answer(null, "1");
        value.UpdateNow();
        Finish(value);
        Restart();

        Assert.Equal("roses", Begin().Value!.Value);
        Assert.Equal(["first", "1"], asked);
    }

    [Fact]
    public void Envelopes_of_other_versions_can_be_read()
    {
        Assert.Equal(new("5", null, null), Read([7, 0, 1, 1, 1, (byte)'5', 0, 9, 9]));
        Assert.Equal(new(null, 3, "h"), Read([17, 0, 3, 0, 1, 3, 0, 0, 0, 0, 0, 0, 0, 1, 1, (byte)'h', 8, 8, 8]));

        static Brindlewisp.ValueEnvelope Read(byte[] envelope)
        {
            using var reader = new BinaryReader(new MemoryStream(envelope));
            var read = Brindlewisp.ValueEnvelope.ReadFrom(reader);
            Assert.Equal(envelope.Length, reader.BaseStream.Position);
            return read;
        }
    }

    [Fact]
    public void Each_type_is_registered_once()
    {
        var builder = Brindlewisp.Build(KinloftServices.CoroutineRunner!).Register<StringResponse>("one", lasting, (_, _) => Task.FromResult(answer));

        Assert.StartsWith("Duplicate registration: other", Assert.Throws<ArgumentException>(
            () => builder.Register<StringResponse>("other", lasting, (_, _) => Task.FromResult(answer))).Message);
        Assert.Equal("Type UserDto is not registered.", Assert.Throws<InvalidOperationException>(() => builder.Create().Get<UserDto>()).Message);
    }
}
