using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// Tells when gardens get their stars, by the settings: all entries of a challenge at the same time, but those of the tutorial some hours after each
/// submission, since nobody else enters its challenges.
sealed class VotingSchedule(Call call)
{
    /// Duration of the voting, which begins when a challenge closes.
    public TimeSpan Voting { get; } = TimeSpan.FromHours(ConfigurationRoutes.Find(call, "voting_time_period_hours", (int)Challenge.Voting.TotalHours));

    /// Hours until the result of each tutorial garden, by the tutorial's name for its challenge.
    Dictionary<string, int> Hours => field ??= ConfigurationRoutes.Read<Dictionary<string, int>>(call.Data, "time_to_send_nuf_challenge_results");

    public DateTime? EndOf(Challenge challenge) => challenge.Until + Voting;

    public DateTime ResultTimeOf(Entry entry) =>
        EndOf(entry.Challenge) ?? entry.Submitted.AddHours(Hours.GetValueOrDefault(TutorialChallenges.NameOf(call, entry.Challenge)));

    public bool IsOver(Entry entry) => ResultTimeOf(entry) <= call.Now;

    /// Challenges since that time whose voting is over, the latest first.
    public IEnumerable<Challenge> GetJudgedChallenges(DateTime start) =>
        Calendar.Between(start, call.Now).Where(challenge => EndOf(challenge) <= call.Now).OrderByDescending(static challenge => challenge.Until);
}
