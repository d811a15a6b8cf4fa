using Aldervane.Analytics.Models;
using Aldervane.RuleEngine;

namespace Aldervane.Analytics.Services;

/// Passes every game event to the registered processors, in order and on a background thread, if AnalyticsConfig enables it.
public sealed class EventProcessorService(IBackgroundWork backgroundWork, AnalyticsConfig config)
{
    volatile (int Priority, Action<EventMetaData> Process)[] processors = [];

    /// Smaller priorities hear of an event first.
    public void RegisterEventProcessor(int priority, Action<EventMetaData> process) =>
        processors = [.. processors.Append((Priority: priority, Process: process)).OrderBy(static one => one.Priority)];

    internal void ProcessEvent(Event newEvent)
    {
        if (config.EventPipelineEnabled && processors.Length > 0) backgroundWork.ScheduleBackgroundWork(() => Process(newEvent));
    }

    void Process(Event newEvent)
    {
        var told = new EventMetaData(newEvent.Name, newEvent.Time, newEvent.Parameters);
        foreach (var (_, process) in processors)
            try { process(told); }
            catch (Exception exception) { XKWLogger.LogException(exception, newEvent.Name); }
    }
}
