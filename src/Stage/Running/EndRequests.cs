using System.Runtime.InteropServices;

namespace Stage;

/// Hears when Ctrl+C, a closed terminal, the system or another program wants this one to end. The first time, the program ends
/// itself in its own order; the second time, it is ended on the spot.
public sealed class EndRequests : IDisposable
{
    readonly PosixSignalRegistration[] signals;
    bool isEnding;

    public EndRequests(Action end)
    {
        signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, Hear))];

        void Hear(PosixSignalContext signal)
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
