using System.Globalization;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;
using Verrow.Common.User;
using Verrow.Common.Notifications;

namespace Hollyrest;

/// Asks the server about players and changes what they may change themselves.
public static class UserServices
{
    public static Task<Response<SyncUserResponse>> Sync(Action<Response<SyncUserResponse>>? callback = null) => KinloftAPI.Get("verrow-user/sync", callback);

    public static Task<Response<GetProfilesResponse>> GetProfiles(List<int> ids, Action<Response<GetProfilesResponse>>? callback = null) =>
        KinloftAPI.Post("verrow-user/get-profiles", new GetProfilesRequest { Ids = ids }, callback);

    public static Task<Response<UpdateProfileResponse>> UpdateName(ProfileData profile, Action<Response<UpdateProfileResponse>>? callback = null) => UpdateProfile(profile, callback);
    public static Task<Response<UpdateProfileResponse>> UpdateTitle(ProfileData profile, Action<Response<UpdateProfileResponse>>? callback = null) => UpdateProfile(profile, callback);

    static Task<Response<UpdateProfileResponse>> UpdateProfile(ProfileData profile, Action<Response<UpdateProfileResponse>>? callback) => KinloftAPI.Put(
        "verrow-user/me",
        new UpdateProfileRequest { Profile = new ProfileDto { Id = profile.UserId, DisplayName = profile.Name, SelectedTitleId = profile.TitleId } },
        callback);

    public static Task<Response<VerrowInventoryResponseV2>> GetInventory(Action<Response<VerrowInventoryResponseV2>>? callback = null) => KinloftAPI.Get("verrow-inventory/v2/me", callback);
    public static Task<Response<InventoryResponse>> GetWallet(Action<Response<InventoryResponse>>? callback = null) => KinloftAPI.Get("inventory/me/inventory", callback);
    public static Task<Response<GetPurchaseHistoryResponse>> GetUserPurchaseHistory(int count) => KinloftAPI.Get<GetPurchaseHistoryResponse>("verrow-user/purchase-history", queryParams: Query("limit", count));

    public static Task<Response<UserPicture>> UpdateProfilePicture(byte[] imageStream, Action<Response<UserPicture>>? callback = null) =>
        KinloftAPI.Put("me/picture", new ImageUpload { ImageStream = imageStream }, callback);

    public static Task<Response<UserPicture>> RemoveProfilePicture(Action<Response<UserPicture>>? callback = null) => KinloftAPI.Delete("me/picture", callback);

    public static Task<Response<PlayerXpDto>> SetLevel(int level, Action<Response<PlayerXpDto>>? callback = null) => KinloftAPI.Post("player-xp/debug/set-level", null, callback, Query("level", level));
    public static Task<Response<PlayerXpDto>> GrantXP(int xp, Action<Response<PlayerXpDto>>? callback = null) => KinloftAPI.Post("player-xp/verrow-debug/grant", null, callback, Query("xp", xp));

    /// The screen is where the player agreed to hear from the game.
    public static Task<Response<VerrowInventoryResponse>> RewardNotificationsEnabled(string screen, Action<Response<VerrowInventoryResponse>>? callback = null) =>
        KinloftAPI.Post("verrow-notifications/enable", new NotificationsRequest { ReferenceType = screen }, callback);

    public static Task<Response<ReportUserResponse>> ReportUser(int id, bool photo, bool username, Action<Response<ReportUserResponse>>? callback = null) =>
        KinloftAPI.Post("verrow-user/report", new ReportUserRequest { ReportUserId = id, ReportPhoto = photo, ReportName = username }, callback);

    public static Task<Response<VerrowInventoryResponse>> GetTitles(Action<Response<VerrowInventoryResponse>>? callback = null) => KinloftAPI.Get("titles", callback);

    /// Gives the title, or takes it back from who has it.
    public static Task<Response<VerrowInventoryResponse>> ToggleTitle(int id)
    {
        var title = new LineItem(Table.Title, id, GlobalData.UserData?.Inventory?.GetCount(Table.Title, id) > 0 ? -1 : 1);
        return KinloftAPI.Post<VerrowInventoryResponse>("titles/adjust", new VerrowInventoryAdjustRequest { Adjustments = [new() { CommodityKey = title.Key, Quantity = title.c }] });
    }

    public static Task<Response<VerrowInventoryResponse>> InitializeCommodities() => KinloftAPI.Post<VerrowInventoryResponse>("verrow-user/initialize/currency", null);

    static Dictionary<string, string> Query(string name, int value) => new() { [name] = value.ToString(CultureInfo.InvariantCulture) };
}
