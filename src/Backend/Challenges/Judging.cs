using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// When gardens get their stars, as the settings say: all of a challenge at once, and those of the tutorial, which nobody else designs, one by one.
sealed class Judging(Call call)
{
    /// It begins as nobody can hand in any more.
    public TimeSpan Voting { get; } = TimeSpan.FromHours(ConfigurationRoutes.Find(call, "voting_time_period_hours", (int)Challenge.Voting.TotalHours));

    /// By the tutorial's names for its challenges.
    Dictionary<string, int> Hours => field ??= ConfigurationRoutes.Read<Dictionary<string, int>>(call.Data, "time_to_send_nuf_challenge_results");

    public DateTime? EndOf(Challenge challenge) => challenge.Until + Voting;

    public DateTime TimeOf(Entry entry) =>
        EndOf(entry.Challenge) ?? entry.Submitted.AddHours(Hours.GetValueOrDefault(Lessons.NameOf(call, entry.Challenge)));

    public bool IsOver(Entry entry) => TimeOf(entry) <= call.Now;

    /// Challenges of then or later, the last judged first.
    public IEnumerable<Challenge> OverSince(DateTime start) =>
        Calendar.Between(start, call.Now).Where(challenge => EndOf(challenge) <= call.Now).OrderByDescending(static challenge => challenge.Until);
}
