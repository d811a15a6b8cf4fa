using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using Corrowin.ErrorReporter.Services;

namespace Hollyrest;

/// What the player has pressed, and where: whoever reads of an error finds it there. Things have their own names in it, never what is written on them.
public class ErrorTrail : Component
{
    public override void OnCreate()
    {
        Pointers.Pressing += OnPressing;
        this.Listen(EngineEvent.OnPanelOpened, static panel => Leave("State", $"{(panel as SceneObject)?.Name} opened"));
        this.Listen(EngineEvent.OnScreenChanged, static screen =>
            ErrorReporterPackage.ErrorReporterApi?.SetCustomData("app", "screen", (screen as SceneObject)?.Name));
        DebugMenu.AddCommand("throw", frames => Object.Add<Thrower>().Frames = int.TryParse(frames, out int number) ? number : 1);
        DebugMenu.AddCommand("crash", static _ => ForcedCrashManager.Crash());
    }

    public override void OnDestroy() => Pointers.Pressing -= OnPressing;

    static void OnPressing(PointerEvent press)
    {
        if (press.Over?.Above<IPointerClick>() is Component pressed)
            Leave("User", $"{pressed.Object.Parent?.Name}/{pressed.Name} on {CanvasManager.Top?.Name}");
    }

    static void Leave(string type, string message) => ErrorReporterPackage.ErrorReporterApi?.LeaveBreadcrumb(new BugsnagBreadcrumb(message, type));

    /// For developers who want to see what becomes of an error in so many frames.
    sealed class Thrower : Component
    {
        public int Frames { get; set; }

        public override void OnUpdate()
        {
            if (Frames-- == 0) Destroy();
            else throw new InvalidOperationException("Thrown from the console");
        }
    }
}
