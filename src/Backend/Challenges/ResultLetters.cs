using System.Globalization;
using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// Sends players the results of their gardens by letter when the voting is over, and the prize for a completed series.
static class ResultLetters
{
    const string Tell = "tell how a garden did";

    public static void Prepare(NeighbourScheduler scheduler) => scheduler.Add(Tell, static (call, _) => Deliver(call, Mailbox.Of(call)));

    /// Plans the letter for the end of the voting, because an open game counts down to it.
    public static void ScheduleResult(Call call, Entry entry)
    {
        if (new VotingSchedule(call).ResultTimeOf(entry) is var time && time > call.Now) NeighbourScheduler.Plan(call, Tell, 0, time - call.Now);
    }

    public static string SubjectOf(Entry entry) => $"result {entry.Challenge.Id}";

    /// Entries whose voting is over. A player's own entries follow when the letter with their result was opened.
    public static IEnumerable<Entry> WithKnownResult(Call call, IEnumerable<Entry> entries)
    {
        var (read, schedule) = (Mailbox.Of(call).ReadSubjects, new VotingSchedule(call));
        return entries.Where(entry => entry.Player == call.PlayerId ? read.Contains(SubjectOf(entry)) : schedule.IsOver(entry));
    }

    /// Puts letters with new results into the inbox, dated at the end of the voting. Runs whenever the inbox is read, and at that time if the game is open.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        var (told, schedule) = (mailbox.Subjects, new VotingSchedule(call));
        foreach (var entry in Entries.Of(call).By(call.PlayerId))
            if (schedule.IsOver(entry) && !told.Contains(SubjectOf(entry)))
                mailbox.Put(new(MessageTypes.EntryRewardMessage, SubjectOf(entry), schedule.ResultTimeOf(entry), PrizesFor(entry))
                {
                    Layout = ConstLayouts.ChallengeResultsLayout,
                });
    }

    /// Garden whose result the letter contains; null for all other letters.
    public static Entry? Find(Call call, Mail mail) =>
        mail.Kind == MessageTypes.EntryRewardMessage && int.TryParse(mail.About.Split(' ')[^1], CultureInfo.InvariantCulture, out int challenge)
            ? Entries.Of(call).Find(call.PlayerId, challenge)
            : null;

    static LineItemAdjustmentDto[] PrizesFor(Entry entry) =>
        [.. Prices.StarPrizes(entry.Challenge).Take(ConstEntry.CountPrizes(entry.Score))];

    /// Sends the prize as soon as the player has entered enough challenges of the series.
    public static void SendSeriesPrize(Call call, Challenge challenge)
    {
        if (challenge.Series == 0) return;
        var (setting, usual) = challenge.Series == Series.OfTutorial.Id
            ? ("nuf_series_reward_placement", Series.RequiredEntriesInTutorial)
            : ("series_reward_placement", Series.RequiredEntries);
        if (CountEntries(call, challenge.Series) < ConfigurationRoutes.Read<List<int>>(call.Data, setting).FirstOrDefault(usual)) return;
        Mailbox.Of(call).Put(new(MessageTypes.SeriesCompletionInbox, $"series {challenge.Series}", call.Now, Prices.SeriesPrize)
        {
            Template = Letter.SeriesFinished.Id,
            Layout = "SeriesRewardLayout",
        });
    }

    static int CountEntries(Call call, int series) => Entries.Of(call).By(call.PlayerId).Count(entry => entry.Challenge.Series == series);

    /// Details that the game shows in a letter, as JSON. The letter with a series' prize counts the gardens anew each time, since players can submit more after
    /// the prize.
    public static string DetailsOf(Call call, Mail mail) =>
        mail.Kind == MessageTypes.SeriesCompletionInbox && int.TryParse(mail.About.Split(' ')[^1], CultureInfo.InvariantCulture, out int series)
            ? JsonSerializer.Serialize(new { SeriesId = series, CompletedChallenges = CountEntries(call, series) })
            : mail.Details;
}
