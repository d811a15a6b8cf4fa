using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// Content of the offer wall: today's wishes of neighbours, which the player can grant for a reward.
public sealed class Noticeboard(NoticeboardResponse board) : IHouseAd
{
    NoticeboardResponse board = board;
    TaskCompletionSource<bool>? end;
    long dayRead;

    static long Today => Time.Now / Time.Day;

    public string Name => "noticeboard";

    /// Called when the player follows the link of a note.
    public Action? Tapped { get; set; }

    /// Always 0, because no other network bids for the offer wall.
    public double Price => 0;

    public static string? Picture => GameConstants.Images.GetImage(GameConstants.Images.NoticeboardId);

    public IReadOnlyList<WishDto> Wishes => board.Wishes ?? [];

    /// Unix time in seconds at which the next day's wishes replace these.
    public long End => Time.ToLong(board.End);

    /// Fetches the wishes. isRead tells the server that the player has seen them: only then does it reward those that are granted.
    static Task<Response<NoticeboardResponse>> Ask(bool isRead) =>
        KinloftAPI.Get<NoticeboardResponse>("ads/offers", queryParams: isRead ? KinloftAPI.Query(("read", "true")) : null);

    /// Whether the server has responded that all of today's rewards are paid.
    static bool IsOver(Response<NoticeboardResponse> answer) => answer.Error?.Code == Errors.Offerwall.ReachedAllowedLimit.Code;

    /// Fetches the wishes and the board's picture. Null if no wishes are left today or the download fails.
    public static async Task<IHouseAd?> Prepare()
    {
        var answer = await Ask(isRead: false);
        Engine.Get<AdsManager>()?.IsOfferWallEmpty = answer.IsSuccess ? answer.Data is not { Wishes.Count: > 0 } : IsOver(answer);
        if (answer.Data is not { Wishes.Count: > 0 } board || Picture is not { } picture) return null;
        var prepared = new Noticeboard(board);
        return await HouseAd.Fetch(prepared.Name, [picture]) ? prepared : null;
    }

    /// Updates the wishes, which the player may have granted meanwhile. Without a response the old ones stay, and the request is retried in the background.
    public async Task Renew()
    {
        dayRead = Today;
        if (Engine.Get<AdsManager>() is { } ads) await ads.Ask(Read, Take);
    }

    /// Race: a retry after midnight is dropped. It would mark the next day's wishes as read, which the player hasn't seen.
    Task<Response<NoticeboardResponse>> Read() =>
        dayRead == Today ? Ask(isRead: true) : Task.FromResult(Response.Success<NoticeboardResponse>(null));

    void Take(Response<NoticeboardResponse> answer)
    {
        if (answer.Data is { } now) board = now;
        else if (IsOver(answer))
            foreach (var wish in Wishes) (wish.Done, wish.State) = (wish.Count, WishState.Paid);
    }

    /// Opens the board. Unlike other ads, the task returns whether any wishes are left that aren't paid.
    public Task<bool> Show(string placement, bool isRewarded)
    {
        end = new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (CanvasManager.Instance?.OpenPopup<NoticeboardPopup>(this) is null) throw new InvalidOperationException("There is nowhere to show it.");
        return end.Task;
    }

    /// Completes Show when the board has closed. With hasFollowedNote, the player needs no message that a reward is on its way.
    public void Leave(bool hasFollowedNote)
    {
        Engine.Get<AdsManager>()?.IsOfferRewardPending = !hasFollowedNote && Wishes.Any(static wish => wish.State == WishState.Granted);
        end?.TrySetResult(Wishes.Any(static wish => wish.State != WishState.Paid));
    }
}
