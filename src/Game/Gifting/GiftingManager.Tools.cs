using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Client;
using Verrow.Common.GiftingWheel;
using Verrow.Common.Inventory;
using Verrow.Common.Vote;

namespace Hollyrest;

// For developers.
public partial class GiftingManager
{
    void AddTools()
    {
        Add("/Popup/Gifting Gifts Popup", () => CanvasManager.Instance?.OpenPopup<GiftingFriendsPopup>(Data));
        Add("/Popup/Gifting Wheel Spun Popup", OpenGiftingWheelSpunPopup);
        Add("/Popup/Voting Popup with Gifts", static () => CanvasManager.Instance?.OpenPopup<VotingPopup>(new SubmitVoteResponse
        {
            Transaction = new VerrowInventoryResponse
            {
                Adjustments = new()
                {
                    Adjustments = [new() { CommodityKey = "1_2", Quantity = 250 }, new() { CommodityKey = "1_18", Quantity = 1 }],
                },
            },
        }));
        Add("/Screen/Open Wheel Screen", TryOpenGiftingWheelScreen);
        Add("/Fetch Gifting Status", async () =>
        {
            await FetchStatus();
            Log.LogChannel("FetchStatus Done");
        });
        Add("/Reset Friends States", async () => await Then(GiftingServices.DebugResetFriendsState(), FetchStatus, "DebugResetFriendsStates"));
        Add("/Get Gift From Friend", async () =>
            await Then(GiftingServices.DebugGetGiftFromFriend(DebugMenu.InputInt), FetchStatus, "DebugGetGiftFromFriend"));
        Add("/Get Gift ALL Friends", async () =>
        {
            foreach (var friend in data?.Dtos ?? []) await GiftingServices.DebugGetGiftFromFriend(friend.FriendId);
            await FetchStatus();
        });
        Add("/Reset Wheel Status", async () => await Then(GiftingServices.ResetWheelStatus(), FetchSpinStatus, "ResetWheelStatus"));
        Add("/NUF Reset Free Flow", async () => await Then(KinloftAPI.Post("gifting/v1/debug/begin-anew", null), async () =>
        {
            IsNUFFriendsComplete = IsNUFSpinComplete = false;
            if (CurrentTickets > 0) await DebugAdjustHelper.AdjustWallet(Currency.FriendTicket, -CurrentTickets);
            await Load();
        }, "Begin anew"));

        static void Add(string name, Action action) => DebugMenu.AddButton("Tests/Gifting" + name, action);
    }

    static async Task Then(Task<Response> call, Func<Task> next, string what)
    {
        if (await call is { Error: { } error }) ErrorUtils.HandleError(error, showDefaultError: true);
        else
        {
            await next();
            Log.LogChannel($"{what} Success");
        }
    }
}
