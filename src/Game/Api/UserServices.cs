using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;
using Verrow.Common.Notifications;
using Verrow.Common.User;

namespace Hollyrest;

/// Asks the server about players and changes what they may change themselves.
public static class UserServices
{
    public static Task<Response<SyncUserResponse>> Sync() => KinloftAPI.Get<SyncUserResponse>("verrow-user/sync");

    public static Task<Response<GetProfilesResponse>> GetProfiles(List<int> ids) =>
        KinloftAPI.Post<GetProfilesResponse>("verrow-user/get-profiles", new GetProfilesRequest { Ids = ids });

    public static Task<Response<UpdateProfileResponse>> UpdateName(ProfileData profile) => UpdateProfile(profile);
    public static Task<Response<UpdateProfileResponse>> UpdateTitle(ProfileData profile) => UpdateProfile(profile);

    static Task<Response<UpdateProfileResponse>> UpdateProfile(ProfileData profile) =>
        KinloftAPI.Put<UpdateProfileResponse>("verrow-user/me", new UpdateProfileRequest
        {
            Profile = new() { Id = profile.UserId, DisplayName = profile.Name, SelectedTitleId = profile.TitleId },
        });

    public static Task<Response<VerrowInventoryResponseV2>> GetInventory() => KinloftAPI.Get<VerrowInventoryResponseV2>("verrow-inventory/v2/me");
    public static Task<Response<InventoryResponse>> GetWallet() => KinloftAPI.Get<InventoryResponse>("inventory/me/inventory");

    public static Task<Response<GetPurchaseHistoryResponse>> GetUserPurchaseHistory(int count) =>
        KinloftAPI.Get<GetPurchaseHistoryResponse>("verrow-user/purchase-history", queryParams: KinloftAPI.Query(("limit", count)));

    public static Task<Response<UserPicture>> UpdateProfilePicture(byte[] imageStream) =>
        KinloftAPI.Put<UserPicture>("me/picture", new ImageUpload { ImageStream = imageStream });

    public static Task<Response<UserPicture>> RemoveProfilePicture() => KinloftAPI.Delete<UserPicture>("me/picture");

    public static Task<Response<PlayerXpDto>> SetLevel(int level) =>
        KinloftAPI.Post<PlayerXpDto>("player-xp/debug/set-level", null, queryParams: KinloftAPI.Query(("level", level)));

    public static Task<Response<PlayerXpDto>> GrantXP(int xp) =>
        KinloftAPI.Post<PlayerXpDto>("player-xp/verrow-debug/grant", null, queryParams: KinloftAPI.Query(("xp", xp)));

    /// Claims the reward for enabling notifications. The screen is where the player has done so.
    public static Task<Response<VerrowInventoryResponse>> RewardNotificationsEnabled(string screen) =>
        KinloftAPI.Post<VerrowInventoryResponse>("verrow-notifications/enable", new NotificationsRequest { ReferenceType = screen });

    public static Task<Response<ReportUserResponse>> ReportUser(int id, bool photo, bool username) =>
        KinloftAPI.Post<ReportUserResponse>("verrow-user/report", new ReportUserRequest { ReportUserId = id, ReportPhoto = photo, ReportName = username });

    public static Task<Response<VerrowInventoryResponse>> GetTitles() => KinloftAPI.Get<VerrowInventoryResponse>("titles");

    public static Task<Response<VerrowInventoryResponse>> ToggleTitle(int id)
    {
        var title = new LineItem(Table.Title, id, GlobalData.UserData?.Inventory?.GetCount(Table.Title, id) > 0 ? -1 : 1);
        return KinloftAPI.Post<VerrowInventoryResponse>("titles/adjust", new VerrowInventoryAdjustRequest { Adjustments = [StoreUtilities.ToDto(title)] });
    }

    public static Task<Response<VerrowInventoryResponse>> InitializeCommodities() =>
        KinloftAPI.Post<VerrowInventoryResponse>("verrow-user/initialize/currency", null);
}
