using System.Collections;

namespace Hollyrest;

/// Gives an object a name by which tutorials and other guides find it, on whatever screen it stands.
public class UITarget : Component
{
    bool isRegistered;
    Routine? registration;

    public bool RegisterOnEnable { get; set; } = true;

    public bool PersistOnDisable { get; set; }

    public string Target { get; set; } = "";

    public virtual void SetTarget(string target)
    {
        UnregisterTargetIfRegistered();
        (Target, RegisterOnEnable) = (target, target.Length > 0);
        if (RegisterOnEnable) RegisterTargetIfUnregistered();
    }

    public override void OnEnable()
    {
        if (RegisterOnEnable) RegisterTargetIfUnregistered();
    }

    public override void OnDisable()
    {
        if (!PersistOnDisable) UnregisterTargetIfRegistered();
    }

    public virtual void RegisterTargetIfUnregistered()
    {
        if (isRegistered) return;
        if (CanvasManager.Instance is { } canvas)
        {
            isRegistered = true;
            canvas.RegisterUITarget(this);
        }
        else if (registration is not { IsRunning: true }) registration = Run(RegisterWhenCanvasExists());
    }

    IEnumerator RegisterWhenCanvasExists()
    {
        while (CanvasManager.Instance is null) yield return null;
        RegisterTargetIfUnregistered();
    }

    public virtual void UnregisterTargetIfRegistered()
    {
        if (!isRegistered || CanvasManager.Instance is not { } canvas) return;
        isRegistered = false;
        canvas.UnregisterUITarget(this);
    }

    public void Clear() => UnregisterTargetIfRegistered();
}
