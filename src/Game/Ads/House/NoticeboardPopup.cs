using System.Collections;
using Hollyrest;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// Popup of the offer wall: a board with today's wishes of neighbours.
public class NoticeboardPopup : Panel
{
    const double FadeSeconds = 0.25, FirstNoteDelay = 0.25, NextNoteDelay = 0.13, BreezeIntervalSeconds = 6;

    readonly ImageLoader scene = null!;
    readonly Label timeLabel = null!;
    readonly List<WishNote> notes = [];

    /// Placeholder until the board's picture is loaded, and the content that fades in over that picture.
    readonly SceneObject valley = null!;
    readonly CanvasGroup hanging = null!;

    Noticeboard? board;
    Routine? watching;
    bool hasFollowedNote;

    public override void SetData(object? data)
    {
        base.SetData(data);
        hasFollowedNote = false;
        scene.SetData(Noticeboard.Picture);
        (valley.ActiveSelf, hanging.Alpha) = (true, 0);
        if (data is null) Invite();
        else if (CheckData(data, ref board)) watching = Run(Watch(board));
    }

    /// Debug tools open the popup without data, so it fetches the wishes itself.
    async void Invite()
    {
        if (await Noticeboard.Prepare() is Noticeboard prepared && this.Exists() && IsActiveAndEnabled) SetData(prepared);
    }

    /// Runs while the popup is open. Updates the wishes at the start and after midnight, and the remaining time every second.
    IEnumerator Watch(Noticeboard board)
    {
        while (scene.IsPending) yield return null;
        valley.ActiveSelf = false;
        hanging.FadeTo(1, FadeSeconds).With(this);
        foreach (var (i, note) in notes.Index()) note.Arrive(FirstNoteDelay + i * NextNoteDelay);
        for (double breeze = Loop.Now + BreezeIntervalSeconds; ;)
        {
            var renewing = board.Renew();
            while (!renewing.IsCompleted) yield return null;
            SetDirty();
            do
            {
                yield return Wait.Seconds(1);
                timeLabel.Text = TimeLeft(board);
                if (Loop.Now < breeze) continue;
                breeze = Loop.Now + BreezeIntervalSeconds;
                notes.ForEach(static note => note.Sway());
            }
            while (Time.Now < board.End);
        }
    }

    static string TimeLeft(Noticeboard board) => string.Format(StringConstants.Noticeboard.New, TextFormat.GetTimeRemaining(board.End));

    public override void Refresh()
    {
        base.Refresh();
        timeLabel.Text = board is null ? "" : TimeLeft(board);
        foreach (var (i, note) in notes.Index())
        {
            var wish = board?.Wishes.ElementAtOrDefault(i);
            note.SetActive(wish is not null);
            if (wish is not null) note.SetData(wish);
        }
    }

    /// Closes the board and follows the note's link: to the screen on which the wish can be granted, or to the inbox with its reward.
    public void Follow(WishDto wish)
    {
        if (IsAnimating || wish.Link is not { } link) return;
        hasFollowedNote = true;
        board?.Tapped?.Invoke();
        CanvasManager.Instance?.LeavePopups();
        Engine.Get<LinkManager>()?.HandleLink(LinkData.UriPrefix + link);
    }

    public override void Clear()
    {
        base.Clear();
        watching?.Stop();
        scene.Clear();
        var left = board;
        board = null;
        left?.Leave(hasFollowedNote);
    }

    public override void OnDestroy() => Clear();
}
