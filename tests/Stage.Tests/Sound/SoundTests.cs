using Stage;

/// These run without speakers, as the game does where there are none.
public sealed class SoundTests : StageTest
{
    static SoundClip Beep(double seconds = 0.5) => new("beep", seconds, static t => Math.Sin(t * 440 * Math.Tau) * 0.5);

    static SoundSource Source(SoundClip clip)
    {
        var source = new SceneObject("source").Add<SoundSource>();
        source.Clip = clip;
        return source;
    }

    [Fact]
    public void A_source_plays_for_as_long_as_its_clip_lasts()
    {
        var source = Source(Beep());
        source.Play();
        Frames(4, 0.1);
        Assert.True(source.IsPlaying);
        Frames(2, 0.1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_looping_source_plays_until_it_is_stopped_or_put_away()
    {
        var source = Source(Beep());
        source.IsLooping = true;
        source.Play();
        Frames(23, 0.1);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.3, source.Position, 3);
        source.Object.ActiveSelf = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_clip_survives_its_file()
    {
        var read = SoundClip.Read("copy", Beep().ToWav());
        Assert.Equal(0.5, read.Seconds, 3);
        Assert.Equal(Beep().ToWav(), read.ToWav());
    }

    [Theory]
    [InlineData(2000, 0)]
    [InlineData(2000, 0x10000000)]
    [InlineData(100, 0)]
    public void A_song_plays_to_its_end_whatever_else_its_file_says(int frames, int comments)
    {
        var song = SoundClip.Read("song", OggFile.Tone(SoundClip.Rate / 2, packets: 20, frames, comments));
        Assert.Equal(2.0 * frames / SoundClip.Rate, song.Seconds, 3);
        Assert.True(song.ToWav()[44..].Distinct().Count() > 50);
    }

    [Fact]
    public void No_damaged_byte_stops_the_game()
    {
        byte[] song = OggFile.Tone(SoundClip.Rate, packets: 5, frames: 500);
        for (int i = 0; i < song.Length; i++)
        {
            song[i] ^= 0x3F;
            SoundClip.Read("song", song);
            song[i] ^= 0x3F;
        }
        Assert.All(TakeErrors(), static error => Assert.StartsWith("The sound song is damaged", error));
    }

    public static TheoryData<byte[]> Damaged => new(
        Array.Empty<byte>(), "A letter"u8.ToArray(), "OggS and nothing more"u8.ToArray(), "RIFF and nothing more"u8.ToArray(), Beep().ToWav()[..40],
        OggFile.Tone(SoundClip.Rate, packets: 3, frames: 200)[..^1], [.. Beep().ToWav()[..24], 255, 255, 255, 127, .. Beep().ToWav()[28..]]);

    [Theory, MemberData(nameof(Damaged))]
    public void A_damaged_clip_is_reported_and_silent(byte[] content)
    {
        var source = Source(SoundClip.Read("song", content));
        Assert.Contains("song", Assert.Single(TakeErrors()));
        source.Play();
        Assert.False(source.IsPlaying);
    }

    static Mixer Mixer()
    {
        Templates.Source = new TemplateTexts(("Mixer", """
            <Mixer>
              <groups>
                <MixerGroup name="Master" volume="-20">
                  <groups><MixerGroup name="MUSIC CONTROL GROUP" parameter="Music Volume"><groups><MixerGroup name="Music"/></groups></MixerGroup></groups>
                </MixerGroup>
              </groups>
              <snapshots>
                <MixerSnapshot name="Menu"/>
                <MixerSnapshot name="Challenge"><levels><MixerLevel group="Music" volume="-40"/></levels></MixerSnapshot>
              </snapshots>
            </Mixer>
            """));
        return Templates.Read<Mixer>("Mixer")!;
    }

    [Fact]
    public void Volumes_of_groups_multiply()
    {
        var mixer = Mixer();
        var music = mixer.AllGroups.Last();
        Assert.Equal(0.1f, music.Gain, 4);
        Assert.True(music.Mixer!.SetParameter("Music Volume", -20));
        Assert.Equal(0.01f, music.Gain, 4);
        mixer.SetParameter("Music Volume", -10000);
        Assert.Equal(0, music.Gain);
        Assert.False(mixer.SetParameter("Rain", 0));
        Assert.Equal(3, mixer.AllGroups.Count());
    }

    [Fact]
    public void A_snapshot_fades_in_and_back_again()
    {
        var mixer = Mixer();
        var music = mixer.AllGroups.Last();
        mixer.TransitionTo(mixer.FindSnapshot("Challenge")!, 2);
        Frames(10, 0.1);
        Assert.Equal(0.01f, music.Gain, 4);
        Frames(11, 0.1);
        Assert.Equal(0.001f, music.Gain, 5);
        mixer.TransitionTo(mixer.FindSnapshot("Menu")!, 0);
        Assert.Equal(0.1f, music.Gain, 4);
    }
}
