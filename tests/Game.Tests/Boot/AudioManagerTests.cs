using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Transactions;
using static Hollyrest.AudioPlayer;

public class AudioManagerTests : ContentTest
{
    const string Settings = "device_settings";
    const int Rain = 1, Wind = 2, Morning = 3, Evening = 4;

    readonly AudioManager audio;

    public AudioManagerTests()
    {
        LocalStorage.SetUser(1);
        ConfigService.Config["audio_feature_enabled"] = "true";
        var preloaded = AudioConstants.RewardTypeIds.Concat(AudioConstants.NurturePhaseId).Concat(AudioConstants.MiscPreloadSfx).Distinct();
        var rain = preloaded.Prepend(Rain).Select(static id => $"{id}, 'rain'");
        Write("assets", "path, localized DEFAULT 0", "id, path", [.. rain, $"{Wind}, 'wind'", $"{Morning}, 'morning'", $"{Evening}, 'evening'"]);
        Write("collections", "audios_ref", "id, audios_ref", $"1023, '[{Morning}]'", $"1022, '[{Evening}]'");
        (Content.Assets, Content.AudioCollectionDatas) = (new("assets", "assets", AssetData.Columns), new("collections", "collections"));
        foreach (string name in (string[])["rain", "wind", "morning", "evening"])
            AtomicFile.Write(Path.Combine(Folders.Data, $"2021/{name}/{name}.ogg"), new SoundClip(name, 1, static time => Math.Sin(time)).ToWav());
        Engine.Get<UserManager>()!.Destroy();
        Engine.Add<AssetManager>();
        audio = Engine.Add<AudioManager>();
    }

