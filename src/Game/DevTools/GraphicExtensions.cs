namespace Aldervane.Torvane;

public static class GraphicExtensions
{
    public static bool IsVisible(this Graphic? graphic) => graphic is { IsActiveAndEnabled: true } && !IsFadedOut(graphic.Object);

    public static bool IsVisible(this SceneObject? sceneObject) => sceneObject is { IsActive: true } && !IsFadedOut(sceneObject);

    static bool IsFadedOut(SceneObject? item)
    {
        for (; item is not null; item = item.Parent)
            if (item.Get<CanvasGroup>() is { Alpha: <= float.Epsilon }) return true;
        return false;
    }
}
