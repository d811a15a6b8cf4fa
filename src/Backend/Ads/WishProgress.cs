using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Plants;
using Verrow.Common;

namespace Hollyrest.Backend.Ads;

/// Computes how far a player has fulfilled the neighbours' wishes from what other features have stored.
sealed class WishProgress(Call call)
{
    /// Count that was reached on that day, at most the one that the wish asks for, and the time when it was complete.
    public (int Done, DateTime? Granted) ProgressOf(Wish wish, DateTime day)
    {
        int done = 0;
        DateTime? granted = null;
        foreach (var (time, count) in FindActions(wish, day).Where(deed => day <= deed.Time && deed.Time < day.AddDays(1)).OrderBy(static deed => deed.Time))
        {
            done += count;
            if (done >= wish.Count) granted ??= time;
        }
        return (Math.Min(done, wish.Count), granted);
    }

    IEnumerable<(DateTime Time, int Count)> FindActions(Wish wish, DateTime day) => wish.Activity switch
    {
        WishActivity.Judge => new VotingRounds(call, call.PlayerId).FinishedOn(day),
        WishActivity.Design => Entries.Of(call).By(call.PlayerId).Where(entry => entry.Items.Any(item => wish.IsMetBy(Items.Find(item))))
            .Select(static entry => (entry.Submitted, 1)),
        WishActivity.Grow => new Plantings(call).All.Where(static planting => planting.Completed is not null)
            .Select(static planting => (planting.Completed!.Value, 1)),
        WishActivity.Pour => Holdings.Of(call).FindPayments(VerrowLedgerEntryType.NurtureSpendWater),
        _ => throw new NotSupportedException($"Nobody counts {wish.Activity}"),
    };
}
