using System.Collections;
using Hollyrest;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// The board at the garden gate: three small wishes of neighbours a day.
public class NoticeboardPopup : Panel
{
    const double FadeSeconds = 0.25, FirstNote = 0.25, BetweenNotes = 0.13, BetweenBreezes = 6;

    readonly ImageLoader scene = null!;
    readonly Label timeLabel = null!;
    readonly List<WishNote> notes = [];

    /// What stands there until the board does, and what hangs on it.
    readonly SceneObject valley = null!;
    readonly CanvasGroup hanging = null!;

    Noticeboard? board;
    Routine? watching;
    bool isLed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        isLed = false;
        scene.SetData(Noticeboard.Picture);
        (valley.ActiveSelf, hanging.Alpha) = (true, 0);
        if (data is null) Invite();
        else if (CheckData(data, ref board)) watching = Run(Watch(board));
    }

    /// For developers who open it by its name.
    async void Invite()
    {
        if (await Noticeboard.Prepare() is Noticeboard prepared && this.Exists() && IsActiveAndEnabled) SetData(prepared);
    }

    /// As long as the player looks: what he has done since, and whatever hangs there after midnight.
    IEnumerator Watch(Noticeboard board)
    {
        while (scene.IsPending) yield return null;
        valley.ActiveSelf = false;
        hanging.FadeTo(1, FadeSeconds).With(this);
        foreach (var (i, note) in notes.Index()) note.Arrive(FirstNote + i * BetweenNotes);
        for (double breeze = Loop.Now + BetweenBreezes; ;)
        {
            var renewing = board.Renew();
            while (!renewing.IsCompleted) yield return null;
            SetDirty();
            do
            {
                yield return Wait.Seconds(1);
                timeLabel.Text = TimeLeft(board);
                if (Loop.Now < breeze) continue;
                breeze = Loop.Now + BetweenBreezes;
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

    /// To where a wish can be granted, or to the thanks for it.
    public void Follow(WishDto wish)
    {
        if (IsAnimating || wish.Link is not { } link) return;
        isLed = true;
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
        left?.Leave(isLed);
    }

    public override void OnDestroy() => Clear();
}
