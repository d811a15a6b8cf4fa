using System.Runtime.InteropServices;

namespace Stage;

/// Turns signals that ask the process to end (Ctrl+C, a closed terminal, SIGTERM) into an orderly shutdown. A second signal ends the process at once.
public sealed class ShutdownSignals : IDisposable
{
    readonly PosixSignalRegistration[] signals;
    bool isEnding;

    public ShutdownSignals(Action end)
    {
        signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, OnSignal))];

        void OnSignal(PosixSignalContext signal)
        {
            if (isEnding) return;
            signal.Cancel = isEnding = true;
            end();
        }
    }

    public void Dispose()
    {
        foreach (var signal in signals) signal.Dispose();
    }
}
