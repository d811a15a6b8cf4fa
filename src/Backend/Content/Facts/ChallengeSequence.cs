namespace Hollyrest.Backend.Content;

/// Challenges that follow each other without a gap: each begins when the one before it ends.
sealed record ChallengeSequence(int Id, ChallengeType Type, DateTime Since, TimeSpan Duration, int Level = 1)
{
    const int First = 10_000;

    public DateTime StartOf(int number) => Since + number * Duration;

    /// Number of challenges that have begun before this moment.
    public int CountUntil(DateTime moment) => (int)Math.Ceiling((moment - Since) / Duration);

    /// Id of a challenge, which is unique across all sequences.
    public int IdOf(int number) => First + number * 10 + Id;

    /// Number of the challenge with this id; null if it belongs to another sequence.
    public int? NumberOf(int id) => id >= First && id % 10 == Id ? (id - First) / 10 : null;
}
