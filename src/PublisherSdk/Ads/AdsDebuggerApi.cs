namespace Aldervane.Ads.Api.Internal;

/// A tool for developers that another package may bring along.
public interface IDebuggerToolService
{
    void OpenDebuggerTool();
}

public sealed class DummyDebuggerToolService : IDebuggerToolService
{
    public void OpenDebuggerTool() =>
        Output.Info("If you want to use the debugger tool, you need to add to the script define symbols the CORROWIN_SDK_DEBUGTOOLS symbol");
}

/// What the game's own menu for developers opens.
public sealed class AdsDebuggerApi(IDebuggerToolService service)
{
    public void OpenDebugToolMenu() => service.OpenDebuggerTool();
}
