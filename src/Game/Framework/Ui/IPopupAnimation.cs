namespace Hollyrest;

/// On a popup's own object: replaces how it opens and closes. Null leaves the usual way.
public interface IPopupAnimation
{
    Sequence? GetOpenTween();
    Sequence? GetCloseTween();
}

/// Beside a PopupScrim: replaces how it fades.
public interface IPopupScrimAnimation
{
    Sequence? GetOpenScrimTween(CanvasGroup scrimCanvasGroup);
    Sequence? GetCloseScrimTween(CanvasGroup scrimCanvasGroup);
}
