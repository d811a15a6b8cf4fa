namespace Hollyrest.Backend.Content;

/// Challenges that follow each other without a gap: each begins when the one before it ends.
sealed record Strand(int Id, ChallengeType Type, DateTime Since, TimeSpan Lasts, int Level = 1)
{
    const int First = 10_000;

    public DateTime StartOf(int number) => Since + number * Lasts;

    /// How many have begun before this moment.
    public int CountUntil(DateTime moment) => (int)Math.Ceiling((moment - Since) / Lasts);

    /// No other challenge has it, in any strand.
    public int IdOf(int number) => First + number * 10 + Id;

    /// Null for the number of another strand's challenge.
    public int? NumberOf(int id) => id >= First && id % 10 == Id ? (id - First) / 10 : null;
}
