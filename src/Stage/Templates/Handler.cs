using System.Reflection;

namespace Stage;

/// An event handler that markup names. In a copy, the callback is bound to the component above the copy that has the method.
sealed class Handler(Member callback, MethodInfo method) : Trait
{
    public override Member Target => callback;

    public override void Copy(Component from, Component to, CloneMap clones)
    {
        if ((Receiver(to) ?? Receiver(from)) is not { } view) return;
        var call = method.CreateDelegate(callback.Type, view);
        callback.Set(to, Delegate.Combine((Delegate?)callback.Get(to), call));
    }

    Component? Receiver(Component component)
    {
        for (var item = component.Object; item is not null; item = item.Parent)
            foreach (var above in item.Components)
                if (method.DeclaringType!.IsInstanceOfType(above)) return above;
        return null;
    }
}
