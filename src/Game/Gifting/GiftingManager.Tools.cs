using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

// For developers.
public partial class GiftingManager
{
    void AddTools()
    {
        Add("/Popup/Gifting Gifts Popup", () => Engine.Get<CanvasManager>()?.OpenPopup("GiftingFriendsPopup", Data));
        Add("/Popup/Gifting Wheel Spun Popup", OpenGiftingWheelSpunPopup);
        Add("/Screen/Open Wheel Screen", TryOpenGiftingWheelScreen);
        Add("/Fetch Gifting Status", async () => await FetchStatus());
        Add("/Reset Friends States", async () => await Then(GiftingServices.DebugResetFriendsState(), FetchStatus));
        Add("/Get Gift ALL Friends", async () =>
        {
            foreach (var friend in data?.Dtos ?? []) await GiftingServices.DebugGetGiftFromFriend(friend.FriendId);
            await FetchStatus();
        });
        Add("/Reset Wheel Status", async () => await Then(GiftingServices.ResetWheelStatus(), FetchSpinStatus));
        Add("/NUF Reset Free Flow", async () => await Then(KinloftAPI.Post("gifting/v1/debug/begin-anew", null), () =>
        {
            IsNUFFriendsComplete = IsNUFSpinComplete = false;
            return Load();
        }));

        static void Add(string name, Action action) => DebugMenu.AddButton("Tests/Gifting" + name, action);
    }

    static async Task Then(Task<Response> call, Func<Task> next)
    {
        if (await call is { Error: { } error }) ErrorUtils.HandleError(error, showDefaultError: true);
        else await next();
    }
}
