namespace Aldervane.Torvane;

/// Lets the game do something before the agent touches an object.
public static class TorvaneInteractionInterceptor
{
    static readonly HashSet<Action<SceneObject>> interceptors = [];

    public static void RegisterInteractionBeforeInterceptor(Action<SceneObject> interceptor) => interceptors.Add(interceptor);

    public static void RaiseInterceptBeforeInteraction(SceneObject sceneObject)
    {
        foreach (var interceptor in interceptors) interceptor(sceneObject);
    }
}
