using System.Collections;
using Hollyrest;
using Hollyrest.Backend.Content;
using Kinloft.Common;
using Stage;
using Verrow.Client;
using Verrow.Common.Constants;
using Verrow.Common.Dtos;
using Verrow.Common.Nurture;
using Verrow.Common.Vote;
using Region = Hollyrest.Backend.Content.Region;
using SeedBox = Hollyrest.Backend.Content.SeedBox;

// Actions with plants, seed packs and votes.
public sealed partial class Gardener
{
    NurtureProgressDto? plant;

    /// Number of successful calls by kind of action.
    public Dictionary<string, int> Harvest { get; } = [];

    IEnumerator Reap<T>(string what, Func<Task<Response<T>>> ask, Action<T>? take = null) where T : class
    {
        var asked = ask();
        yield return Wait.Until(() => asked.IsCompleted);
        if (asked is { IsCompletedSuccessfully: true, Result: { IsSuccess: true, Data: { } data } })
        {
            Harvest[what] = Harvest.GetValueOrDefault(what) + 1;
            take?.Invoke(data);
        }
        yield return CatchUp();
    }

    /// Id of any commodity that the player owns in this table, or 0.
    static int Owned(int table) => Inventory.GetOwnedCommodities().Where(one => one.Value > 0 && one.Key.StartsWith($"{table}_"))
        .Select(static one => int.Parse(one.Key.Split('_')[1])).FirstOrDefault();

    IEnumerator OpenBox() => Reap("box", static () => NurtureServices.TryOpenSeedPackBox(Owned(ConstTables.SeedPackBox)));

    IEnumerator GrowPlant()
    {
        if (plant is null or { IsCompleted: true })
            yield return Reap("seed", static () => NurtureServices.TryStartNurture(Owned(ConstTables.Nurture)), begun => plant = begun.Progress);
        else
            yield return Reap("growth", () => NurtureServices.TryGrow(plant.Guid!, plant.NurtureCollectionId ?? 0, false), grown => plant = grown.Progress);
    }

    IEnumerator BuyWater()
    {
        yield return Reap("can", () => NurtureServices.TryBuyWateringCan(plant?.Guid ?? ""));
        yield return Reap("water", () => NurtureServices.TryConsumeWateringCan(plant?.Guid ?? "", plant?.StageIndex ?? 0));
    }

    /// Exchanges seed packs, which the server grants first, as if friends had sent them.
    IEnumerator ChangePacks()
    {
        var seed = Region.Meadow.Seeds.First();
        server.Controls.Give(Users.User!.Id, seed.PackKey, Prices.PacksForBox);
        yield return Reap("change", () => NurtureServices.TryExchangeSeedPack(seed.Id, SeedBox.Gardener.Id));
    }

    IEnumerator CompleteRegion()
    {
        int region = mood.Next(1, 5);
        yield return Reap("region", () => NurtureServices.DebugCompleteCollections(region));
        yield return Reap("prize", () => NurtureServices.TryClaimCollectionPrize(region));
    }

    IEnumerator Vote()
    {
        List<SubmitVoteDto> votes = [];
        yield return Reap("round", VoteServices.GetVotingPairs,
            round => votes = [.. round.Entries!.Chunk(2).Select(static pair => new SubmitVoteDto
            {
                EntryIdA = pair[0].EntryId,
                EntryIdB = pair[1].EntryId,
                Vote = 1,
            })]);
        if (votes.Count > 0)
            yield return Reap("votes", () => KinloftAPI.Post<SubmitVoteResponse>("verrow-vote/submit-votes", new SubmitVoteRequest { VotingPairs = votes }));
    }
}
