using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using Corrowin.ErrorReporter.Services;

namespace Hollyrest;

/// Adds breadcrumbs to error reports: what the player has opened and pressed. They contain the names of objects, never the text on them.
public class ErrorBreadcrumbs : Component
{
    public override void OnCreate()
    {
        Pointers.Pressing += OnPressing;
        this.Listen(EngineEvent.OnPanelOpened, static panel => Leave("State", $"{(panel as SceneObject)?.Name} opened"));
        this.Listen(EngineEvent.OnScreenChanged, static screen =>
            ErrorReporterPackage.ErrorReporterApi?.SetCustomData("app", "screen", (screen as SceneObject)?.Name));
        DebugMenu.AddCommand("throw", frames => Object.Add<ExceptionThrower>().Frames = int.TryParse(frames, out int number) ? number : 1);
        DebugMenu.AddCommand("crash", static _ => ForcedCrashManager.Crash());
    }

    public override void OnDestroy() => Pointers.Pressing -= OnPressing;

    static void OnPressing(PointerEvent press)
    {
        if (press.Over?.Above<IPointerClick>() is Component pressed)
            Leave("User", $"{pressed.Object.Parent?.Name}/{pressed.Name} on {CanvasManager.Top?.Name}");
    }

    static void Leave(string type, string message) => ErrorReporterPackage.ErrorReporterApi?.LeaveBreadcrumb(new BugsnagBreadcrumb(message, type));

    /// Throws an exception in each of the given number of frames, to test error reports.
    sealed class ExceptionThrower : Component
    {
        public int Frames { get; set; }

        public override void OnUpdate()
        {
            if (Frames-- == 0) Destroy();
            else throw new InvalidOperationException("Thrown from the console");
        }
    }
}
