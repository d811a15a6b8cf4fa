using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Borrowing;
using Verrow.Common.Clubs;

namespace Hollyrest;

public static class ClubsServices
{
    /// What the members own, and lend each other.
    public static Task<Response<VerrowClubInventoryResponse>> GetClubItems(string clubId) =>
        KinloftAPI.Get<VerrowClubInventoryResponse>("verrow-clubs/inventory/" + clubId);

    /// The same of a club that there isn't, for developers.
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

    /// What the player's items did for others since the last time. The same question gets the same answer, and what is new.
    public static Task<Response<BorrowingStatusResponse>> GetBorrowStatus(string question) =>
        KinloftAPI.Get<BorrowingStatusResponse>("borrowing/status", queryParams: KinloftAPI.Query(("question", question)));
}
