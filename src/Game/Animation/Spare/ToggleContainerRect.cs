using System.Numerics;

namespace Hollyrest;

/// Lets the row of a list that it stands on grow and shrink; the rows behind it make room.
public class ToggleContainerRect : ToggleAnimation
{
    /// The row's length along the scroll axis when it is closed.
    public float Start { get; set; }
    /// The row's length along the scroll axis when it is open.
    public float Target { get; set; }

    public Action? OnComplete { get; set; }

    Container Container => Object.Above<Container>() ?? throw new InvalidOperationException($"{this} stands in no list.");
    int Index => Object.Get<Layout>()?.Index ?? throw new InvalidOperationException($"{this} stands on no row.");

    public override void Set(bool open)
    {
        IsOpen = open;
        TweenUtils.SafeKill(Sequence);
        Container.ModifyRect(Index, GetRowRect(open));
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Sequence = Container.AnimateRect(Index, GetRowRect(open), Duration, Ease.OutSine).Then(() => OnComplete?.Invoke()).With(this);
    }

    Rect GetRowRect(bool open)
    {
        var rect = Container.GetRect(Index);
        return new(rect.Position, rect.Size.WithElement(Container.ScrollAxis, open ? Target : Start));
    }
}
