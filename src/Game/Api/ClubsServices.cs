using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Borrowing;
using Verrow.Common.Clubs;

namespace Hollyrest;

public static class ClubsServices
{
    /// Fetches the items that the members of a club lend each other.
    public static Task<Response<VerrowClubInventoryResponse>> GetClubItems(string clubId) =>
        KinloftAPI.Get<VerrowClubInventoryResponse>("verrow-clubs/inventory/" + clubId);

    /// Fetches the lent items of an invented club, for developers.
    public static Task<Response<VerrowClubInventoryResponse>> GetMockMyClubItems(int userCount, int itemCount) =>
        KinloftAPI.Get<VerrowClubInventoryResponse>("verrow-clubs/mock-inventory", queryParams: KinloftAPI.Query(("users", userCount), ("items", itemCount)));

    /// Clubs that would suit the player.
    public static Task<Response<VerrowClubRecommendationResponse>> GetAvailableClubs() =>
        KinloftAPI.Get<VerrowClubRecommendationResponse>("verrow-clubs/recommendation");

    public static Task<Response<VerrowClubDto>> GetClubStatus(string clubId) => KinloftAPI.Get<VerrowClubDto>("verrow-clubs/status/" + clubId);

    public static Task<Response<VerrowClubRequestDto>> JoinClub(string clubId) =>
        KinloftAPI.Post<VerrowClubRequestDto>("verrow-clubs/request-join", new VerrowClubJoinRequest { ClubId = clubId });

    public static Task<Response<VerrowClubLeaveResponse>> LeaveMyClub(string clubId) =>
        KinloftAPI.Post<VerrowClubLeaveResponse>("verrow-clubs/request-leave", new VerrowClubLeaveRequest { ClubId = clubId });

    /// Fetches who has borrowed the player's items since the last call. The question is an idempotency key: a retry with the same one returns the same
    /// borrowers, and any new ones.
    public static Task<Response<BorrowingStatusResponse>> GetBorrowStatus(string question) =>
        KinloftAPI.Get<BorrowingStatusResponse>("borrowing/status", queryParams: KinloftAPI.Query(("question", question)));
}
