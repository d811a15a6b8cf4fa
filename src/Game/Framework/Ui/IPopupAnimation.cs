namespace Hollyrest;

/// Custom open and close animations, on the same object as the popup. Null keeps the default animation.
public interface IPopupAnimation
{
    Sequence? GetOpenTween();
    Sequence? GetCloseTween();
}

/// Custom fade animations of the scrim, on the same object as its PopupScrim. Null keeps the default animation.
public interface IPopupScrimAnimation
{
    Sequence? GetOpenScrimTween(CanvasGroup scrimCanvasGroup);
    Sequence? GetCloseScrimTween(CanvasGroup scrimCanvasGroup);
}
