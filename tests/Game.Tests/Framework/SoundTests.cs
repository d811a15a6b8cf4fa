using System.Runtime.InteropServices;
using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Sounds;
using Stage;
using static Hollyrest.AudioPlayer;

/// How loud recorded sounds are at the speakers, in decibels.
public class SoundTests : StageTest
{
    const int Head = 44, Moment = SoundClip.Rate / 10 * 2;

    readonly AudioPlayer player = new SceneObject("AudioPlayer").Add<AudioPlayer>();

    static short[] Record(Sound sound) => MemoryMarshal.Cast<byte, short>(sound.Make().AsSpan(Head)).ToArray();
    static double Loudness(IEnumerable<short> samples) => 10 * Math.Log10(samples.Average(static sample => Math.Pow(sample / 32768.0, 2)));

    [Theory]
    [InlineData("Menu", 1023, -40, -36)]
    [InlineData("Challenge", 1022, -43, -38)]
    public void Music_is_heard_as_everybody_begins_and_drowns_no_reward_at_its_full(string mood, int songs, double least, double most)
    {
        double[] music = [.. SoundChoice.All.Single(choice => choice.Id == songs).Sounds
            .Select(static name => Loudness(Record(Sound.All.Single(sound => sound.Name == name))))];
        player.UpdateSnapshot(mood, 0);
        player.SetMusicMixerVolume(0.5f);
        Assert.All(music, song => Assert.InRange(song + Gain(), least, most));

        player.SetMusicMixerVolume(1);
        var rewards = Sound.All.Where(static sound => sound.Numbers.Intersect(AudioConstants.RewardTypeIds).Any());
        Assert.All(rewards, sound => Assert.InRange(Record(sound).Chunk(Moment).Max(Loudness), music.Max() + Gain() - 8, 0));

        double Gain() => 20 * Math.Log10(player[Channel.MUSIC].Output!.Gain);
    }
}
