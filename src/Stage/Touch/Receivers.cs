namespace Stage;

/// Finds and calls the components that an event is meant for.
static class Receivers
{
    /// The nearest object, from here upwards, with an awake component of this kind.
    public static SceneObject? FindReceiver<T>(SceneObject? item) where T : class
    {
        for (; item is not null; item = item.Parent)
            for (int i = 0; i < item.Components.Count; i++)
                if (item.Components[i] is T && item.Components[i].IsActiveAndEnabled) return item;
        return null;
    }

    public static void Call<T>(SceneObject? item, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (item is null) return;
        // Reentrant call: a receiver may remove itself or others.
        for (int i = 0; i < item.Components.Count; i++)
        {
            var component = item.Components[i];
            if (component is not T receiver || !component.IsActiveAndEnabled) continue;
            try { call(receiver, e); }
            catch (Exception exception) { Guard.Report(component, exception); }
        }
    }
}
