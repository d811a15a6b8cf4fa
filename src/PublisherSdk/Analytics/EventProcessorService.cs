using Aldervane.Analytics.Models;
using Aldervane.RuleEngine;

namespace Aldervane.Analytics.Services;

/// Shows every event of the game to those who react to it, beside the frames and one after the other.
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
