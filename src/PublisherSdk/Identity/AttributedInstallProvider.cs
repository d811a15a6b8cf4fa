namespace Aldervane;

/// Signals at every start that the installation and its source can be tracked.
public sealed class AttributedInstallProvider
{
    public event Action? OnAttributedInstall;

    public void AttributeInstall() => OnAttributedInstall?.Invoke();
}
