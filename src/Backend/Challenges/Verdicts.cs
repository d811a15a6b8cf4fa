using System.Globalization;
using System.Text.Json;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Inbox;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// Writes to players what their gardens got, as soon as the neighbours have judged them, and what a whole series brings.
static class Verdicts
{
    public static string AboutOf(Entry entry) => $"result {entry.Challenge.Id}";

    /// Those that are judged. One's own result is a surprise until its letter was opened.
    public static IEnumerable<Entry> Known(Call call, IEnumerable<Entry> entries)
    {
        var read = Mailbox.Of(call).ReadSubjects;
        return entries.Where(entry => entry.Player == call.PlayerId ? read.Contains(AboutOf(entry)) : entry.Judged <= call.Now);
    }

    /// Nobody waits in the server for the moment: the letters are there, with their right date, when somebody looks.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        var told = mailbox.Subjects;
        foreach (var entry in Entries.Of(call).By(call.PlayerId))
            if (entry.Judged <= call.Now && !told.Contains(AboutOf(entry)))
                mailbox.Put(new(MessageTypes.EntryRewardMessage, AboutOf(entry), entry.Judged, PrizesFor(entry))
                {
                    Layout = ConstLayouts.ChallengeResultsLayout,
                });
    }

    /// The garden whose result a letter tells; null for all other letters.
    public static Entry? Find(Call call, Mail mail) =>
        mail.Kind == MessageTypes.EntryRewardMessage && int.TryParse(mail.About.Split(' ')[^1], CultureInfo.InvariantCulture, out int challenge)
            ? Entries.Of(call).Find(call.PlayerId, challenge)
            : null;

    static LineItemAdjustmentDto[] PrizesFor(Entry entry) =>
        [.. Prices.ForStars(entry.Challenge).Take(ConstEntry.CountPrizes(entry.Score))];

    /// When that was the last garden that the series still asked for.
    public static void CheckSeries(Call call, Challenge challenge)
    {
        if (challenge.Series == 0) return;
        if (CountOf(call, challenge.Series) != (challenge.Series == Series.OfTutorial.Id ? Series.EnoughInTutorial : Series.Enough)) return;
        Mailbox.Of(call).Put(new(MessageTypes.SeriesCompletionInbox, $"series {challenge.Series}", call.Now, Prices.ForSeries)
        {
            Template = Letter.SeriesFinished.Id,
            Layout = "SeriesRewardLayout",
        });
    }

    static int CountOf(Call call, int series) => Entries.Of(call).By(call.PlayerId).Count(entry => entry.Challenge.Series == series);

    /// Gardens that are handed in after the prize count in its letter, too.
    public static string DetailsOf(Call call, Mail mail) =>
        mail.Kind == MessageTypes.SeriesCompletionInbox && int.TryParse(mail.About.Split(' ')[^1], CultureInfo.InvariantCulture, out int series)
            ? JsonSerializer.Serialize(new { SeriesId = series, CompletedChallenges = CountOf(call, series) })
            : mail.Details;
}
