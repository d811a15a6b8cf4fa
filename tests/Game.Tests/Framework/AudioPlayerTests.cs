using Hollyrest;
using Stage;
using static Hollyrest.AudioPlayer;

public class AudioPlayerTests : StageTest
{
    readonly AudioPlayer player;

    public AudioPlayerTests() => player = new SceneObject("AudioPlayer").Add<AudioPlayer>();

    SoundSource Play(Channel channel)
    {
        var source = player[channel];
        source.Clip = new("hum", 1, static _ => 0.5);
        source.Play();
        return source;
    }

    [Fact]
    public void Every_free_source_is_used_before_a_sound_is_cut_off()
    {
        var playing = Enumerable.Range(0, 6).Select(_ => Play(Channel.UI)).ToHashSet();
        Assert.Equal(["UI_0", "UI_1", "UI_2", "UI_3", "UI_4", "UI_5"], playing.Select(static source => source.Name).Order());
        var free = playing.First(static source => source.Name == "UI_2");
        free.Stop();
        Assert.Same(free, player[Channel.UI]);
        free.Play();
        Assert.Contains(player[Channel.UI], playing);
    }

    [Fact]
    public void Music_and_ambience_loop_on_a_source_of_their_own()
    {
        Assert.Same(Play(Channel.MUSIC), player[Channel.MUSIC]);
        Assert.Equal((true, true, false), (player[Channel.MUSIC].IsLooping, player[Channel.AMBIENT].IsLooping, player.DefaultSource.IsLooping));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.5f, 0.1f)]
    [InlineData(0, 0)]
    public void The_players_volumes_reach_their_sounds(float value, float gain)
    {
        player.SetSfxMixerVolume(value);
        player.SetMusicMixerVolume(1);
        Assert.Equal((gain, gain, 1), (player[Channel.UI].Output!.Gain, player.DefaultSource.Output!.Gain, player[Channel.MUSIC].Output!.Gain));
    }

    [Fact]
    public void Gardens_are_heard_once_a_challenge_begins()
    {
        player.SetSfxMixerVolume(1);
        Assert.Equal(0, player[Channel.AMBIENT].Output!.Gain);
        foreach (string mood in (string[])["Init", "MenuStart", "Menu", "ChallengeStart", "Challenge"]) player.UpdateSnapshot(mood, 1);
        Frames(2, 1);
        Assert.Equal(1, player[Channel.AMBIENT].Output!.Gain);
        Assert.Throws<ArgumentException>(() => player.UpdateSnapshot("Storm", 1));
    }
}
