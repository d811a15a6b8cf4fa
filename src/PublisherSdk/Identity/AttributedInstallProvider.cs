namespace Aldervane;

/// Tells at every start that it can be found out now what has brought the player here.
public sealed class AttributedInstallProvider
{
    public event Action? OnAttributedInstall;

    public void AttributeInstall() => OnAttributedInstall?.Invoke();
}