    /// Waits until the channel plays the clip with this name. Null stands for silence.
    void Expect(Channel channel, string? name)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (patience.ElapsedMilliseconds < (name is null ? 50 : 10_000) && (name is null || Heard(channel) != name))
        {
            Thread.Sleep(1);
            Frames(1, seconds: 0.0001);
        }
        Assert.Equal(name, Heard(channel));
    }

    string? Heard(Channel channel)
    {
        var sources = audio.Player.Object.AllBelow<SoundSource>();
        var source = sources.FirstOrDefault(one => one.IsPlaying && one.Name.StartsWith(channel.ToString()));
        return Path.GetFileNameWithoutExtension(source?.Clip?.Name);
    }

    [Theory]
    [InlineData(1, 1, "rain", "morning")]
    [InlineData(0, 1, null, "morning")]
    [InlineData(1, 0, "rain", null)]
    public void Only_what_the_player_wants_is_heard(float sounds, float music, string? heard, string? heardMusic)
    {
        (audio.SfxVolume, audio.MusicVolume) = (sounds, music);
        audio.Play(Rain, Channel.UI);
        audio.Play(Morning, Channel.MUSIC);
        Expect(Channel.UI, heard);
        Expect(Channel.MUSIC, heardMusic);
    }

    [Fact]
    public void A_server_without_sound_has_the_game_silent_for_as_long_as_it_says_so()
    {
        ConfigService.Config["audio_feature_enabled"] = "false";
        EventManager.Invoke(EngineEvent.OnDataLoaded);
        audio.Play(Rain, Channel.UI);
        Expect(Channel.UI, null);
        Assert.Equal((false, false), (audio.SfxEnabled, audio.MusicEnabled));
        ConfigService.Config["audio_feature_enabled"] = "true";
        Assert.Equal((true, true), (audio.SfxEnabled, audio.MusicEnabled));
    }

    [Theory]
    [InlineData("""{"Fx":1,"Music":0.5}""", 0.5f, 0)]
    [InlineData("""{"Fx":1}""", 0, 0)]
    [InlineData("loud", 0, 1)]
    public void The_game_begins_as_loud_as_the_server_says(string settings, float music, int errors)
    {
        ConfigService.Config["audio_default_settings"] = settings;
        Assert.Equal(music, audio.MusicVolume);
        Assert.Equal(errors, TakeErrors().Count);

        EventManager.Invoke(EngineEvent.OnDataLoaded);
        ConfigService.Config["audio_default_settings"] = """{"Fx":1,"Music":0.9}""";
        Assert.Equal(music > 0 ? music : 0.9f, audio.MusicVolume);
        TakeErrors();
    }

    [Fact]
    public void A_switch_that_contradicts_its_volume_follows_it()
    {
        LocalStorage.SaveFlags(Settings, new Dictionary<string, object?>
        {
            ["audioSfxEnabled"] = true,
            ["audioSfxVolume"] = 0,
            ["audioMusicEnabled"] = false,
            ["audioMusicVolume"] = 0.3,
        });
        EventManager.Invoke(EngineEvent.OnDataLoaded);
        Assert.Equal((false, true), (LocalStorage.GetFlag(Settings, "audioSfxEnabled", true), audio.MusicEnabled));
        Assert.Equal(0, audio.Player.DefaultSource.Output!.Gain);
    }

    [Fact]
    public void The_last_one_asked_for_is_heard_however_long_it_takes_to_load()
    {
        AtomicFile.Write(Path.Combine(Folders.Data, "2021/wind/wind.ogg"), new SoundClip("wind", 200, static _ => 0.1).ToWav());
        audio.Play(Wind, Channel.AMBIENT);
        audio.Play(Rain, Channel.AMBIENT);
        Expect(Channel.AMBIENT, "rain");
        Thread.Sleep(200);
        Frames(5, seconds: 0.0001);
        Expect(Channel.AMBIENT, "rain");
        audio.Play(0, Channel.AMBIENT);
        Expect(Channel.AMBIENT, null);
    }

    [Fact]
    public void A_sound_that_is_heard_twice_is_in_memory_once_and_leaves_it_with_the_last()
    {
        SoundSource one = audio.Player[Channel.DEFAULT], other = audio.Player[Channel.UI];
        audio.Play(Rain, one);
        Expect(Channel.DEFAULT, "rain");
        audio.Play(Rain, other);
        Expect(Channel.UI, "rain");
        Assert.Same(one.Clip, other.Clip);
        Frames(10, seconds: 0.2);
        Assert.Equal((null, null), (one.Clip, other.Clip));
    }

    [Fact]
    public void Menus_and_gardens_have_their_music()
    {
        Engine.Add<MusicAudioController>();
        EventManager.Invoke(EngineEvent.OnDataLoaded);
        Frames(8, seconds: 0.2);
        Expect(Channel.MUSIC, "morning");
        // Two changes of music within the fade time: only the last one is played.
        EventManager.Invoke(AudioEvent.OnPlayMenuMusic);
        EventManager.Invoke(AudioEvent.OnPlayChallengeMusic);
        Frames(18, seconds: 0.2);
        Expect(Channel.MUSIC, "evening");

        audio.MusicEnabled = false;
        EventManager.Invoke(AudioEvent.OnMusicToggle);
        Expect(Channel.MUSIC, null);
    }

    [Fact]
    public void Of_stars_that_fill_at_once_the_highest_is_heard()
    {
        Write("stars", "path, localized DEFAULT 0", "id, path", "23811, 'rain'", "24818, 'wind'", "24819, 'morning'");
        Content.Assets = new("stars", "stars", AssetData.Columns);
        Engine.Add<ProfileAudioController>();
        foreach (var star in (AudioEvent[])[AudioEvent.OnCallScoreStarThree, AudioEvent.OnCallScoreStarFour, AudioEvent.OnCallScoreStarFive])
            EventManager.Invoke(star);
        Expect(Channel.UI, "morning");
        Assert.Equal(1, CountPlaying());
    }

    [Fact]
    public void Many_rewards_at_once_are_no_louder_than_one()
    {
        for (int i = 0; i < 5; i++) audio.Play(Rain, Channel.UI);
        Expect(Channel.UI, "rain");
        Assert.Equal(1, CountPlaying());
        // Duplicates are only dropped within one frame, so this one plays as well.
        audio.Play(Rain, Channel.UI);
        var patience = System.Diagnostics.Stopwatch.StartNew();
        for (; CountPlaying() == 1 && patience.ElapsedMilliseconds < 10_000; Frames(1, seconds: 0.0001)) Thread.Sleep(1);
        Assert.Equal(2, CountPlaying());
    }

    int CountPlaying() => audio.Player.Object.AllBelow<SoundSource>().Count(static source => source.IsPlaying);

    [Theory]
    [InlineData(1, 17, 24822)]
    [InlineData(7, 3, 24822)]
    [InlineData(4, 9, 24824)]
    [InlineData(1, 4, 24827)]
    [InlineData(1, 7, 27361)]
    public void A_reward_sounds_like_what_it_is(int table, int id, int sound)
    {
        Write("sounds", "path, localized DEFAULT 0", "id, path", $"{sound}, 'rain'");
        Content.Assets = new("sounds", "sounds", AssetData.Columns);
        AudioControllerUtils.GetLineItemAudioEventCall(new LineItem(table, id, 1))!();
        Expect(Channel.UI, "rain");
    }

    public override void Dispose()
    {
        ConfigService.Config.Clear();
        base.Dispose();
    }
}
