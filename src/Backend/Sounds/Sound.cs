namespace Hollyrest.Backend.Sounds;

/// Something that can be heard, with the numbers under which the game asks for it. Those without one are named by content.
/// It is as loud as it says, in decibels of its loudest moment.
public sealed partial record Sound
{
    readonly Func<Tape> record;
    readonly double loud;

    Sound(string name, double loud, Func<Tape> record, params int[] numbers) => (Name, this.loud, this.record, Numbers) = (name, loud, record, numbers);

    public string Name { get; }
    public IReadOnlyList<int> Numbers { get; }

    public static IReadOnlyList<Sound> All { get; } = [.. Taps, .. Rewards, .. Stars, .. Nursery, .. Things, .. Places, .. Ways, .. Music];

    /// The bytes of a WAV file.
    public byte[] Make() => record().Finish(Name, loud).ToWav();
}
