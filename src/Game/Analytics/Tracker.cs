using Aldervane.Analytics.Models;
using Aldervane.Core;
using Aldervane.Core.Models;

namespace Hollyrest;

/// Base of all trackers. An exception in one is logged, and affects neither the others nor the game.
public abstract class Tracker : ITracker
{
    Action? forget;

    /// Privacy: whether names and e-mail addresses may be sent, which takes the player's consent to both GDPR and data sharing.
    protected static bool CanSendPersonalData =>
        CorePackage.ConsentApi is { } consents && consents.IsDataCollectionAllowed == true && consents.IsGranted(PlayerConsentData.DataSharing);

    public abstract void Init();

    public virtual void Deinit()
    {
        forget?.Invoke();
        forget = null;
    }

    /// Listens to an event, whatever its argument.
    protected void ListenTo<TEvent>(TEvent e, Action<object?> handler) where TEvent : struct, Enum
    {
        EventManager.AddListener(e, Guarded);
        forget += () => EventManager.RemoveListener(e, Guarded);

        void Guarded(object? argument)
        {
            try { handler(argument); }
            catch (Exception exception) { Log.LogException(exception, $"{GetType().Name} can't tell of {e}"); }
        }
    }

    /// Listens to an event whose argument is a T. Any other argument is logged and ignored.
    protected void ListenTo<TEvent, T>(TEvent e, Action<T> handler) where TEvent : struct, Enum => ListenTo(e, argument =>
    {
        if (SafeSet.CheckType(argument, out T? fitting)) handler(fitting!);
    });

    protected static void Send(string eventName, Dictionary<string, object?>? report = null) =>
        AnalyticsManager.EventAPI?.TrackCustomEvent(eventName, report, EventPriority.High);

    /// Reports a screen or a button by way of UITracker.
    protected static void Show(UIAnalyticsData record) => EventManager.Invoke(AnalyticsEvent.TrackUI, record);
}
