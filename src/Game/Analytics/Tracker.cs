using Aldervane.Analytics.Models;
using Aldervane.Core;
using Aldervane.Core.Models;

namespace Hollyrest;

/// The base of all trackers. What fails in one is logged: neither the others nor the game notice.
public abstract class Tracker : ITracker
{
    Action? forget;

    /// Names and addresses leave the game only with the player's yes to both questions.
    protected static bool MayTellWho =>
        CorePackage.ConsentApi is { } consents && consents.IsAgreed == true && consents.IsGranted(PlayerConsentData.DataSharing);

    public abstract void Init();

    public virtual void Deinit()
    {
        forget?.Invoke();
        forget = null;
    }

    /// Whatever the event carries.
    protected void Hear<TEvent>(TEvent e, Action<object?> handler) where TEvent : struct, Enum
    {
        EventManager.AddListener(e, Guarded);
        forget += () => EventManager.RemoveListener(e, Guarded);

        void Guarded(object? argument)
        {
            try { handler(argument); }
            catch (Exception exception) { Log.LogException(exception, $"{GetType().Name} can't tell of {e}"); }
        }
    }

    /// Anything but a T is reported and goes no further.
    protected void Hear<TEvent, T>(TEvent e, Action<T> handler) where TEvent : struct, Enum => Hear(e, argument =>
    {
        if (SafeSet.CheckType(argument, out T? fitting)) handler(fitting!);
    });

    protected static void Send(string eventName, Dictionary<string, object?>? report = null) =>
        AnalyticsManager.EventAPI?.TrackCustomEvent(eventName, report, EventPriority.High);

    /// For what is a matter of screens and buttons.
    protected static void Show(UIAnalyticsData record) => EventManager.Invoke(AnalyticsEvent.TrackUI, record);
}
