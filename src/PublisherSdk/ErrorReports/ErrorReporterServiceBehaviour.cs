using Corrowin.ErrorReporter.Api.Public;

namespace Corrowin.ErrorReporter.Services;

/// Tells all error reporter services when the game gains or loses focus, or is paused.
public sealed class ErrorReporterServiceBehaviour(IEngineFacade engineFacade, ErrorReporterServiceRegistry registry) : AbstractServiceBehaviour(engineFacade)
{
    public override int Priority() => ErrorReporterPackage.PackageInfo.Priority;

    public override void OnFocusChanged(bool hasFocus)
    {
        foreach (var service in registry.GetErrorReporterServices(ErrorReporterServiceFilter.ForAllServices())) service.OnApplicationFocus(hasFocus);
    }

    public override void OnPauseChanged(bool paused)
    {
        foreach (var service in registry.GetErrorReporterServices(ErrorReporterServiceFilter.ForAllServices())) service.OnApplicationPause(paused);
    }
}
