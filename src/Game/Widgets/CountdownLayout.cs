using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A clock, and how much time is left. It is told when the time is up.
public class CountdownLayout : Layout
{
    readonly Label timerText = null!;

    long endTime;
    string textFormat = "";

    public float IconSize { get; set; } = 20;

    /// Minutes and seconds only.
    public bool FormatShort { get; set; }

    /// Tells the hours up to three days, not only up to two, where the language leaves room: "2 d 5 h".
    public bool WithHours { get; set; }

    public bool IsInitialized { get; private set; }
    public bool TimedOut { get; private set; } = true;

    // Clear forgets who listens.
    public event Action? OnCountdownStarted, OnCountdownEnded;

    /// Takes the end in seconds, alone or with the words around it: (end, "Back in {0}").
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
