using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a clock and the remaining time, and raises an event when the time is up.
public class CountdownLayout : Layout
{
    readonly Label timerText = null!;

    long endTime;
    string textFormat = "";

    public float IconSize { get; set; } = 20;

    /// Minutes and seconds only.
    public bool FormatShort { get; set; }

    /// Shows hours next to days for up to three days instead of two, if the language has room for it: "2 d 5 h".
    public bool WithHours { get; set; }

    public bool IsInitialized { get; private set; }
    public bool TimedOut { get; private set; } = true;

    // Clear removes all listeners.
    public event Action? OnCountdownStarted, OnCountdownEnded;

    /// Takes the end in Unix seconds, alone or with the words around it: (end, "Back in {0}").
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is (long end, string format)) (endTime, textFormat) = (end, format);
        else if (data is not null && SafeSet.CheckType(data, out end)) (endTime, textFormat) = (end, "");
        else return;
        (IsInitialized, TimedOut) = (true, false);
        UpdateTimer();
        OnCountdownStarted?.Invoke();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsInitialized) return;
        UpdateTimer();
        CheckTimeOut();
    }

    public void UpdateTimer()
    {
        string time = FormatShort ? TextFormat.ToRemainingTimeShort(endTime)
            : WithHours ? TextFormat.GetTimeRemaining(endTime)
            : TextFormat.ToRemainingTime(endTime);
        string text = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"<size={IconSize}>{Icons.time}</size> {time}");
        timerText.Text = textFormat.Length > 0 ? string.Format(textFormat, text) : text;
    }

    public void CheckTimeOut()
    {
        if (TimedOut || endTime > Time.Now) return;
        TimedOut = true;
        OnCountdownEnded?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        (endTime, IsInitialized, TimedOut) = (0, false, true);
        (OnCountdownStarted, OnCountdownEnded) = (null, null);
    }
}
