using Hollyrest.Backend.Content;
using Verrow.Common.EndlessOffer;

namespace Hollyrest.Backend.Offers;

/// How far one player has come in each offer. Steps are taken in their order.
sealed class Crossings(Call call)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data) =>
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Crossings (
                Player INTEGER NOT NULL REFERENCES Players, Offer INTEGER NOT NULL, Taken INTEGER NOT NULL, PRIMARY KEY (Player, Offer))
            """);

    /// The only one that runs now.
    public Crossing Current { get; } = Crossing.Of(call.Now);

    int Taken => data.One($"SELECT Taken FROM Crossings WHERE Player = {player} AND Offer = {Current.Id}", static row => row.GetInt32(0));

    /// As many as there are once all were taken.
    public int Next => Current.BeginsAgain ? Taken % Current.Steps.Length : Math.Min(Taken, Current.Steps.Length);

    public EndlessOfferDto Status => new()
    {
        EndlessOfferId = Current.Id,
        Progress = new() { TrackId = Current.Track.Id, Progress = Taken, NextReward = Next },
    };

    public void Advance() => Set(Taken + 1);

    public void Set(int taken) =>
        data.Run($"INSERT INTO Crossings (Player, Offer, Taken) VALUES ({player}, {Current.Id}, {taken}) ON CONFLICT DO UPDATE SET Taken = excluded.Taken");

    /// Whether the store may sell it: of all the steps that cost something, only the next.
    public bool IsNext(string listing) => Current.Sold.Any(step => step.Listing == listing && step.Step == Current.Steps.ElementAtOrDefault(Next));
}
