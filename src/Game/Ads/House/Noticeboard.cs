using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// What neighbours wish for today.
public sealed class Noticeboard(NoticeboardResponse board) : IHouseScene
{
    NoticeboardResponse board = board;
    TaskCompletionSource<bool>? end;
    long dayRead;

    static long Today => Time.Now / Time.Day;

    public string Name => "noticeboard";

    /// Somebody goes where a note leads.
    public Action? Tapped { get; set; }

    /// Nobody bids against it.
    public double Price => 0;

    public static string? Picture => GameConstants.Images.GetImage(GameConstants.Images.NoticeboardId);

    public IReadOnlyList<WishDto> Wishes => board.Wishes ?? [];

    /// When others hang there.
    public long End => Time.ToLong(board.End);

    /// Neighbours thank only whoever has read their notes.
    static Task<Response<NoticeboardResponse>> Ask(bool isRead) =>
        KinloftAPI.Get<NoticeboardResponse>("ads/offers", queryParams: isRead ? KinloftAPI.Query(("read", "true")) : null);

    /// Everybody has been granted his wish.
    static bool IsOver(Response<NoticeboardResponse> answer) => answer.Error?.Code == Errors.Offerwall.ReachedAllowedLimit.Code;

    /// Null when everybody has what he wished for, or the board itself can't be had.
    public static async Task<IHouseScene?> Prepare()
    {
        var answer = await Ask(isRead: false);
        Engine.Get<AdsManager>()?.IsOfferWallEmpty = answer.IsSuccess ? answer.Data is not { Wishes.Count: > 0 } : IsOver(answer);
        if (answer.Data is not { Wishes.Count: > 0 } board || Picture is not { } picture) return null;
        var package = PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(picture), null);
        try
        {
            if (!package.IsCachedOnDisk) await package.Download();
            return new Noticeboard(board);
        }
        catch (Exception exception)
        {
            Log.LogChannel($"There is no noticeboard: {exception.Message}", Log.Channel.Ads);
            return null;
        }
    }

    /// Much may have been done since somebody looked. Without an answer, what hung there stays, and the neighbours hear later that he has read it.
    public async Task Renew()
    {
        dayRead = Today;
        if (Engine.Get<AdsManager>() is { } ads) await ads.Ask(Read, Take);
    }

    /// On the next day, others hang there.
    Task<Response<NoticeboardResponse>> Read() =>
        dayRead == Today ? Ask(isRead: true) : Task.FromResult(Response.Success<NoticeboardResponse>(null));

    void Take(Response<NoticeboardResponse> answer)
    {
        if (answer.Data is { } now) board = now;
        else if (IsOver(answer))
            foreach (var wish in Wishes) (wish.Done, wish.State) = (wish.Count, WishState.Paid);
    }

    /// Tells whether somebody still wishes for something afterwards.
    public Task<bool> Show(string placement, bool isRewarded)
    {
        end = new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (CanvasManager.Instance?.OpenPopup<NoticeboardPopup>(this) is null) throw new InvalidOperationException("There is nowhere to show it.");
        return end.Task;
    }

    /// Whoever goes where a note has led him knows the rest.
    public void Leave(bool isLed)
    {
        Engine.Get<AdsManager>()?.IsOfferOwed = !isLed && Wishes.Any(static wish => wish.State == WishState.Granted);
        end?.TrySetResult(Wishes.Any(static wish => wish.State != WishState.Paid));
    }
}
