using Verrow.Client;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.User;
using Verrow.Common.Vote;

namespace Test.ApiTest;

/// Console entries that call the server by hand. The body of a request is typed into the console as JSON, and the log shows request and response in full.
public static class ApiDebugButtons
{
    static class Routes
    {
        public const string Inventory = "verrow-inventory/me", GetProfilesByIds = "verrow-user/get-profiles", SubmitEntry = "entry/submit";
        public const string GetEntriesForVoting = "verrow-vote/voting-pairs", SubmitVotes = "verrow-vote/submit-votes";
    }

    /// Opens the console at these entries. Runs when the game is started with --api, and by the console's command `api`.
    public static void SetupAPITestEnv()
    {
        Log.SetChannel(Log.Channel.API, true);
        if (!DebugMenu.OptionExists(Routes.Inventory)) AddDebug();
        DebugMenu.Instance?.Get<Image>()?.Color = Color.Black;
        if (!DebugMenu.IsActive) DebugMenu.ToggleDebug(null);
        DebugMenu.SetLocation("");
    }

    public static void AddDebug()
    {
        DebugMenu.AddButton(Routes.Inventory, static async () => await KinloftAPI.TestGet<VerrowInventoryResponse>(Routes.Inventory));
        DebugMenu.AddButton(Routes.GetProfilesByIds,
            static async () => await KinloftAPI.TestPost<GetProfilesRequest, GetProfilesResponse>(Routes.GetProfilesByIds));
        DebugMenu.AddButton(Routes.SubmitEntry, static async () => await KinloftAPI.TestPost<SubmitEntryRequest, SubmitEntryResponse>(Routes.SubmitEntry));
        DebugMenu.AddButton(Routes.GetEntriesForVoting, static async () => await KinloftAPI.TestGet<GetVotingPairsResponse>(Routes.GetEntriesForVoting));
        DebugMenu.AddButton(Routes.SubmitVotes, static async () => await KinloftAPI.TestPost<SubmitVoteRequest, SubmitVoteResponse>(Routes.SubmitVotes));
    }
}
