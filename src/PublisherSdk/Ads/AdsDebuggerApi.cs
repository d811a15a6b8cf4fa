namespace Aldervane.Ads.Api.Internal;

/// Debugging tool for ads, which another package may provide.
public interface IDebuggerToolService
{
    void OpenDebuggerTool();
}

public sealed class DummyDebuggerToolService : IDebuggerToolService
{
    public void OpenDebuggerTool() =>
        Output.Info("If you want to use the debugger tool, you need to add to the script define symbols the CORROWIN_SDK_DEBUGTOOLS symbol");
}

public sealed class AdsDebuggerApi(IDebuggerToolService service)
{
    public void OpenDebugToolMenu() => service.OpenDebuggerTool();
}
