using System.Runtime.InteropServices;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Sounds;

public class SoundTests
{
    const int Head = 44, Near = 2000;

    static readonly string[] songs = [.. SoundChoice.All.Where(static choice => choice.Id is 1022 or 1023).SelectMany(static choice => choice.Sounds)];

    /// The samples of the left channel, between -1 and 1.
    static float[] Left(byte[] wav) =>
        [.. MemoryMarshal.Cast<byte, short>(wav.AsSpan(Head)).ToArray().Where(static (_, i) => i % 2 == 0).Select(static sample => sample / 32768f)];

    static float LargestStep(float[] samples) => samples.Zip(samples.Skip(1), static (one, next) => Math.Abs(next - one)).Max();

    [Fact]
    public void All_is_quiet_and_nothing_clicks_where_it_ends_or_begins_anew() =>
        Assert.All(Sound.All.AsParallel().AsOrdered().Select(static sound => (sound.Name, Samples: Left(sound.Make()))).ToArray(), static sound =>
        {
            // Headroom: music and another sound together stay within full scale.
            Assert.InRange(sound.Samples.Max(Math.Abs), 0.01f, songs.Contains(sound.Name) ? 0.6f : 0.4f);
            // Loop point: a step between the last and the first samples that is larger than those nearby would be heard as a click.
            float around = Math.Max(LargestStep(sound.Samples[^Near..]), LargestStep(sound.Samples[..Near]));
            Assert.InRange(LargestStep([.. sound.Samples[^3..], .. sound.Samples[..3]]), 0, 1.3f * around);
        });

    [Fact]
    public void A_sound_is_the_same_each_time_it_is_made() => Assert.All(Sound.All.Take(20), static sound => Assert.Equal(sound.Make(), sound.Make()));

    [Fact]
    public void A_number_names_one_sound() => Assert.Distinct(Sound.All.SelectMany(static sound => sound.Numbers));
}
