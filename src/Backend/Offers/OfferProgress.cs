using Hollyrest.Backend.Content;
using Verrow.Common.EndlessOffer;

namespace Hollyrest.Backend.Offers;

/// Progress of one player in the endless offers, whose steps have to be taken in order.
sealed class OfferProgress(Call call)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data) =>
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Crossings (
                Player INTEGER NOT NULL REFERENCES Players, Offer INTEGER NOT NULL, Taken INTEGER NOT NULL, PRIMARY KEY (Player, Offer))
            """);

    /// Offer that runs at the moment; there is only one at a time.
    public PondOffer Current { get; } = PondOffer.Of(call.Now);

    int StepsTaken => data.One($"SELECT Taken FROM Crossings WHERE Player = {player} AND Offer = {Current.Id}", static row => row.GetInt32(0));

    /// Index of the next step. Once all were taken, it is the number of steps, or 0 if the offer begins again.
    public int Next => Current.IsLoop ? StepsTaken % Current.Steps.Length : Math.Min(StepsTaken, Current.Steps.Length);

    public EndlessOfferDto Status => new()
    {
        EndlessOfferId = Current.Id,
        Progress = new() { TrackId = Current.Track.Id, Progress = StepsTaken, NextReward = Next },
    };

    public void Advance() => Set(StepsTaken + 1);

    public void Set(int taken) =>
        data.Run($"INSERT INTO Crossings (Player, Offer, Taken) VALUES ({player}, {Current.Id}, {taken}) ON CONFLICT DO UPDATE SET Taken = excluded.Taken");

    /// Whether the store can sell a listing: it has to be the next step.
    public bool IsNext(string listing) => Current.SoldSteps.Any(step => step.Listing == listing && step.Step == Current.Steps.ElementAtOrDefault(Next));
}
