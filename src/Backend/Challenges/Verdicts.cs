using System.Globalization;
using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// Writes to players what their gardens got, as soon as the neighbours have judged them, and what a whole series brings.
static class Verdicts
{
    const string Tell = "tell how a garden did";

    public static void Prepare(Intentions intentions) => intentions.Add(Tell, static (call, _) => Deliver(call, Mailbox.Of(call)));

    /// A game that is open counts down to it.
    public static void Expect(Call call, Entry entry)
    {
        if (new Judging(call).TimeOf(entry) is var judged && judged > call.Now) Intentions.Plan(call, Tell, 0, judged - call.Now);
    }

    public static string AboutOf(Entry entry) => $"result {entry.Challenge.Id}";

    /// Those that are judged. One's own result is a surprise until its letter was opened.
    public static IEnumerable<Entry> Known(Call call, IEnumerable<Entry> entries)
    {
        var (read, judging) = (Mailbox.Of(call).ReadSubjects, new Judging(call));
        return entries.Where(entry => entry.Player == call.PlayerId ? read.Contains(AboutOf(entry)) : judging.IsOver(entry));
    }

    /// With their right date, whenever somebody looks.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        var (told, judging) = (mailbox.Subjects, new Judging(call));
        foreach (var entry in Entries.Of(call).By(call.PlayerId))
            if (judging.IsOver(entry) && !told.Contains(AboutOf(entry)))
                mailbox.Put(new(MessageTypes.EntryRewardMessage, AboutOf(entry), judging.TimeOf(entry), PrizesFor(entry))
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

    /// Once there are as many gardens as the series asks for.
    public static void CheckSeries(Call call, Challenge challenge)
    {
        if (challenge.Series == 0) return;
        var (setting, usual) =
            challenge.Series == Series.OfTutorial.Id ? ("nuf_series_reward_placement", Series.EnoughInTutorial) : ("series_reward_placement", Series.Enough);
        if (CountOf(call, challenge.Series) < ConfigurationRoutes.Read<List<int>>(call.Data, setting).FirstOrDefault(usual)) return;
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
